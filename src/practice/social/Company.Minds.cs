namespace Lantern.Practice;

// What the company does by itself.
public sealed partial class Company
{
    private const int Thought = 500;
    private const int BetweenRemarks = 50_000;
    private const float Hunting = 14, Following = 3, Respect = 4, There = 0.2f;

    private void Think()
    {
        World.After(Thought, Think);
        foreach (var (player, plan) in plans.ToArray())
        {
            if (player.Place is not { } place) continue;
            var seen = place.Players.Any(other => other.Client is not null);
            // Nobody sees what happens on an empty map, but whoever fell there may be asked for elsewhere.
            if (player.Dead) Rest(player, plan, seen);
            else if (seen && (plan.KeepsPeace || !Fight(player, plan))) Walk(player, plan);
        }
    }

    /// <summary>They take turns, so that the chat is never quite silent.</summary>
    private void Remark(int turn) => World.After(BetweenRemarks, () =>
    {
        var talkers = plans.Where(entry => entry.Value.Companion.Remarks.Length > 0).ToArray();
        if (talkers.Length == 0) return;
        var (round, who) = Math.DivRem(turn, talkers.Length);
        var remarks = talkers[who].Value.Companion.Remarks;
        World.Get<Chat>().ToWorld(talkers[who].Key, Starter.Say(remarks[round % remarks.Length]));
        Remark(turn + 1);
    });

    private void Rest(Player player, Plan plan, bool calls)
    {
        if (plan.Rises) return;
        plan.Rises = true;
        if (calls) World.Get<DistressCalls>().Call(player);
        World.After(Rules.RestAfter, () =>
        {
            plan.Rises = false;
            if (player.Dead) World.Get<Revivals>().Rise(player, Revivals.Here);
        });
    }

    /// <summary>Strikes with its school's blows, one after the other, whatever its leader fights or what it meets.</summary>
    private bool Fight(Player player, Plan plan)
    {
        var target = Choose(player, plan);
        if (target is null || JsonDB.Get_jobskilldefDB(player.Role.Job) is not { } school) return false;
        var blow = school._attack1 + plan.Blow;
        if (Casting.RowOf(player, blow) is not { } row) return false;
        if (player.Distance(target) > row._t_range_limit)
        {
            Stride(player, target.X, target.Y);
            return true;
        }
        plan.Blow = (plan.Blow + 1) % 4;
        player.Role.AttackMode = target is Player ? AttackModes.All : AttackModes.Peace;
        player.Direction = player.DirectionTo(target.X, target.Y);
        World.Get<Casting>().Use(player, new cReqUseSkill
        {
            skill_type = blow, paramID = target.Id, paramX = target.X, paramY = target.Y, playerX = player.X, playerZ = player.Y,
        });
        return true;
    }

    private static Fighter? Choose(Player player, Plan plan)
    {
        var reach = plan.Pursues ? Place.Size * 2 : Hunting;
        if (plan.Foe is { Dead: false } foe && foe.Place == player.Place && player.Distance(foe) <= reach) return foe;
        (plan.Foe, plan.Pursues) = (null, false);
        var monsters = player.Place!.Around<Monster>(player.X, player.Y, Hunting).Where(monster => !monster.Dead);
        if (plan.Leader is { } leader) return monsters.FirstOrDefault(monster => monster.Grudges.ContainsKey(leader));
        if (plan.Goal is not null) return monsters.FirstOrDefault(monster => monster.Grudges.ContainsKey(player));
        if (!plan.Companion.Hunts) return null;
        return monsters.FirstOrDefault(monster => monster.Level <= player.Level && IsFree(monster, player));
    }

    /// <summary>
    /// They take no prey from a real player: his quests need it. Bosses are all for him, or whoever comes for one would find it gone
    /// most of the time.
    /// </summary>
    private static bool IsFree(Monster monster, Player hunter)
    {
        if (monster.Grudges.ContainsKey(hunter)) return true;
        if (monster.Row._boss_type > 0) return false;
        return monster.Place!.Around<Player>(monster.X, monster.Y, Hunting).All(other => other.Client is null);
    }

    private void Walk(Player player, Plan plan)
    {
        if (plan.Leader is { } leader)
        {
            if (player.Distance(leader) > Following) Stride(player, leader.X, leader.Y);
            return;
        }
        if (plan.Goal is { } goal)
        {
            if (player.Distance(goal.X, goal.Y) > There) Stride(player, goal.X, goal.Y);
            return;
        }
        if (World.Now < plan.StaysUntil) return;
        var (x, y) = plan.Companion.Way[plan.Next];
        if (player.Distance(x, y) > There)
        {
            Stride(player, x, y);
            return;
        }
        plan.Next = FreePoint(plan, World.Chance.Next(plan.Companion.Way.Length));
        plan.StaysUntil = World.Now + World.Chance.Next(2000, 9000);
    }

    private void Stride(Player player, float x, float y)
    {
        var from = (player.X, player.Y);
        (player.X, player.Y) = player.Place!.Footing.Stride(player.X, player.Y, x, y, player.Speed * Thought / 1000);
        player.Direction = player.DirectionFrom(from);
        World.Get<Walking>().Show(player);
    }

    /// <summary>Several share a way, and two must not stand in one another, nor before somebody whom a player wants to tap.</summary>
    private int FreePoint(Plan plan, int first)
    {
        var way = plan.Companion.Way;
        var place = World.Find(plan.Companion.Map);
        var taken = plans.Values.Where(other => other != plan && other.Companion.Map == plan.Companion.Map)
            .Select(other => other.Companion.Way[other.Next]).ToArray();
        return Enumerable.Range(first, way.Length).Select(point => point % way.Length)
            .OrderBy(point => place?.Around<Person>(way[point].X, way[point].Y, Respect).Any() == true)
            .ThenBy(point => taken.Contains(way[point])).First();
    }

    private sealed class Plan(Companion companion)
    {
        public Companion Companion { get; } = companion;

        public Player? Leader { get; set; }

        public Fighter? Foe { get; set; }

        /// <summary>He was set on his foe and goes after him however far it is.</summary>
        public bool Pursues { get; set; }

        /// <summary>Where he was sent; he stays there.</summary>
        public (float X, float Y)? Goal { get; set; }

        public bool KeepsPeace { get; set; }

        public int? FightsAt { get; set; }

        /// <summary>How many times he has answered whom, by role id.</summary>
        public Dictionary<long, int> Answers { get; } = [];

        public int Next { get; set; }

        public int Blow { get; set; }

        public long StaysUntil { get; set; }

        public bool Rises { get; set; }
    }
}
