using System.Numerics;

namespace Lantern;

/// <summary>A long swipe over the wheel: to the right the next player, to the left the next monster.</summary>
public sealed class RotarySlider : Component, ITouched
{
    private const float Long = 100;

    public Vector2 startPos2;

    bool ITouched.TakesDrags => true;

    /// <summary>0 for a swipe that means nothing.</summary>
    public static int KindOf(Vector2 way)
    {
        if (way.Length() <= Long) return 0;
        // With the stick on the right the wheel is mirrored, and the swipes with it.
        var usual = RotaryContrillerView.JoyDir == RotaryContrillerView.Dir.Left;
        return way switch
        {
            { X: > 0, Y: >= 0 } when usual => InterGhost.GHOST_TYPE_PLAYER,
            { X: < 0, Y: <= 0 } when usual => InterGhost.GHOST_TYPE_MONSTER,
            { X: >= 0, Y: < 0 } when !usual => InterGhost.GHOST_TYPE_PLAYER,
            { X: <= 0, Y: > 0 } when !usual => InterGhost.GHOST_TYPE_MONSTER,
            _ => 0,
        };
    }

    void ITouched.OnPress(bool down)
    {
        var place = Ui.Input.Pointer;
        if (down) startPos2 = place;
        else if (KindOf(place - startPos2) is not 0 and var kind)
        {
            Global.PlayTabSound();
            MsgDispatch.SendMsg(LocalMsgType.TAB_TARGET, kind);
        }
    }
}
