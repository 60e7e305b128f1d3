using System.Collections;

namespace Lantern;

/// <summary>The one message box of the client: a question with its buttons, or a message. <see cref="Confirm"/> asks it.</summary>
public sealed partial class CommTipData : Component
{
    private const string RightPicture = "btn_anniu1";
    private const string LeftPicture = "btn_anniu3";

    /// <summary>For scripts: the question that is shown is about a lost connection.</summary>
    public static bool leaveLineIs;

    private static CommTipData? instance;

    public ButtonClick? ClickLButton;
    public ButtonClick? ClickRButton;
    public ButtonClick? ClickMButton;
    public GouClick? ClickGou;
    public ButtonClick? ClickXXButton;
    public bool isAutoClose;

    /// <summary>What the confirming button sends to the server.</summary>
    public string buttonData = "";

    private readonly Queue<TipParam> waiting = [];
    private TipParam? shown;
    private Routine? countdown;

    public delegate void ButtonClick();

    /// <summary>A question waits for its answer.</summary>
    public static bool IsAsking => instance is { Destroyed: false, shown: not null };

    public delegate void GouClick(bool gou);

    public void pubConfirm(TipParam param)
    {
        // A question about the connection is answered first.
        if (shown is { isSystemTip: true } && !param.isSystemTip)
        {
            waiting.Enqueue(param);
            return;
        }
        if (shown is not null) readFirst.Begin();
        InitDefault();
        shown = param;
        isAutoClose = param.isAutoClose;
        mObj_go.SetActive(true);
        secondTap.BeginAtFinger();
        SetButtons(param);
        SetTick(param);
        SetText(param);
        Arrange(param);
        UIManager.GetInstance().ChangeSpecificLayer(Node, param.isSystemTip ? UILayerType.SystemTip : UILayerType.Foreground);
        if (param.nCountDown > 0) countdown = StartRoutine(TimeDown(param));
    }

    /// <summary>Whoever closes it does not know whether his question is seen or still waits.</summary>
    public void ClosePubConfirm(object? param)
    {
        waiting.Clear();
        InitDefault();
    }

    /// <summary>Hides it, and forgets what it asked.</summary>
    public void InitDefault()
    {
        countdown?.Stop();
        shown = null;
        leaveLineIs = false;
        mObj_go.SetActive(false);
        ClickLButton = ClickRButton = ClickMButton = ClickXXButton = null;
        ClickGou = null;
    }

    public void LButton_Click() => Press(ClickLButton);

    public void RButton_Click() => Press(ClickRButton);

    public void MButton_Click() => Press(ClickMButton);

    public void Gou_Click()
    {
        PlaySound();
        if (ClickGou is null) return;
        gou_go.QXSwitchActive();
        ClickGou(gou_go.ActiveSelf);
    }

    public void Close_Click() => Close();

    public void Close()
    {
        Global.CloseButtonSound();
        var close = ClickXXButton;
        InitDefault();
        close?.Invoke();
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void ButtonSound() => PlaySound();

    protected override void OnCreate()
    {
        instance = this;
        this.Listen<TipParam>(LocalMsgType.PUBCONFIRMWINDOWS, pubConfirm);
        this.Listen<object?>(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS, ClosePubConfirm);
        this.Listen("CommTip_Close_Click", InitDefault);
        InitDefault();
    }

    protected override void OnUpdate()
    {
        if (shown is null && waiting.TryDequeue(out var next)) pubConfirm(next);
    }

    private void Press(ButtonClick? action)
    {
        PlaySound();
        // Closed before the action, which may ask the next question.
        if (isAutoClose) InitDefault();
        action?.Invoke();
    }

    /// <summary>Sends <c>system#number#data</c>, or <c>system_number</c>, to the server. Once.</summary>
    private void MCalk()
    {
        if (buttonData.Length == 0) return;
        var parts = buttonData.Split(buttonData.Contains('#') ? '#' : '_');
        buttonData = "";
        Global.mInterClient.OrNull()?.LuaMsg(parts[0], QXUtil.ParseInt(parts.ElementAtOrDefault(1)), parts.ElementAtOrDefault(2) ?? "");
    }

    /// <summary>A second for each number; the one that follows 0 presses the button.</summary>
    private IEnumerator TimeDown(TipParam param)
    {
        var (caption, press) = param switch
        {
            { isOneButton: true } => (mButtonFont_lbl, MButton_Click),
            { countDownButton: "Left" } => (lButtonFont_lbl, LButton_Click),
            { countDownButton: "Right" } => (rButtonFont_lbl, (Action)RButton_Click),
            _ => (null, null),
        };
        var words = caption.OrNull()?.Text;
        for (var left = param.nCountDown - 1; left >= 0; left--)
        {
            if (caption) caption.Text = $"{words}[FF0000FF]({left})";
            yield return DelayWaitCache.Delay_1;
        }
        press?.Invoke();
    }
}
