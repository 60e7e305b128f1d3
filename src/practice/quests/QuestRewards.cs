namespace Lantern.Practice;

/// <summary>Reads and pays what quest rows promise.</summary>
public sealed class QuestRewards : Service
{
    /// <summary>Pays things, experience and money; false when the bag has no room for them.</summary>
    public bool Pay(Player player, string award, string dynamic) => Pay(player, dynamic, [.. Things(award, player.Role.Job)]);

    public bool Pay(Player player, QuestStep step) =>
        Pay(player, step.Pay, [.. Things(step.Things, player.Role.Job), .. Previews.For(player, step.Preview)]);

    private bool Pay(Player player, string dynamic, Pile[] gifts)
    {
        if (!World.Get<Bags>().Give(player, gifts)) return false;
        var (experience, gold) = ByLevel(dynamic, player.Level);
        World.Get<Bags>().Give(player, new Pile(Purse.Gold, gold), new Pile(Purse.Experience, experience));
        foreach (var gift in gifts) World.Get<Gear>().WearIfBetter(player, gift.Item);
        return true;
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
