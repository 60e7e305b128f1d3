namespace Lantern;

internal static class BossDrops
{
    /// <summary>Entries between <c>;</c> with a mark for the rare ones and a count. Unknown things are left out.</summary>
    public static List<UtilItemParam> Read(string drops) =>
    [
        .. drops.Split(';').Select(drop => drop.Split('#')).Where(drop => JsonDB.Get_itemdefDB(drop[0].QXToInt()) is not null)
            .Select(drop => new UtilItemParam
            {
                mTypeID = drop[0].QXToInt(), BiaoQian = drop.ElementAtOrDefault(1) == "1", mZipNum = drop.ElementAtOrDefault(2).QXToInt(),
            }),
    ];

    /// <summary><c>item;count|item;count</c>; a part that is no number counts as 0.</summary>
    public static IEnumerable<CommonAwardInfo> Awards(string text) =>
        text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(';'))
        .Select(entry => new CommonAwardInfo { typeId = entry[0].QXToInt(), num = entry.ElementAtOrDefault(1).QXToInt() });
}
