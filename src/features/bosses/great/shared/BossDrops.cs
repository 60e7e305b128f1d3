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

    public static IEnumerable<CommonAwardInfo> Awards(string? text) =>
        CellPair.AllOf(text).Select(award => new CommonAwardInfo { typeId = award.Id, num = award.Amount });
}
