using DataLibrary;

namespace Lantern;

/// <summary>A guild that one can ask to join.</summary>
public sealed partial class guildItemView : Component
{
    private const string Chosen = "img_xm_rwd1_1", Plain = "img_xm_rwd2_2";

    public string mName = "";
    public InterGuild? Info;
    public Guild_levelDB? DB;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    public InterGuild? GetInfo() => Info;

    public Guild_levelDB? GetDB() => DB;

    /// <summary>Known once the members have been asked for.</summary>
    public string GetDeputyLeaderName()
    {
        var deputy = Info?.mRealMembers?.Values.FirstOrDefault(member => member.title == GuildUtil.Deputy);
        return StringHelper.GetShortName(deputy?.nick_name) ?? "";
    }

    public static bool hasUnion() => GuildUtil.IsInGuild();

    public void SetInfo(InterGuild info)
    {
        (Info, mName, DB) = (info, info.mName, JsonDB.Get_Guild_levelDB(info.mLevel));
        name_lbl.Text = StringHelper.GetShortName(mName) ?? "";
        tip_lbl.Text = info.mGuildFlag;
        num_lbl.Text = $"{info.mMemberNumber}/{info.Member_Max}";
        lv_lbl.Text = ColorFormatHelper.ChangeSingleUIColor(TermsOf(info), info.guild_set != 0 ? UtilUIColor.Red : UtilUIColor.Orange);
        icon_spr.Node.SetActive(DB is not null);
        if (DB is not null) icon_spr.SpriteName = DB._flag;
        SetBtnChange();
    }

    /// <summary>Whether it takes one at once, and else whom.</summary>
    public static string TermsOf(InterGuild guild) => guild switch
    {
        { guild_set: not 0 } => Global.GetTip("G_J_T"),
        { needLevel: > 1 } => Global.GetTip("P&N_I_T&2", guild.needLevel),
        _ => Global.GetTip("GUILD_ASKS"),
    };

    public void SetChosen(bool chosen) => bg_go.Get<Sprite>()!.SpriteName = chosen ? Chosen : Plain;

    public void SetBtnChange()
    {
        var asked = Hub.IsReqing(mName);
        Global.SetGreyRecursively(join_go, asked);
        join_lbl.Text = Global.GetTip(asked ? "U_L_L_11104" : "P&G_I&1");
    }

    /// <summary>Asks to join, or takes that back.</summary>
    public void Req_Click()
    {
        if (Global.mInterClient is not { Destroyed: false } session || Info is null) return;
        if (Hub.IsReqing(mName)) session.UnapplyGuild(mName);
        else if (hasUnion()) Global.Alert("U_L_L_11106", true);
        else session.JoinGuild(mName, 0);
    }

    public void ClickItem() => MsgDispatch.SendMsg(GuildSystemViewData.Guild_SelectGuildItem, this);

    private void BgClick()
    {
        ClickItem();
        Global.OpenCloseSound();
    }

    private void JoinClick()
    {
        Req_Click();
        Global.OpenCloseSound();
    }
}
