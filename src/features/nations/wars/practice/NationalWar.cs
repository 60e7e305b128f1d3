namespace Lantern.Practice;

/// <summary>
/// A war that one nation declares on another: an officer's decision, paid by the treasury. It begins after the notice of its event,
/// and their allies fight on their sides.
/// </summary>
public abstract class NationalWar : Service
{
    private const int PerDay = 3, Kept = 20, Fighters = 5;

    /// <summary>The company fights as somebody of this share of the players' level: one of them can beat several.</summary>
    private const int Strength = 60;

    /// <summary>Milliseconds until the main screen stands.</summary>
    private const int FirstNews = 5000;

    /// <summary>Its line in <c>events.csv</c>.</summary>
    protected internal abstract string Event { get; }

    /// <summary>The function of its page; whoever has that may take part.</summary>
    protected internal abstract int Page { get; }

    /// <summary>None while nobody fights.</summary>
    public WarBattle? Battle { get; private set; }

    public WarPage Book => World.Keep<WarBook>().Of(Event);

    /// <summary>Who has its page open, as far as one knows.</summary>
    protected HashSet<Player> Readers { get; } = [];

    protected Offices Offices => World.Get<Offices>();

    protected TimedEvents Timetable => World.Get<TimedEvents>();

    private static country_miscDB Terms => JsonDB.Get_country_miscDB(1)!;

    /// <summary>When one begins that is declared now.</summary>
    private int TimeOfNext => World.Seconds + (int)Timetable[Event].Notice.TotalSeconds;

    /// <summary>How often it can still be declared war on today.</summary>
    public int Remaining(int nation) => Math.Max(0, PerDay - Book.Received.GetValueOrDefault(nation));

    /// <summary><see cref="WarBattle.Attackers"/>, <see cref="WarBattle.Defenders"/>, or 0 for whoever has no part in the war.</summary>
    public int SideOf(int nation)
    {
        if (Book.Next is not { } war) return 0;
        var own = SideIn(war, nation);
        return own > 0 ? own : SideIn(war, Offices.AllyOf(nation));
    }

    /// <summary>One that a restart has broken off is fought anew: the treasury has paid for it.</summary>
    protected internal override void CompanyArrived()
    {
        if (Book.Next is { } war && Timetable.Declare(Event)) Book.Next = war with { Time = TimeOfNext };
    }

    protected internal override void DayTurned(int days) => Book.Received.Clear();

    /// <summary>Whoever comes into the world meanwhile is called like the others, also when his line was cut in the battle.</summary>
    protected internal override void Greet(Player player)
    {
        if (Battle is not { IsOver: false } battle || !Concerns(player)) return;
        World.After(FirstNews, () =>
        {
            if (!battle.IsOver) Announce(player, battle.Declared);
        });
    }

    protected internal override void Left(Player player) => Readers.Remove(player);

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        Book.Next = Book.Next is { } declared ? declared with { Time = World.Seconds } : Anybody();
        var lowest = World.Get<Openings>().LevelOf(Page) ?? 1;
        var players = World.Players.Where(player => !player.IsCompany && player.HasOpen(Page));
        var level = players.Select(player => player.Level).DefaultIfEmpty(lowest).Max();
        Battle = new WarBattle(this, Book.Next, Map, Page, level);
        World.Get<Instances>().Open(Battle);
        foreach (var nation in new[] { Book.Next.Attacker, Book.Next.Defender }) Battle.Call(FightersOf(nation), level * Strength / 100);
        foreach (var player in World.Players.Where(Concerns).ToArray()) Announce(player, Book.Next);
        World.Get<WarNews>().Tell();
    }

    protected internal override void Arrived(Player player)
    {
        if (Battle is { } battle && player.Place == battle.Place) battle.ShowTargets(player);
    }

    /// <summary>The clock is over: whoever still fights stops.</summary>
    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        if (Battle is { IsOver: false } battle) battle.TimeIsUp();
        ShowReaders();
    }

    /// <summary>Fills its page.</summary>
    protected abstract void Show(Player player);

    /// <summary>Its map.</summary>
    protected abstract string Map { get; }

    /// <summary>Who stands where, and after whom he can be attacked.</summary>
    protected internal abstract IEnumerable<Guard> Post(WarBattle battle, int level);

    /// <summary>Someone has fallen.</summary>
    protected internal virtual void Lost(WarBattle battle, Guard guard)
    {
    }

    protected internal abstract int WinnerByTime(WarBattle battle);

    /// <summary>What its people see at the left.</summary>
    protected internal abstract ProtoRecord? Panel(WarBattle battle, Player player);

    /// <summary>A client hears that it can go there.</summary>
    protected abstract void Announce(Player player, Declaration war);

    /// <summary>How it has ended, for one who is there.</summary>
    protected internal abstract void TellEnd(WarBattle battle, Player player);

    /// <summary>Pays somebody who fought, here or away.</summary>
    protected abstract void Pay(Player player, bool won, bool drawn);

    protected internal void Finish(WarBattle battle)
    {
        if (Battle != battle) return;
        var (war, winner) = (battle.Declared, battle.WinningNation);
        Book.Past.Insert(0, new(war.Attacker, war.Defender, winner, war.Time, battle.Elapsed));
        Book.Past.RemoveRange(Math.Min(Kept, Book.Past.Count), Math.Max(0, Book.Past.Count - Kept));
        if (winner > 0)
        {
            Offices.Of(winner).WarsWon++;
            Offices.Of(winner == war.Attacker ? war.Defender : war.Attacker).WarsLost++;
        }
        foreach (var (role, side) in battle.Fought)
        {
            if (World.Reach(role.Id) is not { IsCompany: false } player) continue;
            World.Get<NationHonours>().Fought(player, battle.Kills.GetValueOrDefault(role));
            Pay(player, side == battle.Winner, battle.Winner == 0);
        }
        var (one, other) = (Nations.NameOf(war.Attacker), Nations.NameOf(war.Defender));
        if (winner == war.Defender) (one, other) = (other, one);
        World.Tell(Herald.Note(Starter.Say(winner > 0 ? "NATION_WAR_WON" : "NATION_WAR_DRAWN", one, other)));
        (Battle, Book.Next) = (null, null);
        World.Get<WarNews>().Over(Event);
        Timetable.End(Event);
    }

    /// <summary>Lets his nation declare one; else he is told why not, and nothing is paid.</summary>
    protected bool Declare(Player player, int nation)
    {
        var own = player.Role.Nation;
        if (!player.Needs(Page) || !Offices.May(player, rights => rights._declareWar_ctl == 1)) return false;
        if (nation == own || JsonDB.Get_country_baseDB(nation) is not { _country_show: 1 }) return player.Refuse("WAR_NOBODY");
        if (nation == Offices.AllyOf(own)) return player.Refuse("WAR_ON_ALLY");
        if (Book.Next is not null || Timetable[Event].Runs) return player.Refuse("WAR_RUNS");
        if (Remaining(nation) < 1) return player.Refuse("WAR_DAY_IS_OVER", Nations.NameOf(nation));
        if (!Offices.Spend(own, Terms._declareWar_cost)) return player.Refuse("WAR_NO_FUNDS", Offices.FundsOf(own));
        Book.Next = new(++Book.Count, own, nation, TimeOfNext);
        Book.Received[nation] = Book.Received.GetValueOrDefault(nation) + 1;
        Timetable.Declare(Event);
        var minutes = (int)Timetable[Event].Notice.TotalMinutes;
        World.Tell(Herald.Note(Starter.Say("WAR_IS_DECLARED", Nations.NameOf(own), Nations.NameOf(nation), minutes)));
        World.Get<WarNews>().Tell();
        ShowReaders();
        return true;
    }

    /// <summary>To the battle, in his side's camp. One who is there already stays where he is.</summary>
    protected bool GoThere(Player player) =>
        MayGoThere(player) && (World.Get<Instances>().Of(player) == Battle || World.Get<Instances>().Join(player, Battle!));

    /// <summary>Whether a way there is open to him; else he is told why not.</summary>
    protected bool MayGoThere(Player player)
    {
        if (Battle is not { IsOver: false }) return player.Refuse("WAR_NOT_RUNNING");
        if (!player.Needs(Page)) return false;
        if (SideOf(player.Role.Nation) == 0) return player.Refuse("WAR_NOT_YOURS");
        var other = World.Get<Instances>().Of(player);
        return other == Battle || other is not { IsOver: false } || player.Refuse("INSTANCE_INSIDE");
    }

    private static int SideIn(Declaration war, int nation) =>
        nation == war.Attacker ? WarBattle.Attackers : nation == war.Defender ? WarBattle.Defenders : 0;

    /// <summary>Grown people of the company. A king stays at home.</summary>
    private IEnumerable<Player> FightersOf(int nation) => Starter.Company
        .Where(part => part.Nation == nation && part is { IsGrown: true, Office: not Offices.King })
        .Select(part => World.Reach(part.Id))
        .OfType<Player>()
        .Where(World.Get<Company>().IsFree)
        .Take(Fighters);

    private bool Concerns(Player player) => player.Client is not null && player.HasOpen(Page) && SideOf(player.Role.Nation) > 0;

    private void ShowReaders()
    {
        foreach (var reader in Readers.ToArray()) Show(reader);
    }

    /// <summary>Begun by command, without a declaration: by the nation of whoever is here.</summary>
    private Declaration Anybody()
    {
        var nations = Offices.All.Select(nation => nation.Id).ToList();
        var by = World.Players.Find(player => !player.IsCompany && nations.Contains(player.Role.Nation))?.Role.Nation ?? nations[0];
        return new(++Book.Count, by, nations.First(nation => nation != by && nation != Offices.AllyOf(by)), World.Seconds);
    }
}
