namespace Lantern;

/// <summary>A letter in the list of <see cref="EmailPanelData"/>.</summary>
public sealed partial class EmailItemData : MailEntry
{
    /// <summary>What the names of its events begin with.</summary>
    public const string Events = "EmailItemData";

    public string selectSprName = "btn_bkdi1";
    public string unselectSprName = "btn_bkdi2";

    /// <summary>Its own copy: the record keeps what the list said.</summary>
    public int mState;

    public override int State
    {
        get => mState;
        set => mState = value;
    }

    protected override Label TitleLabel => mTitle;

    protected override Sprite Envelope => Icon_XinFeng;

    protected override Sprite ThingsMark => Icon_FuJian;

    protected override string OpenedName => "img_youjian2";

    protected override string ClosedName => "img_youjian1";

    public override void SetUp(IMailPanel panel, EmailData letter, string title) => MsgDispatch.SendMsg(
        Events + "_SetData",
        new Dictionary<string, object?> { ["this"] = this, ["target"] = panel, ["email"] = letter, ["title"] = title }, true);

    public void ShowInitData() => MsgDispatch.SendMsg(Events + "_ShowInitData", this, true);

    public void Select_Click() => MsgDispatch.SendMsg(Events + "_Select_Click", this, true);

    public override void SetTime() => Date_lbl.Text = $"{Date.Year}/{Date.Month}/{Date.Day}";

    public override void ShowLight(bool on) => mBg.SpriteName = on ? selectSprName : unselectSprName;

    protected override void OnCreate()
    {
        this.Listen<object?>(InterMsg.InterProtocol.cResMailData, GetEmailContent);
        this.Listen<object?>(InterMsg.InterProtocol.cResMailItem, SuccessLingqu);
        Icon_XinFeng.SpriteName = "";
        HotInterface.InitObject("LogicLibrary.EmailItemLogic");
        MsgDispatch.SendMsg(Events + "_Awake", this, true);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg(Events + "_OnDestroy", this, true);
}
