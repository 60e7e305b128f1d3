using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>Bandits come over the wall of the guild's land when a member asks the steward to leave the gate open.</summary>
public sealed class BanditRaid : Service
{
    private const string Event = "bandits";
    private const int OpensAt = 21, Invite = 28001;

    /// <summary>Milliseconds between two waves.</summary>
    private const int Breath = 4000;

    /// <summary>For each bandit: seconds of usual play, and contribution.</summary>
    private const int SecondsForEach = 20, ThanksForEach = 2;

    /// <summary>So many raids a day pay the guild's thanks.</summary>
    private const int PaidPerDay = 2;

    private static readonly Pile[] Thanks =
        [new(Guilds.Contribution, 60), new(Guilds.Funds, 500), new(2058, 1) { Bound = true }, new(5002, 2) { Bound = true }];

    private readonly List<Monster> bandits = [];
    private readonly Dictionary<Role, Defender> defenders = [];
    private readonly List<Player> mates = [];
    private Queue<Wave> waves = [];
    private long beganAt;

    public override int Function => 28;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    protected internal override void Start() => World.Get<Openings>().Add(Function, OpensAt);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (person.Spawn.Kind != GuildActivities.Steward || Timetable[Event].Runs) yield break;
        yield return Choices.Task(Invite, Starter.Say("BANDITS_INVITE"), Choices.Doing);
    }

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (choice != Invite || person.Spawn.Kind != GuildActivities.Steward) return;
        if (World.Get<Guilds>().With(player) is not { } guild || !Timetable.Begin(Event)) return;
        Talks.Say(player, person, Starter.Say("BANDITS_COME"));
        foreach (var member in World.Get<Guilds>().Here(guild)) member.Tell(Herald.Note(Starter.Say("BANDITS_CALL", player.Name)));
        var company = World.Get<Company>();
        foreach (var mate in World.Get<GuildActivities>().Gather(guild))
        {
            mates.Add(company.Call(mate, player.Place!, player.X + mates.Count, player.Y - 2));
            company.Follow(mate, player);
        }
    }

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        var level = World.Get<GuildActivities>().HighestOf(Function, OpensAt);
        waves = new(World.Get<Instances>().Waves(Event, level));
        beganAt = World.Now;
        defenders.Clear();
        World.After(Breath, NextWave);
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        var won = waves.Count == 0 && bandits.TrueForAll(bandit => bandit.Dead);
        foreach (var bandit in bandits.Where(bandit => !bandit.Dead)) bandit.Place?.Remove(bandit);
        bandits.Clear();
        waves.Clear();
        var fought = defenders.Keys.Select(role => World.Reach(role.Id)).OfType<Player>().Where(player => !player.IsCompany).ToArray();
        foreach (var player in fought)
        {
            player.Did(Deed.Played, Function);
            var today = player.Today<RaidsRepelled>();
            if (!won || today.GetValueOrDefault(Function) >= PaidPerDay) continue;
            today[Function] = today.GetValueOrDefault(Function) + 1;
            player.Reward(Thanks);
            defenders[player.Role].Thanks += Thanks[0].Count;
        }
        // It covers the fight of whoever has gone into a dungeon since.
        foreach (var player in fought.Where(player => player.Place is { IsPrivate: false })) player.Tell(Ranking(player));
        foreach (var mate in mates) World.Get<Company>().Dismiss(mate);
        mates.Clear();
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Monster bandit || !bandits.Contains(bandit)) return;
        // Whoever strikes has fought for the land, also when others strike last.
        if (by.Master is { } player) defenders.TryAdd(player.Role, new Defender());
        if (!bandit.Dead) return;
        if (by.Master is { } victor) Thank(victor);
        if (!bandits.TrueForAll(one => one.Dead)) return;
        if (waves.Count > 0) World.After(Breath, NextWave);
        else World.After(Breath / 2, () => Timetable.End(Event));
    }

    private void Thank(Player player)
    {
        var defender = defenders[player.Role];
        var experience = Starter.ScaleAt(player.Level).Lesson(SecondsForEach);
        defender.Kills++;
        defender.Experience += experience.Count;
        defender.Thanks += ThanksForEach;
        player.Reward([experience, new(Guilds.Contribution, ThanksForEach)]);
    }

    private void NextWave()
    {
        if (!Timetable[Event].Runs || !waves.TryDequeue(out var wave)) return;
        var land = World.Find(Maps.GuildLand)!;
        bandits.Clear();
        foreach (var spawn in wave.Foes)
        {
            var bandit = new Monster(World, spawn, JsonDB.Get_mondefDB(spawn.Kind)!);
            bandits.Add(bandit);
            land.Add(bandit);
        }
    }

    /// <summary>Of those who fought for his guild.</summary>
    private S_C_GuildRobbersDisplay Ranking(Player player)
    {
        var guild = World.Get<Guilds>().Of(player);
        var own = defenders.Where(entry => entry.Key == player.Role || guild?.Members.ContainsKey(entry.Key.Id) == true).ToArray();
        return new S_C_GuildRobbersDisplay
        {
            nKillNum = own.Sum(entry => entry.Value.Kills), nCostTime = (int)((World.Now - beganAt) / 1000),
            list = [.. own.Select(entry => new GuildRobbersDisplayNode
            {
                sName = entry.Key.Name, nKillNum = entry.Value.Kills,
                nAddExp = entry.Value.Experience, nAddGuildDonate = entry.Value.Thanks,
            })],
        };
    }

    public sealed class RaidsRepelled : Daily;

    private sealed class Defender
    {
        public int Kills { get; set; }

        public long Experience { get; set; }

        public int Thanks { get; set; }
    }
}
