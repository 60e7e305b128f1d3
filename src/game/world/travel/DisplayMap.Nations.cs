namespace Lantern;

/// <summary>Several nations have the same places and people; which of them does the player mean?</summary>
public static partial class DisplayMap
{
    private const string BorderGuards = "COUNTRY_BORDER_TRANSFER_NPC";

    /// <summary>
    /// Turns the target to the right nation's. Whoever has to cross a border first goes to who takes people across; false when nobody
    /// does.
    /// </summary>
    private static bool ChooseNation(FindCountryType kind, mapinfoDB? here, mapinfoDB wanted, RoadData road, bool goesOn)
    {
        var (own, standing) = (Me!.mNation, here?._county ?? 0);
        switch (kind)
        {
            case FindCountryType.None:
                lastEnermyCountryLoadData.Reset();
                TurnTo(standing, road);
                return true;
            case FindCountryType.SameCountry:
                if (wanted._county != own && !goesOn)
                {
                    lastEnermyCountryLoadData.Reset();
                    TurnTo(own, road);
                    (road.targetMapId, road.targetId) = (mLastFindMap, mLastFindTargetName);
                }
                if (standing != own) return CrossBorder(road, goesOn);
                mLastFindTargetID = mLastFindTargetName.QXToUInt();
                return true;
            case FindCountryType.EnermyCountry when UtilGameHelper.IsEnermyCountryInMap(Global.GetMapID()):
                lastEnermyCountryLoadData.Reset();
                TurnTo(standing, road);
                return true;
            case FindCountryType.EnermyCountry: return CrossBorder(road, goesOn);
            case FindCountryType.TargetCountry when standing == wanted._county: return true;
            case FindCountryType.TargetCountry:
                if (wanted._enterNeedFly != 1 || GotoNearConnect(mLastFindMap)) return CrossBorder(road, goesOn);
                CheckOpenUI(mLastFindMap, road.targetId, road.taregtPos.X, road.taregtPos.Y);
                return false;
            default: return true;
        }
    }

    /// <summary>Who takes people across the border of the nation that the player stands in.</summary>
    public static bool ParseBorderNPC()
    {
        var standing = Global.MapRow?._county ?? 0;
        foreach (var id in StringHelper.SplitString(Global.GetGlobalConfig(BorderGuards), ';'))
        {
            if (JsonDB.Get_npcgenDB(id.QXToInt()) is not { } person || person._t_countryId != standing) continue;
            if (!IsOpen(person._t_map)) return false;
            (mLastFindMap, mLastFindTargetName) = (person._t_map, id);
            (mLastFindMapX, mLastFindMapY) = (person._t_pos._key, person._t_pos._value);
            return true;
        }
        return false;
    }

    private static bool CrossBorder(RoadData road, bool goesOn)
    {
        // Where nobody guards the borders, the usual ways out lead across them.
        if (Global.GetGlobalConfig(BorderGuards).Length == 0) return true;
        if (!goesOn || lastEnermyCountryLoadData.targetMapId.Length == 0) lastEnermyCountryLoadData = road;
        if (ParseBorderNPC()) return true;
        FindNoWay();
        return false;
    }

    /// <summary>The same place, and the same person, of that nation; what has no double stays.</summary>
    private static void TurnTo(int nation, RoadData road)
    {
        if (Double(JsonDB.CountryMapDBDict.Values.Select(row => row._sameNameDiffCountry), road.targetMapId,
                map => JsonDB.Get_mapinfoDB(map)?._county == nation) is not { } place) return;
        mLastFindMap = place;
        mLastFindTargetName = Double(JsonDB.CountryNPCDBDict.Values.Select(row => row._sameNameDiffCountry), road.targetId,
            person => JsonDB.Get_npcgenDB(person.QXToInt())?._t_countryId == nation) ?? mLastFindTargetName;
    }

    private static string? Double(IEnumerable<string> lists, string one, Predicate<string> fits) =>
        lists.Select(list => list.Split(';')).FirstOrDefault(list => list.Contains(one)) is { } doubles ? Array.Find(doubles, fits) : null;
}
