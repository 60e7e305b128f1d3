namespace Lantern;

/// <summary>What the current map allows and hides.</summary>
public static partial class Global
{
    private static readonly string[] CrossServerMaps = [Maps.FarSnows, Maps.Contending, Maps.ImmortalWar, "huanjtz", Maps.FarCourt];
    private static readonly string[] AnonymousMaps = [Maps.FlagWar, Maps.PeakFight];
    private static readonly string[] BossMaps = [.. Enumerable.Range(1, 6).Select(number => "supremeboss" + number)];

    private static InterMap? Map => mInterClient.OrNull()?.mMap;

    /// <summary>The table's row of the map that the player is on.</summary>
    public static mapinfoDB? MapRow => GetMapID() is { Length: > 0 } map ? JsonDB.Get_mapinfoDB(map) : null;

    /// <summary>Without the line that several copies of a map are told apart by.</summary>
    public static string GetMapID() => Map?.mMap_ID is not { } id ? "" : id.IndexOf('#') is >= 0 and var line ? id[..line] : id;

    public static bool NeedShowCrossServerFlag() => MapHasAny(CrossServerMaps);

    public static bool NoShowCoupleName() => MapHasAny(ListOf("MapNoShowCoupleName"));

    public static bool NeedHidePlayerHead() => MapHasAny(AnonymousMaps);

    public static bool NeedHideMonsterLevel() => MapHasAny(AnonymousMaps);

    public static bool NeedSetEnemyNameRedColorMaps() => MapHasAny(ListOf("RedColorNameMaps"));

    public static bool NeedShowRelive() => MapHasAny(BossMaps);

    public static bool NeedShowEnemyNameMap() => MapIs("monnameshow");

    public static bool NeedShowMonsterCountryIconMap() => MapIs("moncountryiconshow");

    public static bool NeedRotationMap() => GetMapID() is { Length: > 0 } map && SettingHas("NEED_TO_ROTATE_MAP", '|', map);

    /// <summary>In the royal city.</summary>
    public static bool IsInWangchengMap() => GetMapID() is "zc" or "zc1" or "zc2" or "zc3";

    public static bool IsShowSingleTaskTag() => GetMapID() == Maps.FarCourt;

    public static bool IsInCrossServer() => DisplayMap.mServerId == DisplayMap.mServerCrossId;

    /// <summary>Whether a chat message may tell where its sender is.</summary>
    public static bool CurrentMapChatTypeIsCanSendPos(int chatType) => MapRow?._canIsSendPos != "1";

    public static bool ZongHeCanIsShowPosMessage() => MapRow is not { } row || row._canIsSendPos == "0";

    /// <summary>The nation that a map belongs to; 0 for none.</summary>
    public static int GetMapCountry(string map_Id) =>
        JsonDB.worldmapDBDict.Values.FirstOrDefault(row => row._srcmapid == map_Id)?._in_country ?? 0;

    public static string GetCountryJydyMap(int county) =>
        JsonDB.worldmapDBDict.Values.FirstOrDefault(row => row._in_country == county && row._srcmapid.StartsWith("jydy"))?._srcmapid ?? "";

    /// <summary>A player who was looked at.</summary>
    public static InterGhost? GetMiniPlayer(uint targetID) => Map?.mMiniGhosts.GetValueOrDefault(targetID);

    private static string[] ListOf(string setting) => StringHelper.SplitString(GetGlobalConfig(setting), '|');

    private static bool MapHasAny(string[] fragments) => Array.Exists(fragments, GetMapID().Contains);

    private static bool MapIs(string flag) => MapRow is { } row && row._special.Split('|').Contains(flag);
}
