namespace Lantern;

/// <summary>A new name: for a price, or free when the server demands one. Then only the server's word closes the panel.</summary>
public sealed partial class ChangeNamePanelData : CustomBehavior
{
    public const string PanelName = "changenamepanel";

    private const int Paid = 1, Forced = 2;
    private const int ShortLimit = 6, WeightedLimit = 12;
    private const float RaiseAfter = 0.5f, RaisedZ = -5000;

    public static ChangeNamePanelData? instance;

    public int changeNameFlag = Paid;
    public int needPrice;
    public string oldName = "";

    private bool awaitsAnswer;

    private static string Placeholder => Global.GetTip("C_N_DEFAULT");

    public static bool IsCN(string strIn) => strIn.Any(sign => sign is >= '\u4E00' and <= '\u9FA5');

    public static bool IsEN(string strIn) => strIn.Length > 0 && strIn.All(char.IsAsciiLetter);

    public override void Init(object? param)
    {
        changeNameFlag = param as int? ?? Paid;
        var forced = changeNameFlag == Forced;
        close_btn.SetActive(!forced);
        price_go.SetActive(!forced);
        note_lbl.Text = Global.GetTip(forced ? "RENAME_FORCED" : "RENAME_RULES");
        if (forced && RoleMsgData.GetGaiMingKa() is not null) note_lbl.Text += "\n" + Global.GetTip("RENAME_KEEP_CARD");
        if (forced) After(RaiseAfter, () => Node.LocalPosition = Node.LocalPosition with { Z = RaisedZ });
        oldName = StringHelper.GetShortName(My.Character.mName) ?? "";
        mInput.DefaultText = Placeholder;
        if (Global.GetGlobalConfig("change_name_cost").Split(';') is not [var coin, var price, ..]) return;
        (needPrice, price_lbl.Text, price_spr.SpriteName) = (price.QXToInt(), price, coin);
    }

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void RangeClick() => SetRandomName();

    public void SureClick() => EnterName();

    public void SetRandomName()
    {
        if (Global.RandomName(My.Character.mGender) is { } name) mInput.Value = name;
    }

    public void EnterName()
    {
        if (mInput.Value.Length == 0 || mInput.Value.Contains(Placeholder))
        {
            LoggerHelper.Info("emptyCharName");
            Global.Alert("P_R_N_L_11787", true);
        }
        else if (changeNameFlag == Forced) SendChangeName(false);
        else JadePrice.IfCovered(needPrice, () => JadePrice.Ask(Global.GetTip("C_N_TIP", needPrice), () => SendChangeName(true)));
    }

    public void SendChangeName(bool autoClose)
    {
        ToServer.change_name.ChangeCharacterName(new() { newName = mInput.Value, tp = changeNameFlag });
        awaitsAnswer = !autoClose;
        if (autoClose) CloseClick();
    }

    /// <summary>The check for editions whose names are six signs long; this layout binds <see cref="OnChange"/>.</summary>
    public void Name_Input()
    {
        var text = mInput.Value;
        if (Global.IsVietnam() ? StringHelper.GetCharNum(text) <= WeightedLimit : text.Length <= ShortLimit) return;
        Global.Alert("mC_L_10823", true);
        mInput.Value = Global.IsVietnam() ? StringHelper.SubCNstring(text, WeightedLimit) : text[..TextCut.At(text, ShortLimit)];
    }

    public void OnChange()
    {
        var text = mInput.Value;
        if (text != oldName && StringHelper.GetCharNum(text) > WeightedLimit) mInput.Value = StringHelper.SubCNstring(text, WeightedLimit);
    }

    protected override void OnCreate()
    {
        instance = this;
        UIManager.GetInstance().Keepers.Add(Stays);
        this.Listen<object?>(InterProtocol.cNotifyAlert, ShowRefusal);
        // It would lie over the login, where nobody hears the new name.
        this.Listen(LocalMsgType.ResetGameData, CloseClick);
    }

    /// <summary>A demanded name is asked for above everything, so the reason for refusing one would rise unseen behind the panel.</summary>
    private void ShowRefusal(object? alert)
    {
        if (!awaitsAnswer) return;
        awaitsAnswer = false;
        note_lbl.Text = ColorFormatHelper.ChangeSingleUIColor(BusParam.Get<string>(alert, "msg") ?? "", UtilUIColor.Orange);
    }

    private static bool Stays(string panel) => panel == PanelName && instance && instance.changeNameFlag == Forced;
}
