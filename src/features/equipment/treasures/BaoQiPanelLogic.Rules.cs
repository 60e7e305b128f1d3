using System.Globalization;
using Lantern;

namespace LogicLibrary;

// What can be made, fed and given a star, and how it is written.
public sealed partial class BaoQiPanelLogic
{
    /// <summary>Stars come in three colours, nine of each.</summary>
    private const int StarsOfAColour = 9;

    private const float Hundredths = 100;

    private readonly string[] starLevelSprNames = ["img_xingyinying", "img_xingzise", "img_xingchengse", "img_xinghongse"];

    public TreasureWareCfgDB? GetTreasureWareCfgDB(int key) => JsonDB.Get_TreasureWareCfgDB(key);

    public TreasureWareFusionDB? GetTreasureWareFusionDB(int key) => JsonDB.Get_TreasureWareFusionDB(key);

    public TreasureWareLevelDB? GetTreasureWareLevelDB(int key) => JsonDB.Get_TreasureWareLevelDB(key);

    public TreasureWareStarDB? GetTreasureWareStarDB(int key) => JsonDB.Get_TreasureWareStarDB(key);

    public TreasureWareSpiritDB? GetTreasureWareSpiritDB(int key) => JsonDB.Get_TreasureWareSpiritDB(key);

    public TreasureWareSuitDB? GetTreasureWareSuitDB(int key) => JsonDB.Get_TreasureWareSuitDB(key);

    public character_attributeDB? GetCharacter_AttributeDB(int key) => JsonDB.Get_character_attributeDB(key);

    public bufftriggerDB? GetBufftriggerDB(int buffTypeId, int buffLv) => DisplayGround.GetBufftriggerDB(buffTypeId, buffLv);

    public TreasureWareLevelDB? LevelRow(BqItemData treasure, int below = 0) =>
        GetTreasureWareLevelDB(treasure.nId * 100 + treasure.dataItem.nLevel - below);

    public TreasureWareStarDB? StarRow(BqItemData treasure) => GetTreasureWareStarDB(treasure.nId * 100 + treasure.dataItem.nStar);

    /// <summary>The materials are there, and one more is of use; the fee is not asked for.</summary>
    public bool IsCanSynthetic(BqItemData bqItem) => !IsMaxStar(bqItem)
        && Pairs(GetTreasureWareFusionDB(bqItem.nId)?._consumeId).All(cost => InterItemDef.GetItemNumInBag(cost.Id) >= cost.Value);

    /// <summary>Shows where to get the first thing that is missing.</summary>
    public bool ClickSyntheticBtnTip(BqItemData bqItem)
    {
        if (GetTreasureWareFusionDB(bqItem.nId) is not { } row) return false;
        var missing = Pairs(row._consumeId).Where(cost => InterItemDef.GetItemNum(cost.Id) < cost.Value)
            .Concat(Pairs(row._handing_fee).Where(fee => !MoneyIsEnough(fee.Id, fee.Value))).Select(cost => cost.Id).FirstOrDefault();
        if (missing > 0) Global.ShowItemTips(missing);
        return missing == 0;
    }

    public bool MoneyIsEnough(int moneyId, int curCostMoneyNum) => InterItemDef.GetItemNumInBag(moneyId) >= curCostMoneyNum;

    public bool IsMaxLevel(BqItemData bqItem) => bqItem.dataItem.nLevel >= GetTreasureWareFusionDB(bqItem.nId)?._max_level;

    public bool IsCanUpLv(BqItemData bqItem) =>
        bqItem.IsOwned && !IsMaxLevel(bqItem) && Pair(LevelRow(bqItem)?._consume1) is var (food, needed)
        && InterItemDef.GetItemNum(food) >= needed;

    public bool IsMaxStar(BqItemData bqItem) => bqItem.dataItem.nStar >= GetTreasureWareFusionDB(bqItem.nId)?._max_star;

    public bool IsCanUpStar(BqItemData bqItem) =>
        bqItem.IsOwned && !IsMaxStar(bqItem) && StarRow(bqItem) is { _next_id: > 0 } row
        && Pair(row._consume1) is var (material, needed) && Pair(row._consume2) is var (_, copies)
        && InterItemDef.GetItemNum(material) >= needed && bqItem.dataItem.nNum >= copies;

    /// <summary>There is something to do for this treasure.</summary>
    public bool GetBqItemRpShowState(BqItemData bqItem) =>
        IsCanSynthetic(bqItem) || (bqItem.IsOwned && (IsCanUpLv(bqItem) || IsCanUpStar(bqItem) || IsCanSpilitOrBestQuality(bqItem)));

    /// <param name="bqItemIs">For the cells of the list, which show one star and a number.</param>
    public string GetStarIconLevelName(int starNum, bool bqItemIs) => bqItemIs ? "img_xing1" : starLevelSprNames[starNum switch
    {
        < 1 => 0,
        <= StarsOfAColour => 1,
        <= StarsOfAColour * 2 => 2,
        _ => 3,
    }];

    /// <summary>How many stars of the newest colour are lit.</summary>
    public int GetStarShowNum(int starNum) =>
        starNum < 1 ? 0 : starNum > StarsOfAColour * 3 ? StarsOfAColour : (starNum - 1) % StarsOfAColour + 1;

    public string AttrValueGetPercent(int attrValue, int decimalPlaces) =>
        (attrValue / Hundredths).ToString(decimalPlaces switch { 2 => "0.00", 1 => "0.0", _ => "0" }, CultureInfo.InvariantCulture) + "%";

    /// <summary>A text has places like [1] and [2%] for what the next level adds.</summary>
    /// <param name="deleteIs">There is no next level: the places are emptied.</param>
    public string GetBuffDescAddAttrValue(int buffTypeID, string desc, string curDesc, string nextDesc, bool deleteIs)
    {
        var next = StringHelper.SplitString(nextDesc, ',');
        foreach (var (i, now) in StringHelper.SplitString(curDesc, ',').Index())
        {
            if (i >= next.Length) break;
            var gain = Number(next[i]) is { } then && Number(now) is { } value ? then - value : 0;
            var (plain, percent) = ($"[{i + 1}]", $"[{i + 1}%]");
            if (desc.Contains(plain)) desc = desc.Replace(plain, Gain(gain));
            else desc = desc.Replace(percent, Gain(AttrValueGetPercent(gain * 100, 0)));
        }
        return desc;

        string Gain(object gain) => deleteIs ? "" : Global.GetTip("BaoQiPanel_Tip_30", gain);
        static int? Number(string text) => int.TryParse(text.Replace("%", ""), out var number) ? number : null;
    }

    public AttrSortShow GetAttrSortShow(int attrId, float attrValue) =>
        GetCharacter_AttributeDB(attrId) is { } row ? new() { attrId = attrId, attrValue = attrValue, attrSort = row._sort } : new();

    /// <summary>Entries of two whole numbers; others are left out.</summary>
    internal static IEnumerable<(int Id, int Value)> Pairs(string? cell)
    {
        foreach (var entry in (cell ?? "").Split('|'))
        {
            if (entry.Split(';') is not [var id, var value, ..]) continue;
            if (int.TryParse(id, out var key) && int.TryParse(value, out var count)) yield return (key, count);
        }
    }

    internal static (int Id, int Value)? Pair(string? cell) => Pairs(cell).Select(pair => ((int, int)?)pair).FirstOrDefault();
}
