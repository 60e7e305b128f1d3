namespace Lantern;

/// <summary>Which of the flying shoes a character can wear.</summary>
public static class FlyingShoesChoice
{
    /// <summary>The first that he has; without any the first that he could use.</summary>
    public static FlyingShoesDB? Choose()
    {
        if (Global.mInterClient is not { Destroyed: false, mMainCharacter: var me }) return null;
        var usable = Usable(JsonDB.FlyingShoesDBDict.Values, me.mLevel, me.officeId).ToList();
        return usable.Find(shoes => InterItemDef.GetItemNumInBag(shoes._nItemId) > 0)
            ?? usable.Find(shoes => shoes._officerLimit == 0)
            ?? usable.FirstOrDefault();
    }

    /// <summary>What a flight costs without a pair, and the name of that money; none when the row names no price.</summary>
    public static (string Count, string Money)? Fare(FlyingShoesDB shoes)
    {
        if (shoes._cost.Split(';') is not [var kind, var count, ..]) return null;
        return JsonDB.Get_itemdefDB(kind.QXToInt()) is { } money ? (count, money._name) : null;
    }

    /// <summary>Some are for later levels, or for officers: the lower the number of an office, the higher it is.</summary>
    public static IEnumerable<FlyingShoesDB> Usable(IEnumerable<FlyingShoesDB> all, int level, int office) =>
        from shoes in all
        where shoes._nItemId > 0 && level >= shoes._openLevel
        where shoes._officerLimit == 0 || (office >= 1 && office <= shoes._officerLimit)
        orderby shoes._orderOfuse
        select shoes;
}
