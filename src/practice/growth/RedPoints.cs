namespace Lantern.Practice;

/// <summary>Asks all services for their red points, each second and after each request of a system, and tells what has changed.</summary>
public sealed class RedPoints : Service
{
    private const int Pause = 1000;
    private const int PlayersALook = 40;

    private readonly Dictionary<Player, Shown> shown = [];

    /// <summary>Has them looked at in this step.</summary>
    public void Renew(Player player)
    {
        if (shown.TryGetValue(player, out var his)) his.Due = 0;
    }

    protected internal override void Step()
    {
        // Many who came at once are parted here, so that no step has to look at all of them.
        var most = 1 + shown.Count / PlayersALook;
        foreach (var (player, his) in shown)
        {
            if (World.Now < his.Due || his.Due > 0 && most-- <= 0) continue;
            var points = Gather(player);
            foreach (var id in points.Keys.Union(his.Points.Keys))
            {
                var count = points.GetValueOrDefault(id);
                if (count != his.Points.GetValueOrDefault(id)) player.Tell(Point(id, count));
            }
            (his.Points, his.Due) = (points, World.Now + Pause);
        }
    }

    protected internal override void Left(Player player) => shown.Remove(player);

    /// <summary>Clients ask once their main screen stands.</summary>
    [Answer("redpoint", 100)]
    private void TellAll(Player player)
    {
        var points = Gather(player);
        var gone = shown.GetValueOrDefault(player)?.Points.Keys.AsEnumerable() ?? [];
        // One by one, each would have the client look at all its icons anew.
        player.Tell(new RedPoint.RedPointMsg
        {
            pointlist = [.. points.Keys.Union(gone).Select(id => Point(id, points.GetValueOrDefault(id)))],
        });
        shown[player] = new Shown { Points = points };
    }

    private Dictionary<int, int> Gather(Player player)
    {
        var points = new Dictionary<int, int>();
        World.Each(player, service => service.AddRedPoints(player, points));
        foreach (var id in points.Keys)
        {
            if (JsonDB.Get_system_openDB(id) is not null && !player.HasOpen(id)) points.Remove(id);
        }
        return points;
    }

    private static RedPoint.RedPointInfo Point(int id, int count) => new() { windowid = id, redpointnum = count };

    private sealed class Shown
    {
        public Dictionary<int, int> Points { get; set; } = [];

        public long Due { get; set; }
    }
}
