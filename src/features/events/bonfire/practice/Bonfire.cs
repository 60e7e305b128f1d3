using OnLineMeditation;

namespace Lantern.Practice;

/// <summary>
/// Whoever comes to the fire on the guild's land may open a jug. It is paid once, holds some cups, and waits for him when he breaks off.
/// </summary>
public sealed class Bonfire : Service
{
    internal const int Fire = 10541;

    private const int SitDown = 37001, OpensAt = 18;
    private const int Away = 0, Chooses = 1, Paused = 2, Drinks = 3;
    private const float X = 60, Y = 60, Warmth = 10;

    /// <summary>What each was told last.</summary>
    private readonly Dictionary<Player, int> told = [];

    private readonly HashSet<Player> drinking = [];

    public override int Function => 37;

    protected internal override void Start()
    {
        World.Get<Openings>().Add(Function, OpensAt);
        World.Get<Journeys>().Admit(Maps.GuildLand, player => player.Needs(Function) && World.Get<Guilds>().With(player) is not null);
    }

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players.Where(player => player.Place?.Id == Maps.GuildLand || told.ContainsKey(player)).ToArray())
        {
            if (StateOf(player) != told.GetValueOrDefault(player)) Tell(player);
        }
    }

    protected internal override void Left(Player player)
    {
        told.Remove(player);
        drinking.Remove(player);
    }

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        person.Spawn.Kind == Fire ? [Choices.Task(SitDown, Starter.Say("BONFIRE_SIT"), Choices.Doing)] : [];

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (person.Spawn.Kind == Fire && choice == SitDown) Tell(player);
    }

    internal void Drink(Player player, int wine)
    {
        if (!player.Needs(Function)) return;
        if (!IsNear(player))
        {
            player.Refuse("BONFIRE_ELSEWHERE");
            return;
        }
        var jug = player.Keep<Jug>();
        if (jug.Left == 0)
        {
            if (WineOf(wine) is not [_, var cups, ..] || !player.Pay(new Pile(wine, 1))) return;
            (jug.Wine, jug.Left) = (wine, cups);
            player.Did(Deed.Played, Function);
        }
        else if (jug.Wine != wine)
        {
            player.Refuse("BONFIRE_JUG");
            return;
        }
        drinking.Add(player);
        Tell(player);
    }

    internal void Pause(Player player)
    {
        if (drinking.Remove(player)) Tell(player);
    }

    [Answer("onLineMeditation", 201)]
    private void Empty(Player player)
    {
        var jug = player.Keep<Jug>();
        if (!drinking.Contains(player) || !IsNear(player) || jug.Left == 0 || WineOf(jug.Wine) is not [_, _, var seconds]) return;
        player.Reward(Starter.ScaleAt(player.Level).Lesson(seconds));
        if (--jug.Left > 0) return;
        drinking.Remove(player);
        Tell(player);
    }

    /// <summary>The wine, its cups, and for how many seconds of play each of them stands.</summary>
    private static int[]? WineOf(int wine) =>
        Parse.Groups(JsonDB.Get_MeditationPublicCfgDB(1)!._baseExp).FirstOrDefault(entry => entry[0] == wine);

    internal static bool IsNear(Player player) => player is { Dead: false, Place.Id: Maps.GuildLand } && player.Distance(X, Y) <= Warmth;

    /// <summary>Nobody is asked what he would like to drink in the middle of a fight.</summary>
    private int StateOf(Player player)
    {
        if (!IsNear(player) || !player.HasOpen(Function) || player.Fights) return Away;
        if (drinking.Contains(player)) return Drinks;
        return player.Keep<Jug>().Left > 0 ? Paused : Chooses;
    }

    private void Tell(Player player)
    {
        var state = StateOf(player);
        if (state == Away) told.Remove(player);
        else told[player] = state;
        if (state != Drinks) drinking.Remove(player);
        var jug = player.Keep<Jug>();
        player.Tell(new S_C_StatusBar { nState = state, nCurWine = jug.Wine, nRemainTimes = jug.Left });
    }

    public sealed class Jug
    {
        public int Wine { get; set; }

        public int Left { get; set; }
    }
}
