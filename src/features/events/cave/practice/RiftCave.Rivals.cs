namespace Lantern.Practice;

// Those of the company who wait on each floor. One at a time goes for a player; the others defend themselves.
public sealed partial class RiftCave
{
    private const int Rivals = 4, Between = 7;

    /// <summary>They have fought their way through others already.</summary>
    private const int Weariness = 60;

    private static readonly (float X, float Y)[] Posts = [(60, 30), (52, 38), (68, 38), (60, 46)];

    private readonly Dictionary<Player, Place> rivals = [];

    private int nextRival;

    protected internal override void EverySecond()
    {
        if (!IsOpen || rivals.Count == 0) return;
        foreach (var place in floors.Values)
        {
            if (place.Players.FirstOrDefault(player => player is { IsCompany: false, Dead: false }) is not { } player) continue;
            var hunter = rivals.Where(rival => rival.Value == place && !rival.Key.Dead).Select(rival => rival.Key).MinBy(rival => rival.Id);
            if (hunter is not null) World.Get<Company>().Attack(hunter, player);
        }
        // They also meet one another, where nobody looks.
        if (World.Seconds % Between == 0) RunnerOf(rivals.Keys.ElementAt(World.Chance.Next(rivals.Count))).Score += ForVictory;
    }

    private void CallRivals(Player player, Place place)
    {
        var company = World.Get<Company>();
        var free = Starter.Company.Where(part => part.Level >= Settings._need_level)
            .Select(part => World.Reach(part.Id)).OfType<Player>().Where(company.IsFree).ToArray();
        for (var i = rivals.Values.Count(floor => floor == place); i < Rivals && free.Length > 0; i++)
        {
            var chosen = free[nextRival++ % free.Length];
            free = Array.FindAll(free, other => other != chosen);
            var (x, y) = place.Footing.Stand(Posts[i].X, Posts[i].Y) is { } ground ? (ground.X, ground.Y) : Posts[i];
            var member = company.Call(chosen, place, x, y);
            company.FightAt(member, Math.Max(1, player.Level * Weariness / 100));
            rivals[member] = place;
            RunnerOf(member);
        }
    }

    /// <summary>Where no player is left, nobody waits.</summary>
    private void FreeRivals()
    {
        foreach (var (rival, place) in rivals.ToArray())
        {
            if (place.Players.Any(player => !player.IsCompany)) continue;
            rivals.Remove(rival);
            SendHome(rival);
        }
    }

    private void SendRivalsHome()
    {
        foreach (var rival in rivals.Keys.ToArray()) SendHome(rival);
        rivals.Clear();
    }

    private void SendHome(Player rival)
    {
        if (rival.Dead) World.Get<Revivals>().Rise(rival, Quietly);
        World.Get<Company>().Dismiss(rival);
    }
}
