namespace Lantern;

public sealed partial class UIJoystickView
{
    /// <summary>The eight ways in half degrees from the left, counted through below.</summary>
    public void Turn()
    {
        var knob = Knob;
        var degrees = (int)(MathF.Atan2(-knob.Y, -knob.X) * 180 / MathF.PI);
        angle_Num = knob.Y > 0 ? 720 - Math.Abs(2 * degrees) : 2 * degrees;
        direction = DirectionOf(angle_Num);
        sendMsg(true);
    }

    /// <summary>0 up, then clockwise.</summary>
    public static int DirectionOf(int halfDegrees) => (6 - (halfDegrees + 44) / 90 % 8 + 8) % 8;

    /// <summary>Walks on where the knob points, seen from the camera.</summary>
    public void sendMsg(bool cleradig)
    {
        if (DisplayMap.mFollowTargetID != 0)
        {
            Global.Alert("UIJ_11420", true);
            return;
        }
        if (!DisplayMap.mTarget || !cleradig) return;
        DisplayMap.DigDic = null;
        var player = DisplayMap.mTarget;
        player.StopAutoGotoLogic();
        if (player.IsWeddingPartyMode(true) || player.IsWeddingPartyFollowMode(true)) return;
        if (player.IsDoubleMountFollow(true))
        {
            isDrag = isTouch = false;
            return;
        }
        player.MoveByDirection(Knob);
    }
}
