namespace Lantern;

/// <summary>What the rows of the heroes say about growing, for their panels and for the server.</summary>
internal static class HeroRules
{
    public const int Recruiting = 1, Visiting = 2;

    private const int KeysOfAHero = 1000;

    public static HeroUpLevelDB? Level(int hero, int level) => JsonDB.Get_HeroUpLevelDB(hero * KeysOfAHero + level);

    public static HeroUpStarDB? Star(int hero, int star) => JsonDB.Get_HeroUpStarDB(hero * KeysOfAHero + star);

    public static HeroCfgDB? ByCard(int item) => JsonDB.HeroCfgDBDict.Values.FirstOrDefault(row => row._actConsumeCard._key == item);

    /// <summary>What a draw costs: one hero, or several at once.</summary>
    public static (int Item, int Count)? Price(int kind, bool several)
    {
        var parts = JsonDB.Get_HeroRecruitRuleDB(kind)?._consume.ElementAtOrDefault(several ? 1 : 0)?.Split(';');
        return parts is [_, var item, var count, ..] && int.TryParse(item, out var id) && int.TryParse(count, out var amount)
            ? (id, amount) : null;
    }

    /// <summary>What he is worth to each nation: what he brings, and what each of his stars has added.</summary>
    public static Dictionary<int, int> Influence(HeroCfgDB row, int stars)
    {
        var influence = new Dictionary<int, int>();
        foreach (var pair in row._addHeroInfluence) influence[pair._key] = pair._value;
        foreach (var star in JsonDB.HeroUpStarDBDict.Values.Where(star => star._id == row._heroId && star._star < stars))
        {
            foreach (var pair in star._addHeroInfluence) influence[pair._key] = influence.GetValueOrDefault(pair._key) + pair._value;
        }
        return influence;
    }

    /// <summary>His level and his stars together.</summary>
    public static Dictionary<int, long> Values(int hero, int level, int stars)
    {
        var values = new Dictionary<int, long>();
        foreach (var pair in (Level(hero, level)?._attr ?? []).Concat(Star(hero, stars)?._attr ?? []))
        {
            values[pair._key] = values.GetValueOrDefault(pair._key) + pair._value;
        }
        return values;
    }

    // What the player could do now. Each is given how many of a thing he has.

    public static bool CanRaise(int hero, int level, int experience, Func<int, int> held) =>
        Level(hero, level) is { } row && Level(hero, level + 1) is not null && held(row._consume._key) is var food
        && food + experience >= row._needExp && food >= row._consume._value;

    /// <summary>Each level lets him have so many stars.</summary>
    public static bool CanAddStar(int hero, int star, int level, Func<int, int> held) =>
        Star(hero, star) is { } row && Star(hero, star + 1) is not null && held(row._needSoulStoneNum._key) >= row._needSoulStoneNum._value
        && (Level(hero, level) is not { } limit || star < limit._upStarLimit);
}
