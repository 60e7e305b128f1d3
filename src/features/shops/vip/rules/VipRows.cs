namespace Lantern;

/// <summary>What a VIP level needs and brings; the rows of the levels are a hundred apart.</summary>
internal static class VipRows
{
    private const int Apart = 100;

    public static IEnumerable<int> Levels => JsonDB.vipuiDBDict.Keys.Select(key => key / Apart).Order();

    public static vipuiDB? Of(int level) => level is > 0 and < int.MaxValue / Apart ? JsonDB.Get_vipuiDB(level * Apart) : null;
}
