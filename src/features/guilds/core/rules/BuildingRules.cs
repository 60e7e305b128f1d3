namespace Lantern;

/// <summary>The buildings of a guild by their types, and what their rows say of each level.</summary>
internal static class BuildingRules
{
    public const int Hall = 1, Vault = 2, WingRoom = 3, MartialClub = 5, WineShop = 6;

    /// <summary>
    /// What the next level takes of the guild's funds and of the officer's gold, and the painting of this one. None for a level without
    /// a row.
    /// </summary>
    public static (int Funds, int Gold, string Painting)? At(int type, int level) => type switch
    {
        Hall when JsonDB.Get_Guild_levelDB(level) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        Vault when JsonDB.Get_GuildVaultDB(level) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        WingRoom when JsonDB.Get_GuildWingRoomDB(level) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        MartialClub when JsonDB.Get_GuildMartialClubDB(level) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        WineShop when JsonDB.Get_GuildWineShopDB(level) is { } row => (row._upgrade_money, row._need_copper_money, row._icon),
        _ => null,
    };

    /// <summary>No building rises above the last level of the hall.</summary>
    public static bool IsHighest(int level) => level >= JsonDB.Guild_levelDBDict.Count;
}
