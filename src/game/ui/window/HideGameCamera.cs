namespace Lantern;

/// <summary>While one of these is shown nobody sees the world, so it isn't drawn.</summary>
public sealed class HideGameCamera : Component
{
    private static int shown;

    static HideGameCamera() => Scene.Ended += () => shown = 0;

    protected override void OnEnable()
    {
        if (shown++ == 0) MsgDispatch.SendMsg(LocalMsgType.GAME_CAMERA_SHOW, false);
    }

    protected override void OnDisable()
    {
        if (--shown != 0) return;
        // At once, since messages come a frame later, and that frame would be black.
        Global.uiMsgReceive.OrNull()?.OnGameCameraShow(true);
        MsgDispatch.SendMsg(LocalMsgType.GAME_CAMERA_SHOW, true);
    }
}
