namespace Lantern;

/// <summary>Shows another picture while it is pressed.</summary>
public sealed class ButtonStatus : Component, ITouched
{
    public Sprite? ChangeTarget;
    public string DownName = "";
    public string UpName = "";

    void ITouched.OnPress(bool down)
    {
        if (ChangeTarget) ChangeTarget.SpriteName = down ? DownName : UpName;
    }
}
