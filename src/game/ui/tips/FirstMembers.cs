using Lantern.Engine;

namespace Lantern;

/// <summary>The line in place of an empty list.</summary>
public partial class NotEnoughTipsData : Component
{
    public Label? label;

    public void SetTips(string tips, string tipsColor)
    {
        if (label) label.Text = $"{(tipsColor.Length == 0 ? "[583e2c]" : tipsColor)}{tips}[-]";
    }
}

/// <summary>One more button on the tip of an item.</summary>
public partial class UtilButtonParam
{
    public string ButtonFont = "";
    public Action? CallBack;
}

/// <summary>The older window for a question.</summary>
public partial class ConfirmWindow : Component
{
    public static ConfirmWindow? Instance;

    public Node? mContent;

    public delegate void OKorCancle(bool ok);

    public virtual void Init(ConfirmWindowParam param) => mContent.QXShow();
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
