using System.Numerics;

namespace Lantern;

/// <summary>Leads the player who fights by himself through a dungeon, from one group of monsters to the next.</summary>
public sealed class Player3DFBNavigate
{
    private const float Pause = 1000;
    private const int Passed = 10;
    private const float Reached = 3;
    private const float Arrival = 0.02f;

    /// <summary>When he last looked for the way; milliseconds since the program started.</summary>
    public float navigateTime;
    public Player3DMain? self;

    private static FubenNavigate Road => HookController.fubenNavigate;

    private static List<Vector2>? Points => DisplayMap.mGround.OrNull()?.GetMapMonsterList(Global.GetMapID());

    public void Init(Player3DMain player) => self = player;

    /// <summary>Goes on from the last point that he has come near.</summary>
    public void FubenNavigateIndexCheck()
    {
        if (!self || Points is not { } points) return;
        for (var i = Road.navigateIndex; i < points.Count - 1; i++)
        {
            var isPassed = IsInRange(self.GetTransformX(), self.GetTransformZ(), points[i].X, points[i].Y, Passed);
            if (isPassed) (Road.navigateIndex, Road.desPos) = (i + 1, points[i]);
        }
    }

    public static bool IsInRange(float srcX, float srcY, float desX, float desY, int range) =>
        Vector2.DistanceSquared(new(srcX, srcY), new(desX, desY)) <= range * range;

    public void FubenNavigateWithSpan()
    {
        var now = TimerManager.getTime();
        if (now - navigateTime <= Pause) return;
        navigateTime = now;
        if (!self) return;
        var near = DisplayMap.CalPointDistance(self.GetTransformX(), self.GetTransformZ(), Road.desPos.X, Road.desPos.Y) < Reached;
        if (near) Road.movingToDes = false;
        if (near || !Road.movingToDes || !WalkTo(Road.desPos)) FunbenNavigate();
    }

    public void FunbenNavigate()
    {
        if (Points is { } points) JsonFightMonster(Road, 0, 0, points);
    }

    public void JsonFightMonster(FubenNavigate? fubenNav, float startx, float starty, List<Vector2>? posList)
    {
        if (fubenNav is null || posList is not { Count: > 0 }) return;
        fubenNav.navigateIndex %= posList.Count;
        var next = posList[fubenNav.navigateIndex];
        if (WalkTo(next)) (fubenNav.desPos, fubenNav.movingToDes) = (next, true);
    }

    private bool WalkTo(Vector2 point)
    {
        var swims = false;
        if (!self || GameRecastManager._instance.Snap(new Vector3(point.X, 0, point.Y), ref swims, true) is not { } place) return false;
        self.AutoGoToNavPos(place, Arrival);
        return true;
    }
}
