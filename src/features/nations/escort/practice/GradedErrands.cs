namespace Lantern.Practice;

/// <summary>
/// Somebody of another nation has something to take home, in one of six grades. It can be drawn again, and never gets worse; the better
/// it is, the more it brings.
/// </summary>
public abstract class GradedErrands : QuestFamily
{
    private const int Highest = 6;

    /// <summary>How many of a hundred draws bring each grade.</summary>
    private static readonly int[] Chances = [34, 27, 19, 12, 6, 2];

    protected internal override int PerDay => 2;

    /// <summary>The option that lets the client draw.</summary>
    protected abstract Npc.Button Draws { get; }

    protected override Quest Begin(Player player, int id) => new() { State = Offered };

    protected override bool Suits(Player player, int id) => id % 100 == Math.Max(1, player.Role.Nation);

    /// <summary>Whoever has moved to another nation brings it home there.</summary>
    protected internal override void Greet(Player player)
    {
        foreach (var (id, quest) in Mine(player).Where(errand => !Suits(player, errand.Key)))
        {
            Drop(player, id);
            if (Draw(player) is { } own) player.Role.Quests[own] = quest;
        }
        base.Greet(player);
    }

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (IsAbroad(player, person) && Mine(player).Length > 0) return [Draws];
        return base.Offer(player, person).Where(option => option.strEvent == Choices.Done);
    }

    /// <summary>What was not drawn yet cannot be handed in.</summary>
    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (player.Role.Quests.GetValueOrDefault(choice)?.State == Finished) base.Chose(player, person, choice);
    }

    protected override bool Pay(Player player, int id, Quest quest) =>
        World.Get<Bags>().Give(player, [.. Previews.For(player, Step(id, Finished)!.Preview + quest.Mark - 1)]);

    /// <summary>The first draw makes the errand one that can be ended.</summary>
    /// <param name="pays">What the draw costs; asked for only when it can take place.</param>
    protected void DrawGrade(Player player, Func<bool> pays, bool best = false)
    {
        if (Mine(player) is not [var (id, quest), ..]) return;
        var near = player.Place?.Around<Person>(player.X, player.Y, Rules.TalkReach) ?? [];
        if (!near.Any(person => IsAbroad(player, person))) player.Refuse("SPY_FAR");
        // Whoever gave it up finds it as it was: nobody draws anew for nothing.
        else if (quest is { State: Offered, Mark: > 0 }) Show();
        else if (quest.Mark < Highest && pays())
        {
            quest.Mark = best ? Highest : Math.Max(quest.Mark, Roll());
            Show();
        }

        void Show()
        {
            quest.State = Finished;
            Tell(player, id, quest, waits: true);
        }
    }

    protected bool HasDrawn(Player player) => Mine(player) is [{ Value.State: Finished }, ..];

    /// <summary>The panel was opened and wants to know how things stand.</summary>
    protected void TellAgain(Player player)
    {
        foreach (var (id, quest) in Mine(player)) Tell(player, id, quest, waits: true);
    }

    /// <summary>Of the kind that gives such errands, in any nation but his own.</summary>
    private bool IsAbroad(Player player, Person person)
    {
        var kind = person.Spawn.Kind;
        if (JsonDB.Get_npcgenDB(kind)?._t_countryId == Math.Max(1, player.Role.Nation)) return false;
        return Ids.Any(id => Step(id, Offered)!.Target == kind);
    }

    private int Roll()
    {
        var (roll, grade) = (World.Chance.Next(100), 0);
        while (roll >= Chances[grade]) roll -= Chances[grade++];
        return grade + 1;
    }
}
