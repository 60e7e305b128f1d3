namespace Lantern;

/// <summary>Reads what the rows of quests promise.</summary>
public static class TaskUtil
{
    /// <summary>"thing;count;school"; without a school it is for everybody.</summary>
    public static bool IsMyJobReward(string reward) =>
        IsMyJobReward(reward.Split(';', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(2).QXToInt());

    public static bool IsMyJobReward(int job) => job == 0 || job == Global.mInterClient.OrNull()?.mMainCharacter.mJob;

    /// <param name="content">"lowest;highest#..."</param>
    public static bool IsMatchLevel(string content, int level) =>
        content.Split('#')[0].Split(';') is [var lowest, var highest, ..] && lowest.QXToInt() <= level && level <= highest.QXToInt();

    /// <summary>
    /// "1;100#60;50": from level 1 to 100 it is 60 experience and 50 gold. Without a fitting entry both stay as they are.
    /// </summary>
    public static void GetRynamicReward(string? content, ref int exp, ref int gold)
    {
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        var entry = content?.Split('|').FirstOrDefault(entry => entry.Contains('#') && IsMatchLevel(entry, level));
        if (entry?.Split('#')[1].Split(';') is [var experience, var money, ..]) (exp, gold) = (experience.QXToInt(), money.QXToInt());
    }

    /// <summary>What a panel shows: the things that are for the player, then experience and gold.</summary>
    public static IEnumerable<(int Item, int Count)> Rewards(string award, string? dynamicAward)
    {
        foreach (var entry in award.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(';') is [var thing, var count, ..] && IsMyJobReward(entry)) yield return (thing.QXToInt(), count.QXToInt());
        }
        var (exp, gold) = (0, 0);
        GetRynamicReward(dynamicAward, ref exp, ref gold);
        if (exp != 0) yield return (Money.Experience, exp);
        if (gold != 0) yield return (Money.Gold, gold);
    }
}
