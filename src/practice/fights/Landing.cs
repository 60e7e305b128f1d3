namespace Lantern.Practice;

/// <summary>Finds whom a skill hits, and does to them what it says.</summary>
public sealed class Landing : Service
{
    public void Land(Player by, skilldefDB skill, Strike strike, Fighter? target, (float X, float Y) from)
    {
        if (strike.Lands is Lands.Self or Lands.Team)
        {
            foreach (var friend in Friends(by, strike).ToArray()) Bless(by, friend, skill, strike);
            return;
        }
        var (x, y) = strike.Lands is Lands.Circle && target is not null ? (target.X, target.Y) : (by.X, by.Y);
        foreach (var enemy in Enemies(by, skill, strike, target, from).ToArray())
        {
            World.Get<Wounds>().Blow(by, enemy, Strike.Percent(skill), strike.Delay > 0 ? strike.Delay : Rules.BlowDelay);
            if (enemy.Dead) continue;
            if (strike.Buff != 0) Afflict(by, enemy, skill, strike);
            if (strike.Pull != 0 && enemy is Monster) Draw(enemy, x, y, strike.Pull);
        }
    }

    private IEnumerable<Player> Friends(Player by, Strike strike)
    {
        if (strike.Lands is Lands.Self) return [by];
        var near = by.Place!.Around<Player>(by.X, by.Y, strike.Reach).Where(other => !other.Dead);
        return near.Where(other => other == by || World.Get<Teams>().Together(by, other));
    }

    private void Bless(Player by, Player friend, skilldefDB skill, Strike strike)
    {
        if (strike.Buff != 0) World.Get<Blessings>().Give(friend, strike.Buff, strike.Strength(skill), strike.Seconds(skill) * 1000L, by);
        else World.Get<Healing>().Give(friend, friend.MostLife * strike.Strength(skill) / 100);
    }

    private IEnumerable<Fighter> Enemies(Player by, skilldefDB skill, Strike strike, Fighter? target, (float X, float Y) from)
    {
        var range = skill._t_range_limit + Rules.ReachSlack;
        var near = strike.Lands switch
        {
            Lands.Around => by.Place!.Around<Fighter>(by.X, by.Y, range),
            Lands.Circle => by.Place!.Around<Fighter>(target!.X, target.Y, strike.Reach),
            Lands.Line => Along(by, from, Ahead(from, (target!.X, target.Y), range), strike.Reach),
            Lands.Way => Along(by, from, (by.X, by.Y), Rules.ReachSlack),
            _ => target is null ? [] : [target],
        };
        return near.Where(enemy => World.Get<AttackModes>().Allows(by, enemy));
    }

    private static (float X, float Y) Ahead((float X, float Y) from, (float X, float Y) to, float range)
    {
        var length = MathF.Max(0.01f, MathF.Sqrt((to.X - from.X) * (to.X - from.X) + (to.Y - from.Y) * (to.Y - from.Y)));
        return (from.X + (to.X - from.X) * range / length, from.Y + (to.Y - from.Y) * range / length);
    }

    /// <summary>Everybody within a width of the way between two points.</summary>
    private static IEnumerable<Fighter> Along(Player by, (float X, float Y) from, (float X, float Y) to, float width)
    {
        var (dx, dy) = (to.X - from.X, to.Y - from.Y);
        var square = MathF.Max(0.0001f, dx * dx + dy * dy);
        return by.Place!.Things.OfType<Fighter>().Where(one =>
        {
            var share = Math.Clamp(((one.X - from.X) * dx + (one.Y - from.Y) * dy) / square, 0, 1);
            return one.Distance(from.X + dx * share, from.Y + dy * share) <= width;
        });
    }

    private void Afflict(Player by, Fighter enemy, skilldefDB skill, Strike strike)
    {
        var strength = strike.Strength(skill);
        var time = strike.Seconds(skill) * 1000L;
        // Poison is told as a share of the attack, spread over its seconds.
        if (Starter.Blessings.GetValueOrDefault(strike.Buff)?.Life < 0)
        {
            strength = (int)Math.Max(1, (by.Traits[Trait.AttackHigh] + by.Traits[Trait.Attack]) * strength / 100 * 1000 / time);
        }
        World.Get<Blessings>().Give(enemy, strike.Buff, strength, time, by);
    }

    /// <summary>Moves somebody towards a point, never past it; below 0 away from it.</summary>
    private void Draw(Fighter enemy, float x, float y, float pull)
    {
        var distance = enemy.Distance(x, y);
        if (distance < 0.1f) return;
        var share = Math.Min(pull, distance - 1) / distance;
        var (endX, endY) = enemy.Place!.Footing.Stop(enemy.X, enemy.Y, enemy.X + (x - enemy.X) * share, enemy.Y + (y - enemy.Y) * share);
        World.Get<Walking>().Put(enemy, endX, endY, Walking.Slide);
    }
}
