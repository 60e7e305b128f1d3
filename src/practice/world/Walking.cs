namespace Lantern.Practice;

/// <summary>Characters walk by themselves and report where they are; the server believes what their legs can do.</summary>
public sealed class Walking : Service
{
    /// <summary>What a forced move does to the one who is moved.</summary>
    public const int Halt = 0, Slide = 1, Place = 3;

    private const int BetweenWarnings = 5000;

    /// <summary>How far off his first step on a map may end. The last ones on the map before may still be on their way.</summary>
    private const float FirstStep = 2;

    [Answer]
    private void Step(Player player, cReqSlowWalk step)
    {
        if (!player.CanMove || !Spend(player, step.newx, step.newy))
        {
            Put(player, player.X, player.Y);
            return;
        }
        (player.X, player.Y, player.Direction) = (step.newx, step.newy, step.dir & 7);
        World.Get<Gathering>().End(player);
        player.Tell(new cResWalk
        {
            step = step.step, dir = step.dir, newy = step.newy, newx = step.newx, walkSpeedGap = player.WalkingValue,
        });
        Show(player);
        TakeExit(player);
    }

    [Answer]
    private void Stand(Player player, cReqMainPlayerLocalPosition report) => Believe(player, report.pos_x, report.pos_y);

    /// <summary>Takes over where a player says he is, if he can be there.</summary>
    public void Believe(Player player, float x, float y)
    {
        if (player.CanMove && Spend(player, x, y)) (player.X, player.Y) = (x, y);
    }

    [Answer]
    private void Turn(Player player, cReqTurn turn)
    {
        player.Direction = turn.dir & 7;
        player.Place?.Tell(new cNotifyTurn { srcid = player.Id, dir = player.Facing }, player);
    }

    /// <summary>Shows everybody else where a character walks to.</summary>
    public void Show(Player player) => player.Place?.Tell(new cNotifyWalk
    {
        srcid = player.Id, newx = player.X, newy = player.Y, dir = player.Direction, walkSpeedGap = player.WalkingValue,
    }, player);

    /// <summary>Puts somebody somewhere on the same map.</summary>
    public void Put(Fighter who, float x, float y, int action = Place)
    {
        (who.X, who.Y) = (x, y);
        who.Place?.Tell(new cNotifyForceMove { srcid = who.Id, newx = x, newy = y, dir = who.Facing, action = action });
    }

    /// <summary>A way takes its time; false when too little is left. Some can be saved up: a slow line brings many steps at once.</summary>
    private bool Spend(Player player, float x, float y)
    {
        if (!Practice.Place.Holds(x, y) || (player.HasJustCome && player.Distance(x, y) > FirstStep)) return false;
        var takes = (long)MathF.Ceiling(player.Distance(x, y) / player.Speed * 100_000 / Rules.WalkSlack);
        var until = Math.Max(player.SteppedAt, World.Now - Rules.WalkSaved) + takes;
        if (until > World.Now) return false;
        (player.SteppedAt, player.HasJustCome) = (until, false);
        return true;
    }

    private void TakeExit(Player player)
    {
        if (player.Place!.ExitAt(player.X, player.Y) is not { } way || JsonDB.Get_mapinfoDB(way._tomapid) is not { } map) return;
        if (player.Level >= map._need_level && World.Find(map._scene_id) is not null)
        {
            World.Get<Travel>().Arrive(player, way._tomapid, way._tomapx, way._tomapy);
            return;
        }
        if (World.Now - player.WarnedAt <= BetweenWarnings) return;
        player.WarnedAt = World.Now;
        if (player.Level < map._need_level) player.Alert(Starter.Say("WORLD_GATE_CLOSED", map._need_level));
        else World.First(player, service => service.Opens(player, way._tomapid));
    }
}
