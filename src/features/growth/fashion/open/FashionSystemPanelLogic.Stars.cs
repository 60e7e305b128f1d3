using fashion;
using Lantern;

namespace LogicLibrary;

// Which star a look has, by the material that it alone uses.
public sealed partial class FashionSystemPanelLogic
{
    private const int NoStar = -1;
    private const int StarsOfTier = 5;
    private const int LastTier = 4;

    /// <summary>By item; -1 while the star is not known. Things that two looks use are not in it.</summary>
    public readonly Dictionary<int, int> fashionInfoStarsTable = [];

    /// <summary>By tiers of five.</summary>
    public readonly string[] starLevelSprNames = ["img_xing1", "img_xingzise", "img_xingchengse", "img_xinghongse"];

    public static int FashionGetAttrConfigId(int typeId, int starLvl) => typeId * Types + starLvl;

    /// <summary>How many stars of the present tier are lit.</summary>
    public static int GetStarShowNum(int starNum) =>
        starNum <= 0 ? 0 : Math.Min(starNum - Math.Min((starNum - 1) / StarsOfTier, LastTier) * StarsOfTier, StarsOfTier);

    public string GetStarIconLevelName(int starNum) =>
        starLevelSprNames[Math.Clamp((starNum - 1) / StarsOfTier, 0, starLevelSprNames.Length - 1)];

    /// <summary>All stars, told anew.</summary>
    public void ResFashionInfoStars(S_C_FashionInfo? record)
    {
        InitFashionInfoStars();
        RefreshFashionInfoStars(record);
    }

    public void RefreshFashionInfoStars(S_C_FashionInfo? record)
    {
        foreach (var look in record?.FashionList ?? [])
        {
            SetStar(JsonDB.Get_fashionsystemDB(look.nFashionID)?._material_id, look.nStar);
            SetStar(FirstStar(look.nFashionID)?._add_star_consume, look.nStar);
        }

        void SetStar(DBVector2? material, int star)
        {
            if (material is { } item && fashionInfoStarsTable.ContainsKey(item._key)) fashionInfoStarsTable[item._key] = star;
        }
    }

    public void InitFashionInfoStars()
    {
        fashionInfoStarsTable.Clear();
        var shared = new HashSet<int>();
        foreach (var (look, row) in JsonDB.fashionsystemDBDict)
        {
            var activating = row._material_id._key;
            if (!fashionInfoStarsTable.TryAdd(activating, NoStar))
            {
                shared.Add(activating);
                continue;
            }
            var raising = FirstStar(look)?._add_star_consume._key ?? activating;
            if (raising != activating && !fashionInfoStarsTable.TryAdd(raising, NoStar)) shared.Add(raising);
        }
        foreach (var item in shared) fashionInfoStarsTable.Remove(item);
    }

    private static fashionsystem_attri_csv_jsonDB? FirstStar(int look) =>
        JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionGetAttrConfigId(look, 0));
}
