using DataLibrary;
using guildpack;

namespace Lantern;

/// <summary>Founds a guild.</summary>
public sealed partial class guildCreateView : CustomBehavior
{
    private static readonly (int Name, int Flag) Usual = (12, 3);

    /// <summary>Wide letters count twice.</summary>
    private static (int Name, int Flag) Limits => JsonDB.Get_GuildMiscDB(1) is { } row ? (row._nameWordLimit, row._flagLengthLimit) : Usual;

    public override void Init(object? param)
    {
        PopupFrame.Show(bg_tf, Global.GetTip("u_27"), OnClickClose);
        if (Global.GetGlobalConfig("CREATE_GUILD_COST").Split(';') is not [var money, var amount, ..]) return;
        price_spr.SpriteName = money;
        price_lbl.Text = amount;
    }

    public void OnChange_Name() => GuildInput.Shorten(mInput, Limits.Name, "u_1");

    public void OnChange_Flag()
    {
        GuildInput.Shorten(mInput_flag, Limits.Flag, "F_T_1");
        flag_lbl.Text = mInput_flag.Value;
    }

    /// <summary>Stays open until the server has agreed.</summary>
    public void OnClickCreatBtn()
    {
        if (mInput.Value.Length == 0) Global.Alert("C_U_L_11069", true);
        else if (hasLegalChar(mInput.Value)) Refuse(DefaultInput);
        else if (mInput_flag.Value.Length == 0) Global.Alert("F_T_2", true);
        else if (hasLegalChar(mInput_flag.Value)) Refuse(DefaultInput_flag);
        else ModelManager.Instance.Get<GuildSystemViewData>().Send_CreateGuild(mInput.Value, mInput_flag.Value);
    }

    public static bool hasLegalChar(string text) => GuildInput.HasForbidden(text);

    public void DefaultInput() => mInput.Value = "";

    public void DefaultInput_flag() => mInput_flag.Value = "";

    public void GuildCreatSuss(S_C_CreateGuildSucc? news)
    {
        My.Character.mGuildName = news?.sGuildName ?? "";
        OnClickClose();
    }

    public void GuildStateChange(int state)
    {
        const int joined = 1;
        if (state != joined) return;
        OnClickClose();
        SystemOpenUtil.OpenPanel(Functions.Guild);
    }

    public void OnClickClose() => UIManager.GetInstance().Close("guildcreate");

    protected override void OnCreate()
    {
        (mInput.DefaultText, mInput_flag.DefaultText) = (Global.GetTip("C_U_L_11067"), Global.GetTip("C_U_L_11066"));
        this.Listen<S_C_CreateGuildSucc?>(GuildSystemViewData.Guild_CreateSucc, GuildCreatSuss);
    }

    private static void Refuse(Action empty)
    {
        Global.Alert("C_U_L_11070", true);
        empty();
    }

    private void SureClick() => OnClickCreatBtn();
}
