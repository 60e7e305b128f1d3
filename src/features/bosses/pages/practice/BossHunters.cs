namespace Lantern.Practice;

/// <summary>
/// Nobody fights a boss of the world alone: one of each nation joins in. They have their place in the ranking, and leave the spoils.
/// </summary>
public sealed class BossHunters : Service
{
    /// <summary>In percent of the level of whoever began.</summary>
    private const int Strength = 60;

    private const float Apart = 4;

    /// <summary>A way back to life that neither moves nor blesses.</summary>
    private const int Quietly = 0;

    private readonly Dictionary<Player, Boss> hunters = [];

    /// <summary>Those of the company who may be called to a boss.</summary>
    public IEnumerable<Companion> Free => Starter.Company.Where(part =>
        part.IsGrown && !part.Roles.Contains("king") && !hunters.Keys.Any(busy => busy.Role.Id == part.Id)
        && World.Reach(part.Id) is { } member && World.Get<Company>().IsFree(member));

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Boss { Of.DrawsHunters: true } boss || hunters.ContainsValue(boss)) return;
        if (by.Master is { IsCompany: false } player) World.After(0, () => Call(boss, player.Level));
    }

    protected internal override void EverySecond()
    {
        var company = World.Get<Company>();
        foreach (var (hunter, boss) in hunters.ToArray())
        {
            if (boss.IsUp && boss.Home.Players.Any(player => !player.IsCompany)) continue;
            hunters.Remove(hunter);
            if (hunter.Dead) World.Get<Revivals>().Rise(hunter, Quietly);
            company.Dismiss(hunter);
        }
    }

    private void Call(Boss boss, int level)
    {
        if (!boss.IsUp || hunters.ContainsValue(boss)) return;
        var company = World.Get<Company>();
        foreach (var nation in Free.GroupBy(part => part.Nation).Select(nation => nation.ToArray()))
        {
            if (World.Reach(nation[World.Chance.Next(nation.Length)].Id) is not { } hunter) continue;
            var (x, y) = (boss.X + Apart * (hunters.Count % 3 - 1), boss.Y + Apart);
            (x, y) = boss.Home.Footing.Stand(x, y) ?? (x, y);
            hunter = company.Call(hunter, boss.Home, x, y);
            company.FightAt(hunter, Math.Max(1, level * Strength / 100));
            company.Attack(hunter, boss);
            hunters[hunter] = boss;
        }
    }
}
