namespace Lantern;

/// <summary>Which flying shoes somebody can wear: the client shows the price, the server takes it.</summary>
public static class ShoeRules
{
    /// <summary>The first that he has; without any the first that he could use.</summary>
    public static FlyingShoesDB? Choose(int level, int office, Func<int, bool> owns)
    {
        var usable = Usable(JsonDB.FlyingShoesDBDict.Values, level, office).ToList();
        return usable.Find(shoes => owns(shoes._nItemId)) ?? usable.Find(shoes => shoes._officerLimit == 0) ?? usable.FirstOrDefault();
    }

    /// <summary>Some are for later levels, or for officers: the lower the number of an office, the higher it is.</summary>
    public static IEnumerable<FlyingShoesDB> Usable(IEnumerable<FlyingShoesDB> all, int level, int office) =>
        from shoes in all
        where shoes._nItemId > 0 && level >= shoes._openLevel
        where shoes._officerLimit == 0 || (office >= 1 && office <= shoes._officerLimit)
        orderby shoes._orderOfuse
        select shoes;
}
