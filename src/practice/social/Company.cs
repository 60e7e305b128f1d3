namespace Lantern.Practice;

/// <summary>
/// Other players, led by the server: they stroll, hunt, answer a whisper, and follow whoever asks them into his team. They
/// keep to the same rules as everybody.
/// </summary>
public sealed class Company : Service
{
    private const int Thought = 500;
    private const int BetweenRemarks = 50_000;
    private const long FirstId = 9_000_000;
    private const float Hunting = 14, Following = 3;

    private readonly Dictionary<Player, Plan> plans = [];

    protected internal override void Start() => World.After(0, () =>
    {
        foreach (var companion in Starter.Company) Arrive(companion);
        Think();
        Remark(0);
    });

    protected internal override void Arrived(Player player)
    {
        if (player.Client is null) return;
        foreach (var (friend, plan) in plans)
        {
            if (plan.Leader == player && friend.Place != player.Place) World.Get<Travel>().Go(friend, player.Place!.Id, player.X + 1, player.Y + 1, player.Place.Line);
        }
    }

    protected internal override void Left(Player player)
    {
        foreach (var plan in plans.Values.Where(plan => plan.Leader == player)) plan.Leader = null;
    }

    protected internal override void Whispered(Player from, Player to, string text)
    {
        if (plans.TryGetValue(to, out var plan)) World.After(1500, () => World.Get<Chat>().ToOne(to, from, Starter.Say(plan.Companion.Greeting)));
    }

    protected internal override void Invited(Player by, Player player)
    {
        if (!plans.TryGetValue(player, out var plan)) return;
        World.After(1000, () =>
        {
            World.Get<Teams>().Join(player, by);
            plan.Leader = by;
            World.Get<Chat>().ToNearby(player, Starter.Say("WORLD_COMPANY_JOIN", by.Name));
            Arrived(by);
        });
    }

    /// <summary>Whoever strikes one of them is struck back.</summary>
    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is Player player && plans.TryGetValue(player, out var plan) && by is Player foe && foe != player) plan.Foe = foe;
    }

    private void Arrive(Companion companion)
    {
        var role = World.Get<Newcomers>().Make(companion.Name, companion.Job, companion.Gender, companion.Nation);
        (role.Id, role.Level, role.Map) = (FirstId + plans.Count, companion.Level, companion.Map);
        (role.X, role.Y) = companion.Way[0];
        (role.Life, role.AttackMode) = (int.MaxValue, AttackModes.Peace);
        World.Get<SkillBook>().FillWheel(role);
        var player = new Player(World, role);
        plans[player] = new Plan(companion);
        foreach (var look in companion.Wears) World.Get<Wardrobe>().Wear(player, look[0], look[1]);
        World.Get<Travel>().Enter(player);
    }

    private void Think()
    {
        World.After(Thought, Think);
        foreach (var (player, plan) in plans)
        {
            // Nobody sees what happens on an empty map.
            if (player.Place?.Players.Any(other => other.Client is not null) != true) continue;
            if (player.Dead) Rest(player, plan);
            else if (!Fight(player, plan)) Walk(player, plan);
        }
    }

    /// <summary>They take turns, so that the chat is never quite silent.</summary>
    private void Remark(int turn) => World.After(BetweenRemarks, () =>
    {
        if (plans.Count == 0) return;
        var (round, who) = Math.DivRem(turn, plans.Count);
        var (player, plan) = plans.ElementAt(who);
        if (plan.Companion.Remarks is [_, ..] remarks) World.Get<Chat>().ToWorld(player, Starter.Say(remarks[round % remarks.Length]));
        Remark(turn + 1);
    });

    private void Rest(Player player, Plan plan)
    {
        if (plan.Rises) return;
        plan.Rises = true;
        World.Get<DistressCalls>().Call(player);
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
        if (plan.Foe is { Dead: false } foe && foe.Place == player.Place && player.Distance(foe) <= Hunting) return foe;
        plan.Foe = null;
        var monsters = player.Place!.Around<Monster>(player.X, player.Y, Hunting).Where(monster => !monster.Dead);
        return plan.Leader is { } leader ? monsters.FirstOrDefault(monster => monster.Grudges.ContainsKey(leader))
            : plan.Companion.Hunts ? monsters.FirstOrDefault(monster => monster.Level <= player.Level && IsFree(monster, player)) : null;
    }

    /// <summary>They take no prey from a real player: his quests need it.</summary>
    private static bool IsFree(Monster monster, Player hunter) =>
        monster.Grudges.ContainsKey(hunter) || !monster.Place!.Around<Player>(monster.X, monster.Y, Hunting).Any(other => other.Client is not null);

    private void Walk(Player player, Plan plan)
    {
        if (plan.Leader is { } leader)
        {
            if (player.Distance(leader) > Following) Stride(player, leader.X, leader.Y);
            return;
        }
        if (World.Now < plan.StaysUntil) return;
        var (x, y) = plan.Companion.Way[plan.Next];
        if (player.Distance(x, y) > 0.2f)
        {
            Stride(player, x, y);
            return;
        }
        plan.Next = World.Chance.Next(plan.Companion.Way.Length);
        plan.StaysUntil = World.Now + World.Chance.Next(2000, 9000);
    }

    private void Stride(Player player, float x, float y)
    {
        var from = (player.X, player.Y);
        (player.X, player.Y) = player.Place!.Footing.Stride(player.X, player.Y, x, y, player.Speed * Thought / 1000);
        player.Direction = player.DirectionFrom(from);
        World.Get<Walking>().Show(player);
    }

    private sealed class Plan(Companion companion)
    {
        public Companion Companion { get; } = companion;

        public Player? Leader { get; set; }

        public Player? Foe { get; set; }

        public int Next { get; set; }

        public int Blow { get; set; }

        public long StaysUntil { get; set; }

        public bool Rises { get; set; }
    }
}
