namespace Lantern.Practice;

/// <summary>Reads and pays what quest rows promise.</summary>
public sealed class QuestRewards : Service
{
    /// <summary>Pays things, experience and money. What finds no room comes by letter.</summary>
    public void Reward(Player player, string award, string dynamic)
    {
        Pile[] gifts = [.. Things(award, player.Role.Job)];
        player.Reward(gifts);
        Complete(player, dynamic, gifts);
    }

    /// <summary>The same for a quest that can wait: false when the bag has no room for the things.</summary>
    public bool Pay(Player player, QuestStep step)
    {
        Pile[] gifts = [.. Things(step.Things, player.Role.Job), .. Previews.For(player, step.Preview)];
        if (!World.Get<Bags>().Give(player, gifts)) return false;
        Complete(player, step.Pay, gifts);
        return true;
    }

    private void Complete(Player player, string dynamic, Pile[] gifts)
    {
        var (experience, gold) = ByLevel(dynamic, player.Level);
        World.Get<Bags>().Give(player, new Pile(Money.Gold, gold), new Pile(Money.Experience, experience));
        foreach (var gift in gifts) World.Get<Gear>().WearIfBetter(player, gift.Item);
    }

    /// <summary>"item;count;school", where school 0 is everybody's.</summary>
    public static IEnumerable<Pile> Things(string award, int job) => Parse.Groups(award)
        .Where(entry => entry.Length >= 2 && entry[0] > 0 && (entry.ElementAtOrDefault(2) is var school && (school == 0 || school == job)))
        .Select(entry => new Pile(entry[0], entry[1]));

    /// <summary>"1;100#60;50": from level 1 to 100 it is 60 experience and 50 gold.</summary>
    public static (int Experience, int Gold) ByLevel(string text, int level)
    {
        foreach (var entry in text.Split('|'))
        {
            var halves = entry.Split('#');
            if (halves.Length < 2 || Parse.Numbers(halves[0]) is not [var low, var high, ..] || level < low || level > high) continue;
            var pay = Parse.Numbers(halves[1]);
            return (pay.ElementAtOrDefault(0), pay.ElementAtOrDefault(1));
        }
        return (0, 0);
    }
}
