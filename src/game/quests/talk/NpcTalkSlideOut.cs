using System.Numerics;

namespace Lantern;

/// <summary>A part of the main screen that makes way while somebody speaks, or when the player wants to see the world alone.</summary>
public sealed class NpcTalkSlideOut : Component
{
    /// <summary>Far enough for the widest part.</summary>
    private const float Way = 900;
    private const float Seconds = 0.4f;

    public bool left;
    public bool up;
    public bool right;
    public bool down;

    /// <summary>Where it belongs, known since it first left.</summary>
    private Vector3? savePos;

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.NPCTALK_SLIDE_OUT, SlideOut);
        this.Listen<object?>(LocalMsgType.NPCTALK_SLIDE_IN, param => SlideIn(atOnce: param is true));
    }

    private void SlideOut()
    {
        savePos ??= Node.LocalPosition;
        var way = new Vector3((right ? Way : 0) - (left ? Way : 0), (up ? Way : 0) - (down ? Way : 0), 0);
        TweenPosition.Begin(Node, Seconds, savePos.Value + way);
        Tell(false);
        MsgDispatch.SendMsg("DownController_HideSwitchButtons", this);
    }

    private void SlideIn(bool atOnce)
    {
        if (savePos is { } home) TweenPosition.Begin(Node, atOnce ? 0 : Seconds, home);
        Tell(true);
    }

    private static void Tell(bool shown)
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        shell.mIsShowSliderUI = shown;
        if (shell.hideUIBtn.OrNull()?.Get<Sprite>() is { } eye) eye.SpriteName = shown ? "btn_shijiao2" : "btn_shijiao";
        if (shown) shell.SetTaskEffectClip();
    }
}
