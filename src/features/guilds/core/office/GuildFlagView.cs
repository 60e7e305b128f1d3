using DataLibrary;

namespace Lantern;

/// <summary>Changes the text on the guild's flag.</summary>
public sealed partial class GuildFlagView : CustomBehavior
{
    private const int Width = 538, Height = 605;

    public int limitChar_flag = 3;

    /// <param name="param">The guild's level and its flag, with a stroke between.</param>
    public override void Init(object? param)
    {
        if ($"{param}".Split('|', 2) is not [var level, var flag]) return;
        lv_lbl.Text = level;
        if (JsonDB.Get_Guild_levelDB(level.QXToInt()) is not { } row) return;
        (icon_spr.SpriteName, tip_lbl.Text) = (row._flag, flag);
    }

    public void SetPrice()
    {
        if (JsonDB.Get_GuildMiscDB(1) is not { } row) return;
        limitChar_flag = row._flagLengthLimit;
        if (row._changeGuildFlagConsume.Split(';') is not [var money, var amount, ..]) return;
        (priceIcon_spr.SpriteName, price_lbl.Text) = (money, amount);
    }

    public void OnChange_Flag() => GuildInput.Shorten(mInput_flag, limitChar_flag, "F_T_1");

    public static bool hasLegalChar(string str) => GuildInput.HasForbidden(str);

    public void DefaultInput_flag() => mInput_flag.Value = "";

    public void OnClickChange()
    {
        if (hasLegalChar(mInput_flag.Value))
        {
            Global.Alert("C_U_L_11070", true);
            DefaultInput_flag();
            return;
        }
        ModelManager.Instance.Get<GuildSystemViewData>().Send_ChangeFlag(mInput_flag.Value);
        OnClickClose();
    }

    public void OnClickClose() => UIManager.GetInstance().Close("guildflag");

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("G_FLAG_T"), OnClickClose, Width, Height);
        mInput_flag.DefaultText = Global.GetTip("P&G_F&2");
        SetPrice();
    }

    private void SureClick() => OnClickChange();

    private void CancelClick() => OnClickClose();
}
