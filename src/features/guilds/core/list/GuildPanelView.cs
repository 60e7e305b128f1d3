using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>All guilds of the server, for somebody who is in none.</summary>
public sealed partial class GuildPanelView : Component
{
    private const int MostRequests = 10;

    /// <summary>The one that is shown at the side.</summary>
    public guildItemView? selectItem;

    /// <summary>The strongest first.</summary>
    public List<InterGuild> unionInfos = [];

    /// <summary>What is searched for; 0 for nothing.</summary>
    public long guildID;

    private guildItemView? item;
    private bool hasLeft;

    private static InterClient? Session => Global.mInterClient;

    private static GuildSystemViewData Hub => ModelManager.Instance.Get<GuildSystemViewData>();

    private IEnumerable<guildItemView> itemList =>
        item_tf.Node.Children.Where(row => row.ActiveSelf).Select(row => row.Get<guildItemView>()).OfType<guildItemView>();

    public void Result_GuildInfo()
    {
        IEnumerable<InterGuild> known = Session.OrNull()?.mGuildList.Values ?? Enumerable.Empty<InterGuild>();
        unionInfos = [.. known.OrderByDescending(guild => guild.mGuildPower)];
        notice_tf.SetActive(unionInfos.Count == 0);
        Rows.Fill<guildItemView, InterGuild>(item_tf, guildItem_pref, unionInfos, (row, guild) => row.SetInfo(guild));
        item_sv.ResetPosition();
        // The row that was chosen may show another guild now.
        var chosen = selectItem.OrNull()?.Info?.mName;
        OnClickItem(itemList.OrderByDescending(row => row.mName == chosen).FirstOrDefault());
    }

    public void OnClickItem(guildItemView? row)
    {
        selectItem.OrNull()?.SetChosen(false);
        selectItem = row;
        guildInfo_go.SetActive(row);
        if (!row || row.Info is not { } guild) return;
        row.SetChosen(true);
        guildName_lbl.Text = StringHelper.GetShortName(guild.mName) ?? "";
        menberNum_lbl.Text = $"{guild.mMemberNumber}/{guild.Member_Max}";
        need_lbl.Text = guildItemView.TermsOf(guild);
        leader_lbl.Text = StringHelper.GetShortName(guild.mMasterName) ?? "";
        ShowDeputy();
        if (guild.mRealMembers is null) Session.OrNull()?.ListGuildMember(guild.mName, GuildSystemViewData.AllMembers);
        tip_lbl.Text = guild.mGuildFlag;
        if (row.DB is { } level) flag_spr.SpriteName = level._flag;
        SetBtn(Hub.IsReqing(guild.mName));
    }

    public void OnNotifyApplyGuildChange()
    {
        foreach (var row in itemList.Append(item.OrNull()).OfType<guildItemView>()) row.SetBtnChange();
        if (selectItem is { Destroyed: false, Info: { } guild }) SetBtn(Hub.IsReqing(guild.mName));
    }

    public void GuildStateChange(int state)
    {
        const int joined = 1;
        if (state == joined) GoToHall();
    }

    public void Result_CreatSucc(S_C_CreateGuildSucc? news)
    {
        GoToHall();
        Confirm.Tell(Global.GetTip("G_C_T", StringHelper.GetShortName(news?.sGuildName) ?? ""));
    }

    /// <summary>Asks the strongest that can be asked, ten at most.</summary>
    public void OnClickOneKey()
    {
        if (GuildUtil.IsInGuild())
        {
            Global.Alert("U_L_L_11106", true);
            return;
        }
        var (asked, chosen) = (0, new List<InterGuild>());
        foreach (var guild in unionInfos)
        {
            if (Hub.IsReqing(guild.mName)) asked++;
            else if (chosen.Count < MostRequests - asked) chosen.Add(guild);
        }
        foreach (var guild in chosen) Session.OrNull()?.JoinGuild(guild.mName, 0);
    }

    public static bool hasLegalChar(string text) => GuildInput.HasForbidden(text);

    /// <summary>For scripts: guilds with the searched text behind the beginning of their names.</summary>
    public List<InterGuild> FindGuildNameList()
    {
        var wanted = mInput.Value;
        return wanted.Length == 0 ? [] : unionInfos.FindAll(guild => guild.mName.IndexOf(wanted, StringComparison.Ordinal) > 0);
    }

    public void InputChange()
    {
        if (GuildInput.KeepDigits(mInput) is { } number) guildID = number;
    }

    public void OnClickFind()
    {
        if (mInput.Value.Length == 0)
        {
            Global.Alert("GUILD_ID_TIP", true);
            return;
        }
        if (Session.OrNull()?.mGuildList.Values.FirstOrDefault(guild => guild.mGuildId == guildID) is not { } found)
        {
            Confirm.Tell(Global.GetTip("GUILD_ID_NONE_TIP"));
            return;
        }
        if (!item) item = guildItem_pref.Copy(showItem_tf).Get<guildItemView>()!;
        item.Node.SetActive(true);
        item.SetInfo(found);
        ShowFound(true);
        OnClickItem(item);
    }

    public void OnClickCancelBtn()
    {
        ShowFound(false);
        (mInput.Value, guildID) = ("", 0);
        OnClickItem(itemList.FirstOrDefault());
    }

    protected override void OnCreate()
    {
        mInput.DefaultText = Global.GetTip("GUILD_ID_TIP");
        this.Listen(InterProtocol.cNotifyListGuildEnd, Result_GuildInfo);
        this.Listen<guildItemView?>(GuildSystemViewData.Guild_SelectGuildItem, OnClickItem);
        this.Listen(InterProtocol.cNotApplyGuildChange, OnNotifyApplyGuildChange);
        this.Listen<int>(InterProtocol.cNotGuildStateChange, GuildStateChange);
        this.Listen<S_C_CreateGuildSucc?>(GuildSystemViewData.Guild_CreateSucc, Result_CreatSucc);
        this.Listen(GuildSystemViewData.GetGuildMemberEnd, ShowDeputy);
        this.Listen(LocalMsgType.BACKLOGIN, Close);
        this.Listen(LocalMsgType.BACKSELECTCHAR, Close);
        this.Listen(InterProtocol.cNotifyMapLeave, Close);
        Hub.Send_GuildList();
    }

    /// <summary>A founder hears of his guild twice.</summary>
    private void GoToHall()
    {
        if (hasLeft) return;
        hasLeft = true;
        Close();
        SystemOpenUtil.OpenPanel(Functions.Guild);
    }

    private void ShowDeputy() =>
        deputy_lbl.Text = selectItem.OrNull()?.GetDeputyLeaderName() is { Length: > 0 } deputy ? deputy : Global.GetTip("A_H_11413");

    private static void Close() => SystemOpenUtil.ClosePanel(0);

    private void ShowFound(bool found)
    {
        cancel_go.SetActive(found);
        showItem_tf.SetActive(found);
        item_sv.Node.SetActive(!found);
    }

    private void SetBtn(bool asked)
    {
        join_go.Get<Sprite>()!.SpriteName = asked ? "btn_anniu2" : "btn_anniu1";
        join_lbl.Text = Global.GetTip(asked ? "GUILD_TAKE_BACK" : "P&G_I&1");
    }

    private void FindClick()
    {
        Global.OpenCloseSound();
        OnClickFind();
    }

    private void CancelClick()
    {
        Global.OpenCloseSound();
        OnClickCancelBtn();
    }

    private void CreateClick()
    {
        Global.OpenCloseSound();
        UIManager.OpenPanel("guildcreate");
    }

    private void ApplyClick()
    {
        Global.OpenCloseSound();
        OnClickOneKey();
    }

    private void JoinClick()
    {
        selectItem.OrNull()?.Req_Click();
        Global.OpenCloseSound();
    }
}
