namespace Lantern;

public static partial class Global
{
    /// <summary>The stage of awakening that a total level has reached.</summary>
    public static int GetRebornLevel(long level)
    {
        var stage = 0;
        foreach (var row in JsonDB.awakenDBDict.Values)
        {
            if (row._needlv >= level) break;
            stage = row._level;
        }
        return stage;
    }

    /// <summary>The level inside a stage.</summary>
    public static int GetReduceLevel(int rebornLevel, int totalLevel) =>
        totalLevel - (JsonDB.Get_awakenDB(rebornLevel)?._needlv ?? 0);

    /// <summary>Stage and level inside it, in digits or in words for the stage.</summary>
    public static string GetTotalLevelString(
        long totalLevel, bool needShowLevelStr, bool isCharacter = false, bool alwaysShowRebornLevel = false)
    {
        var stage = GetRebornLevel(totalLevel);
        if (JsonDB.Get_awakenDB(stage) is not { } row) return WithWord(totalLevel);
        var text = "";
        if (stage > 0 || alwaysShowRebornLevel)
        {
            text = (isCharacter && stage < NumberToCharacter.Length ? NumberToCharacter[stage] : stage.ToString()) + GetTip("I_C_10237");
        }
        return text + (stage < 1 ? WithWord(totalLevel - row._needlv) : totalLevel - row._needlv);

        string WithWord(long level) => needShowLevelStr ? WithUnit(level, "G_10437") : level.ToString();
    }

    /// <summary>A unit that is an ending follows the number; a word of its own stands before it: "Lv 5", "Tier 2".</summary>
    public static string WithUnit(object number, string unitKey) => Counted(number, GetTip(unitKey));

    /// <summary>The same with the unit's text.</summary>
    public static string Counted(object number, string unit) => unit.StartsWith(' ') ? $"{unit.Trim()} {number}" : number + unit;
}
