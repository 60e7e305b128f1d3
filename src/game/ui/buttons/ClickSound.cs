namespace Lantern;

/// <summary>What <c>sound="yes"</c> in a layout puts on a node: it is heard at every click, whoever handles that.</summary>
public sealed class ClickSound : Component, ITouched
{
    public Kinds Kind;

    public enum Kinds
    {
        Click,
        Open,
        Close,
    }

    void ITouched.OnClick()
    {
        if (Kind == Kinds.Open) Global.UIOpenSound();
        else if (Kind == Kinds.Close) Global.CloseButtonSound();
        else Global.OpenCloseSound();
    }
}
