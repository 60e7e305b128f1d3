using Lantern;

namespace LogicLibrary;

// What the signs on the symbols give: to the weapon of each, and to the suit that all of them make.
public sealed partial class ShenBingPracticeSpiritPanelLogic
{
    private const int MostSigns = 8;

    /// <summary>Attributes by the level of the array, as "attribute;value".</summary>
    private readonly Dictionary<int, List<string>> baGuaZhenAddAttributeInfos = [];

    private string[] Suits => Parts(GetRefineSpirit_PublicDB(1)?._attrActiveLimtNum, '|');

    public int GetGuaNum(int pos) => GetFuJiaAttrInfos(GetLianLingItemData(pos), false).Sum(line => line.guaNum);

    public int GetBaGuaGuaNum() => GetBaGuaItemDic().Keys.Sum(GetGuaNum);

    /// <summary>How many worn symbols bear at least so many signs.</summary>
    public int GetGuaZhenGuaNum(int guaNum) => GetBaGuaItemDic().Keys.Count(place => GetGuaNum(place) >= guaNum);

    public bool GuaNumIsMax(int guaNum) => guaNum > MostSigns;

    public string GuaNumIconName(int guaNum) => "word_×" + guaNum;

    public string GetSmallIconName(int pos) => GetSymbolDB(GetLianLingItemData(pos)?.dataItem?.mTypeID ?? 0)?._smallIconName ?? "";

    /// <summary>The attributes that were added to a symbol, each with its signs.</summary>
    public List<ShenBingLlingItemTipAttrData> GetFuJiaAttrInfos(LianLingItemData? itemData, bool sortIs)
    {
        var lines = AttributesOf(itemData?.attrData, AddedBlock).Select((attribute, i) => new ShenBingLlingItemTipAttrData
        {
            attrId = attribute.subKey, attrValue = attribute.value,
            sortIndex = JsonDB.Get_character_attributeDB(attribute.subKey)?._sort ?? 0,
            guaNum = SignsOf(itemData?.extraData, i + 1),
        });
        return [.. sortIs ? lines.OrderBy(line => line.sortIndex) : lines];
    }

    /// <summary>
    /// What so many signs add to their weapon: the entry that is reached and the next one, joined by "|". The last is given twice,
    /// the first alone while it is not reached.
    /// </summary>
    public string GetAddGodweaponAttr(int guaNum)
    {
        var entries = Parts(GetRefineSpirit_PublicDB(1)?._add_godweapon_attr, '|');
        if (entries.Length == 0) return "";
        var reached = TalismanRules.WeaponStep(guaNum);
        return reached < 0 ? entries[0] : entries[reached] + "|" + entries[Math.Min(reached + 1, entries.Length - 1)];
    }

    public bool LingFuAttributeIsActive(int pos) =>
        GetLianLingItemData(pos) is not null && GetAddGodweaponAttr(GetGuaNum(pos)).Contains('|');

    public void InitBaGuaZhenAddAttributeInfo()
    {
        baGuaZhenAddAttributeInfos.Clear();
        foreach (var level in TalismanRules.ArrayLevels.ToLookup(level => level.Level, level => level.Gifts))
        {
            baGuaZhenAddAttributeInfos[level.Key] = [.. level.SelectMany(gifts => Parts(gifts, '|'))];
        }
    }

    public List<string> GetBaGuaAddAttributeInfo(int guaZhenLv) => baGuaZhenAddAttributeInfos.GetValueOrDefault(guaZhenLv) ?? [];

    /// <summary>The last suit whose symbols are all worn with enough signs, as are those of the suits before it; -1 for none.</summary>
    public int GetBaGuaZhenSuitLevel() => TalismanRules.Suits([.. GetBaGuaItemDic().Keys.Select(GetGuaNum)]) - 1;

    public string GetSuitAttributeActiveLimitNum(int suitAttributeLv) => Clamped(Suits, suitAttributeLv);

    public bool GetSuitAttributeIsMaxLv(int suitAttributeLv) =>
        GetRefineSpirit_PublicDB(1) is not null && suitAttributeLv >= Suits.Length - 1;

    public string GetSuitAddAttributeInfo(int suitAttributeLv) => Clamped(TalismanRules.SuitGifts, suitAttributeLv);

    private static int SignsOf(item.ExtraData? block, int attribute) =>
        ParametersOf(block, AddedBlock).FirstOrDefault(pair => pair.subKey == attribute)?.value?.QXToInt() ?? 0;

    private static string[] Parts(string? cell, char separator) => (cell ?? "").Split(separator, StringSplitOptions.RemoveEmptyEntries);

    private static string Clamped(string[] entries, int index) =>
        entries.Length == 0 ? "" : entries[Math.Clamp(index, 0, entries.Length - 1)];
}
