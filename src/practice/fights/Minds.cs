namespace Lantern.Practice;

/// <summary>What monsters want: to be left alone, and else to chase, to strike and to go home.</summary>
public sealed class Minds : Service
{
    /// <summary>Milliseconds between two thoughts; also the length of a stride.</summary>
    internal const int Thought = 500;

    private const int Claw = 1;

    /// <summary>Shares of its reach: where a monster stops, and from where on a big one steps back.</summary>
    private const float Stand = 0.9f, Crowded = 0.7f;

    protected internal override void Start() => World.After(Thought, Think);

    protected internal override void Left(Player player)
    {
        foreach (var monster in player.Place?.Things.OfType<Monster>() ?? []) monster.Grudges.Remove(player);
    }

    private void Think()
    {
        World.After(Thought, Think);
        foreach (var place in World.Places.ToArray())
        {
            // Nobody is there to see what happens on an empty map.
            if (!place.Players.Any()) continue;
            var idle = place.Things.OfType<Monster>().Where(monster => !monster.Dead && monster.BusyUntil <= World.Now);
            foreach (var monster in idle.ToArray())
            {
                // The blow of one may have ended a run, and taken the others away.
                if (monster.Place == place) Decide(monster);
            }
        }
    }

    private void Decide(Monster monster)
    {
        var enemy = monster.Enemy = Choose(monster);
        if (enemy is null)
        {
            GoHome(monster);
            return;
        }
        var (distance, reach) = (monster.Distance(enemy), Rules.MonsterReach + monster.Bulk);
        if (distance > reach) Stride(monster, enemy.X, enemy.Y, reach * Stand);
        else if (distance < reach * Crowded && monster is { Bulk: > 0, GaveWay: false }) GiveWay(monster, enemy, reach * Stand);
        else Strike(monster, enemy);
    }

    /// <summary>A big one would hide whoever leaps at its feet. Once between two blows, or it could be pushed about unharmed.</summary>
    private static void GiveWay(Monster monster, Player enemy, float distance)
    {
        monster.GaveWay = true;
        var away = MathF.Atan2(monster.Y - enemy.Y, monster.X - enemy.X);
        Stride(monster, enemy.X + MathF.Cos(away) * distance, enemy.Y + MathF.Sin(away) * distance, 0);
    }

    /// <summary>The one who hurt it most, else whoever comes too near; nobody who lured it too far away.</summary>
    private Player? Choose(Monster monster)
    {
        var (spawn, grudges) = (monster.Spawn, monster.Grudges);
        foreach (var gone in grudges.Keys.Where(player => !IsFair(monster, player)).ToArray()) grudges.Remove(gone);
        if (grudges.Count > 0) return grudges.MaxBy(grudge => grudge.Value).Key;
        if (spawn.Sight <= 0) return null;
        return monster.Place!.Around<Player>(monster.X, monster.Y, spawn.Sight).FirstOrDefault(player => IsFair(monster, player));
    }

    private bool IsFair(Monster monster, Player player)
    {
        if (player.Dead || player.Place != monster.Place || AttackModes.AreAllies(monster, player)) return false;
        if (World.Now < player.LeftAloneUntil) return false;
        return player.Distance(monster.Spawn.X, monster.Spawn.Y) <= Math.Max(Rules.MonsterChase, monster.Spawn.Sight);
    }

    private void Strike(Monster monster, Player enemy)
    {
        if (!monster.CanStrike) return;
        monster.Direction = monster.DirectionTo(enemy.X, enemy.Y);
        (monster.BusyUntil, monster.GaveWay) = (World.Now + Rules.MonsterPause, false);
        monster.Place!.Tell(new cNotifyUseSkill
        {
            srcid = monster.Id, skill_type = Claw, paramX = enemy.X, paramY = enemy.Y, paramID = enemy.Id, godSkillAppearType = 1,
        });
        World.Get<Wounds>().Blow(monster, enemy, 100, Rules.BlowDelay);
    }

    /// <summary>At home again it forgets, and its wounds close.</summary>
    private void GoHome(Monster monster)
    {
        if (monster.Distance(monster.Spawn.X, monster.Spawn.Y) > 0.5f)
        {
            Stride(monster, monster.Spawn.X, monster.Spawn.Y, 0);
            return;
        }
        if (monster.Life == monster.MostLife) return;
        World.Get<Healing>().Give(monster, monster.MostLife);
        monster.Harm.Clear();
    }

    /// <summary>Walks as far as it gets until its next thought. Clients are told the end of the stride.</summary>
    internal static void Stride(Fighter walker, float x, float y, float near)
    {
        var distance = walker.Distance(x, y);
        var length = Math.Min(distance - near, walker.Speed * Thought / 1000);
        if (!walker.CanMove || length < 0.05f) return;
        var from = (walker.X, walker.Y);
        (walker.X, walker.Y) = walker.Place!.Footing.Stride(walker.X, walker.Y, x, y, length);
        walker.Direction = walker.DirectionFrom(from);
        walker.Place.Tell(new cNotifyWalk
        {
            srcid = walker.Id, newx = walker.X, newy = walker.Y, dir = walker.Direction,
            walkSpeedGap = walker is Monster ? Thought : walker.WalkingValue,
        });
    }
}
