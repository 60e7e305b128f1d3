using System.Numerics;

namespace Lantern;

/// <summary>Keeps its node at a side or corner of the screen, clear of the notch that some screens have.</summary>
public sealed class QXAnchor : Component
{
    public const int offsetIPhoneX = 60;

    [Copied] public Side side = Side.Center;

    /// <summary>Moves in from the sides where the screen has a notch.</summary>
    [Copied] public bool adjustIPhoneX;

    public enum Side
    {
        BottomLeft = 0,
        Left = 1,
        TopLeft = 2,
        Top = 3,
        TopRight = 4,
        Right = 5,
        BottomRight = 6,
        Bottom = 7,
        Center = 8,
    }

    /// <summary>Where a side lies, from the middle of a screen of that size.</summary>
    public static Vector2 PlaceOf(Side side, Vector2 screen, int notch)
    {
        var x = side switch
        {
            Side.BottomLeft or Side.Left or Side.TopLeft => -1,
            Side.TopRight or Side.Right or Side.BottomRight => 1,
            _ => 0,
        };
        var y = side switch
        {
            Side.TopLeft or Side.Top or Side.TopRight => 1,
            Side.BottomLeft or Side.Bottom or Side.BottomRight => -1,
            _ => 0,
        };
        return new Vector2(x * (screen.X / 2 - notch), y * screen.Y / 2);
    }

    public void InitPosition(object? param)
    {
        var place = PlaceOf(side, Ui.Size, adjustIPhoneX && Global.IsIPhoneX() ? offsetIPhoneX : 0);
        Node.Position = Ui.Camera.Node.Position with { Z = Node.Position.Z } + new Vector3(place, 0);
    }

    public void SetSide(Side side)
    {
        this.side = side;
        InitPosition(null);
    }

    protected override void OnCreate() => this.Listen<object?>(LocalMsgType.CHANGE_UI_SIZE, InitPosition);

    protected override void OnFirstFrame() => InitPosition(null);
}
