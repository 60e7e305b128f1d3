using System.Numerics;

namespace Lantern;

/// <summary>
/// Keeps a small panel over somebody's head, in front of those farther away, and aside while he is out of view. How strongly it shows
/// says <see cref="HeadCrowd"/>.
/// </summary>
public sealed class OverHead(Panel selfPanel)
{
    private const float FadeTime = 0.15f;

    /// <summary>What others cover lies behind them all, or it would be read through their words.</summary>
    private const int Below = 1000;

    private static readonly Vector3 farPos = new(10000, 10000, 0);

    /// <summary>What it covers, counted from the point over the head; empty while it shows nothing.</summary>
    public Rectangle Shape { get; set; }

    public HeadRank Rank { get; set; }

    /// <summary>How far it stands above that point, to be out of the way.</summary>
    public float Lift { get; set; }

    public bool HasRoom { get; set; }

    /// <summary>How much of it is to be seen: all, a part where another head covers it, nothing behind the main screen.</summary>
    public float Strength { get; set; }

    /// <summary>The point over the head on the screen; none while it is out of view.</summary>
    public Vector2? Anchor { get; private set; }

    /// <summary>From the camera.</summary>
    public float Distance { get; private set; }

    /// <summary>What it covers on the screen.</summary>
    public Rectangle Box => Anchor is { } anchor ? Shape.Move(anchor + new Vector2(0, Lift)) : Rectangle.Empty;

    /// <summary>Unseen until <see cref="HeadCrowd"/> has looked at it.</summary>
    public void Reset() => (Shape, Lift, HasRoom, Strength, Anchor, selfPanel.Alpha) = (Rectangle.Empty, 0, false, 0, null, 0);

    public void Follow(Node? target, Vector3 offset)
    {
        var node = selfPanel.Node;
        var camera = CameraManager.MainCamera;
        var isInView = target && camera is { Destroyed: false, Enabled: true } && IsAhead(camera, target.Position + offset);
        if (!isInView)
        {
            Anchor = null;
            if (node.Position != farPos) node.Position = farPos;
            return;
        }
        var place = MathCastHelper.WorldToScreenPos(target!.Position + offset, isKeepZAxis: true);
        (Anchor, Distance) = (new Vector2(place.X, place.Y), place.Z);
        selfPanel.Depth = -(int)place.Z - (HasRoom ? 0 : Below);
        var step = Clock.Delta / FadeTime;
        selfPanel.Alpha += Math.Clamp(Strength - selfPanel.Alpha, -step, step);
        // Letters between two pixels are blurred.
        var fine = Ui.PixelsPerUnit;
        node.Position = new Vector3(MathF.Round(place.X * fine) / fine, MathF.Round((place.Y + Lift) * fine) / fine, 0);
    }

    private static bool IsAhead(Camera camera, Vector3 point)
    {
        var cameraFrontViewAngle = MathF.Cos(MathCastHelper.CameraFrontViewAngle());
        return Vector3.Dot(camera.Node.Forward, Vector3.Normalize(point - camera.Node.Position)) > cameraFrontViewAngle;
    }
}

/// <summary>Who gets a place on the screen first.</summary>
public enum HeadRank
{
    /// <summary>Whom the player has selected. Gives way to no other head.</summary>
    Target,
    Own,

    /// <summary>With a bar of life, a quest or a countdown.</summary>
    Urgent,
    Bubble,
    Name,

    /// <summary>Things on the ground; they pile up where others would fade.</summary>
    Thing,
}
