namespace Lantern;

/// <summary>One more place to touch for a button of the wheel: held, it presses that button again and again.</summary>
public sealed class AttactButton : Component, ITouched
{
    private const float Repeat = 0.2f;

    public RotaryButton? rotaryButton;

    /// <summary>The skill is there for one press: letting go empties its button.</summary>
    public bool isDesIcon;
    public bool DownMode;
    public float time;

    public void OnClick() => rotaryButton.OrNull()?.ClickHander();

    public void OnPress(bool IsDown)
    {
        (DownMode, time) = (IsDown, 0);
        if (IsDown || !isDesIcon) return;
        isDesIcon = false;
        rotaryButton.OrNull()?.SetButton(0, 0, true);
    }

    /// <summary>For scripts: the next target of that kind.</summary>
    public void Tab_Click(int type)
    {
        Global.PlayTabSound();
        MsgDispatch.SendMsg(LocalMsgType.TAB_TARGET, type);
    }

    protected override void OnDisable() => DownMode = false;

    protected override void OnUpdate()
    {
        if (!DownMode || (time += Clock.RealDelta) < Repeat) return;
        time = 0;
        OnClick();
    }
}
