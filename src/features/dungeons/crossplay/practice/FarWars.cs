using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>The two wars of the shared server. Its usher, and the pages about them, let people in while one runs.</summary>
public sealed class FarWars : Service
{
    public const int Immortal = 1291, Contending = 1290;

    internal const string ImmortalEvent = "immortal", ContendEvent = "contend";

    private const int Usher = 10521, Mates = 2, Team = 3;

    /// <summary>From this level on the company comes along.</summary>
    private const int LowestLevel = 30;

    private Battle? immortal, contending;

    public override int Function => Immortal;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name == ImmortalEvent) immortal = null;
        if (timed.Name == ContendEvent) contending = null;
    }

    protected internal override void Ended(TimedEvent timed)
    {
        var war = timed.Name switch { ImmortalEvent => immortal, ContendEvent => contending, _ => null };
        if (war is { IsOver: false }) war.TimeIsUp();
    }

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (person.Spawn.Kind != Usher || !Crossing.IsAcross(player)) yield break;
        yield return Choices.Link(Immortal, Starter.Say("FAR_WAR_IMMORTAL"), "event:talk_immortal");
        yield return Choices.Link(Contending, Starter.Say("FAR_WAR_CONTEND"), "event:talk_contend");
    }

    protected internal override void Replied(Player player, Person person, string word)
    {
        if (person.Spawn.Kind != Usher) return;
        if (word == ImmortalEvent) EnterImmortal(player);
        else if (word == ContendEvent) EnterContending(player);
    }

    /// <summary>Whoever fells the last warden of the Contending is king of the shared server.</summary>
    protected internal override void Slew(Player player, Monster monster)
    {
        // It counts for his whole team, but only one can be king.
        if (player != monster.Slayer) return;
        if (World.Get<Instances>().Of(player) is Contending siege && siege.IsLast(monster)) World.Get<FarKing>().Enthrone(player.Role);
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (immortal is not ImmortalWar war || who.Place != war.Place) return;
        if (who is Player hurt && by.Master is { } striker) war.Struck(hurt, striker);
    }

    /// <summary>With words it is the king's announcement, without any the ranking of the war.</summary>
    [Answer("crossfightwar", 200)]
    private void Rank(Player player, C2S_Edit_Notice ask)
    {
        if (ask.strNotice is { Length: > 0 }) World.Get<FarKing>().Announce(player, ask.strNotice);
        else if (World.Get<Instances>().Of(player) is ImmortalWar war) player.Tell(war.Ranking(player));
    }

    [Answer("crossfightwar", 300)]
    private void Score(Player player)
    {
        if (World.Get<Instances>().Of(player) is ImmortalWar war) war.TellScore(player);
    }

    [Answer("crossfightwar", 400)]
    private void EnterImmortal(Player player)
    {
        if (!IsOn(player, ImmortalEvent, Immortal)) return;
        Enter(player, ref immortal, () => new ImmortalWar(), Mates + 2 * Team);
    }

    private void EnterContending(Player player)
    {
        if (!IsOn(player, ContendEvent, Contending)) return;
        var waves = World.Get<Instances>().Waves(ContendEvent, player.Level);
        Enter(player, ref contending, Begin, Mates);

        Contending Begin() => new(waves) { OnWin = _ => Timetable.End(ContendEvent) };
    }

    /// <summary>The first one begins it, and so many of the company come along.</summary>
    private void Enter(Player player, ref Battle? war, Func<Battle> begin, int company)
    {
        var instances = World.Get<Instances>();
        if (war is { } running)
        {
            instances.Join(player, running);
            return;
        }
        var begun = begin();
        if (!instances.Enter(player, begun)) return;
        war = begun;
        begun.Call(Free(company), player.Level);
    }

    private Player[] Free(int count) =>
    [
        .. Starter.Company.Where(part => part.Level >= LowestLevel).Select(part => World.Reach(part.Id)!)
            .Where(World.Get<Company>().IsFree).OrderBy(_ => World.Chance.Next()).Take(count),
    ];

    private bool IsOn(Player player, string name, int function)
    {
        if (!player.Needs(function) || !World.Get<Crossing>().NeedsToBeAcross(player)) return false;
        return Timetable[name].Runs || player.Refuse("FAR_WAR_LATER", $"{Timetable.NextStart(name):HH:mm}");
    }
}
