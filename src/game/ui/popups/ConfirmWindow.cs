namespace Lantern;

/// <summary>The older window for a question. The server may write its texts and say where its buttons lead.</summary>
public sealed partial class ConfirmWindow : Component
{
    private const int ServerWindow = 10000;

    public static ConfirmWindow? Instance;

    public OKorCancle? ClickButton;

    /// <summary>Shown with the window, and hidden with it.</summary>
    public Node? Attach;
    public string ButtonEvent1 = "";
    public string ButtonEvent2 = "";

    public delegate void OKorCancle(bool result);

    public void Init(ConfirmWindowParam param) => Init(
        param.text, param.clickbutton, param.attach,
        param.windowTitle, param.enterTitle, param.closeTitle, param.buttonevent1, param.buttonevent2);

    public void Init(
        string text, OKorCancle? clickbutton, Node? attach,
        string windowTitle, string enterTitle, string closeTitle, string buttonevent1, string buttonevent2)
    {
        mTipsLabel.Text = text ?? "";
        mWindowTitleLabel.Text = Or(windowTitle, "EQI_L_10611");
        mEnterTitleLabel.Text = Or(enterTitle, "Sure_tip2");
        mCloseTitleLabel.Text = Or(closeTitle, "C_cancel2");
        (ClickButton, Attach, ButtonEvent1, ButtonEvent2) = (clickbutton, attach, buttonevent1 ?? "", buttonevent2 ?? "");
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.Foreground);
        mContent.QXShow();
        Attach.QXShow();
    }

    public void PressOK() => Press(true, ButtonEvent1);

    public void PressCancle() => Press(false, ButtonEvent2);

    /// <summary>Title, text, captions of both buttons and their links, with <c>#</c> between.</summary>
    public void Process_NOTIFY_HIGH_FOCUS(object? param)
    {
        if (BusParam.Get<int>(param, "window") != ServerWindow || BusParam.Get<string>(param, "txt") is not { } text) return;
        // That of a colour parts nothing.
        if (System.Text.RegularExpressions.Regex.Split(text, "(?<!<font color=')#") is not { Length: >= 6 } parts) return;
        Init(TaskTips.TipStringHander(parts[1]), null, null, parts[0], parts[2], parts[3], parts[4], parts[5]);
    }

    protected override void OnCreate()
    {
        Instance = this;
        mContent.QXHide();
    }

    protected override void OnDisable()
    {
        Attach.QXHide();
        Attach = null;
    }

    private void Press(bool result, string link)
    {
        Global.OpenCloseSound();
        // Hidden first: the answer may ask the next question.
        var answer = ClickButton;
        Attach.QXHide();
        mContent.QXHide();
        answer?.Invoke(result);
        if (link.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    private static string Or(string? text, string otherwise) => string.IsNullOrEmpty(text) ? Global.GetTip(otherwise) : text;
}

public struct ConfirmWindowParam
{
    public string text;
    public ConfirmWindow.OKorCancle? clickbutton;
    public Node? attach;
    public string windowTitle;
    public string enterTitle;
    public string closeTitle;
    public string buttonevent1;
    public string buttonevent2;
}
