namespace Lantern.Practice;

// What features do with a character, in the words that read best in an answer.
public sealed partial class Player
{
    /// <summary>What a feature keeps of this character. It lasts from run to run under the name of its class.</summary>
    public T Keep<T>() where T : class, new() => Role.Kept.Get<T>();

    /// <summary>Its counts of today, or of this week for a class that is <see cref="Weekly"/>.</summary>
    public Dictionary<int, int> Today<T>() where T : Daily, new() => Role.Kept.Get<T>().On(World.Time);

    public bool HasOpen(int function) => Level >= World.Get<Openings>().LevelOf(function);

    /// <summary>The same, but he is told why not.</summary>
    public bool Needs(int function) =>
        World.Get<Openings>().LevelOf(function) is { } level ? NeedsLevel(level) : Refuse("WORLD_NOT_OPEN");

    public bool NeedsLevel(int level) => Level >= level || Refuse("WORLD_NEEDS_LEVEL", Awakening.NameOf(level));

    /// <summary>Whether a button may carry him off: a run that he is in would be lost, with what he paid for it.</summary>
    public bool MayBeCarriedOff() => Dead
        ? Refuse("TIP_USE_ITEM_REBORN_ALERT")
        : World.Get<Instances>().Of(this) is not { IsOver: false } || Refuse("INSTANCE_INSIDE");

    /// <summary>Shows a text of the tables. Always false, so that a check can end with it.</summary>
    public bool Refuse(string word, params object[] values)
    {
        Alert(Starter.Say(word, values));
        return false;
    }

    /// <summary>How much he has of a thing or money.</summary>
    public int Count(int item) => World.Get<Bags>().Count(this, item);

    /// <summary>Whether he could pay; says nothing.</summary>
    public bool Has(params IEnumerable<Pile> cost) => World.Get<Bags>().Missing(this, cost) is null;

    /// <summary>Takes all of it, or nothing and says what is missing.</summary>
    public bool Pay(params IEnumerable<Pile> cost) => World.Get<Costs>().Take(this, cost);

    public bool Pay(IEnumerable<Pile> cost, bool buyMissing) => World.Get<Costs>().Take(this, cost, buyMissing);

    /// <summary>
    /// Takes money that another player gets, or that may come back. It counts as spent nowhere, or it could be passed to and fro and earn
    /// rebates each time.
    /// </summary>
    public bool HandOver(Pile money)
    {
        // Whoever has too little hears where to get more.
        if (!Has(money)) return Pay(money);
        World.Get<Purse>().Give(this, money.Item, -money.Count);
        return true;
    }

    /// <summary>Gives things, money or experience. What finds no room comes by letter.</summary>
    public void Reward(params IEnumerable<Pile> gifts) => World.Get<Letters>().Reward(this, gifts);

    public void Did(Deed deed, int of = 0, long count = 1) => Deeds.Report(this, deed, of, count);

    /// <summary>Tells him and everybody near what he wears and what features show of him.</summary>
    public void ShowLooks()
    {
        if (Place is not { } place) return;
        foreach (var message in Present().Prepend(Looks.Tell(this))) place.Tell(message);
    }
}
