namespace Lantern;

/// <summary>A letter in the list of <see cref="EmailPanelNewView"/>.</summary>
public sealed partial class EmailItemView : MailEntry
{
    public string emailIconName_1 = "img_youjian_dakai";
    public string emailIconName_2 = "img_youjian_weidakai";

    public EmailPanelNewView? mTarget => Panel as EmailPanelNewView;

    protected override Label TitleLabel => titleInfo_lbl;

    protected override Sprite Envelope => emailIcon_spr;

    protected override Sprite ThingsMark => fuJianIcon_spr;

    protected override string OpenedName => emailIconName_1;

    protected override string ClosedName => emailIconName_2;

    public void SetData(ScrollView list, EmailPanelNewView panel, EmailData letter, string title) => Fill(panel, letter, title);

    public void SetData(object? param)
    {
        if (BusParam.Get<EmailPanelNewView>(param, "target") is { } panel && BusParam.Get<EmailData>(param, "email") is { } letter)
        {
            Fill(panel, letter, BusParam.Get<string>(param, "title") ?? "");
        }
    }

    /// <param name="value">The letter's new state, if it is a number.</param>
    public void ShowInitData(object? value)
    {
        if (value is int state) State = state;
        Refresh();
    }

    public override void SetTime() => timeTip_lbl.Text = Global.GetTip("EmailItem_Time", Date.Year, Date.Month, Date.Day);

    public override void ShowLight(bool on) => select_spr.Node.SetActive(on);

    public void Select_Click() => Select();

    /// <summary>The one that is shown already is not asked for again.</summary>
    public override void Select()
    {
        if (mTarget.OrNull()?.GetNowEmail_Index == mIndex) return;
        Note("正在点击邮件===" + mIndex);
        base.Select();
    }

    protected override void Note(string text) => ModelManager.Instance.Get<LogicLibrary.FriendPanelLogic>().MyDebugLog(text);

    protected override void OnCreate()
    {
        this.Listen<object?>(InterMsg.InterProtocol.cResMailData, GetEmailContent);
        this.Listen<object?>(InterMsg.InterProtocol.cResMailItem, SuccessLingqu);
    }
}
