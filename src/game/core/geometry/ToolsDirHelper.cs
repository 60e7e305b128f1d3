namespace Lantern;

/// <summary>The eight directions of a grid whose rows go down.</summary>
public static class ToolsDirHelper
{
    public const int DIR_UP = 0;
    public const int DIR_UP_RIGHT = 1;
    public const int DIR_RIGHT = 2;
    public const int DIR_DOWN_RIGHT = 3;
    public const int DIR_DOWN = 4;
    public const int DIR_DOWN_LEFT = 5;
    public const int DIR_LEFT = 6;
    public const int DIR_UP_LEFT = 7;
    public const int DIR_NUMBER = 8;

    public static readonly int[] DIR_WALK_X = [0, 1, 1, 1, 0, -1, -1, -1];
    public static readonly int[] DIR_WALK_Y = [-1, -1, 0, 1, 1, 1, 0, -1];
    public static readonly string[] DIR_NAME = ["u", "ur", "r", "dr", "d", "dl", "l", "ul"];

    /// <summary>The direction that comes nearest; none counts as right.</summary>
    public static int Diff2Dir(int diffx, int diffy)
    {
        var eighths = MathF.Atan2(diffy, diffx) / (MathF.PI / 4);
        return (DIR_RIGHT + (int)MathF.Floor(eighths + 0.5f) + DIR_NUMBER) % DIR_NUMBER;
    }

    public static int NextX(int x, int dir) => IsDirection(dir) ? x + DIR_WALK_X[dir] : x;

    public static int NextY(int y, int dir) => IsDirection(dir) ? y + DIR_WALK_Y[dir] : y;

    /// <summary>Turned clockwise by eighths of a turn, less than half a turn: four of them change nothing, five are one.</summary>
    public static int NextDir(int dir, int shift) =>
        IsDirection(dir) ? (dir + shift % (DIR_NUMBER / 2) + DIR_NUMBER) % DIR_NUMBER : DIR_UP;

    private static bool IsDirection(int dir) => dir is >= 0 and < DIR_NUMBER;
}
