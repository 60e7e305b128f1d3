using static LogicLibrary.QuickSellLogic;

namespace Lantern;

// The four limits, each with a list that drops down.
public sealed partial class QuickSellView
{
    public string selLblDefaultColor = "[927A71]";
    public string selLblColor = "[705446]";

    public readonly List<int> levelList = [], qualityList = [], phaseList = [], godPowerQualityList = [];

    /// <summary>The rows that the four lists share; the first so many are in use.</summary>
    public readonly List<EquipShopSettingItemView> cacheItemList = [];
    public int cachedItemNum;

    private readonly Dictionary<EquipShopCategory, (Label Value, DropDown List)> selectors = [];

    public void ReadAutoDestroyConfig()
    {
        if (JsonDB.Get_global_configDB("BAG_DESTROY_SETTING") is not { } setting) return;
        List<int>[] lists = [levelList, qualityList, phaseList, godPowerQualityList];
        foreach (var list in lists) list.Clear();
        foreach (var (list, group) in lists.Zip(setting._var.Split('|'))) list.AddRange(group.Split(';').Select(value => value.QXToInt()));
    }

    /// <summary>Shows the limits as they are kept, with all lists closed.</summary>
    public void Reset()
    {
        foreach (var (category, selector) in selectors)
        {
            selector.Value.Text = Caption(category, LimitOf(category), justChosen: false);
            selector.List.IsOpen = false;
        }
        tongqianNum_lbl.Text = yinziNum_lbl.Text = "0";
    }

    public void GenerateSelectItems(EquipShopCategory category, List<int> val_list, Grid grid, ScrollView scrollView)
    {
        UnPool();
        foreach (var choice in Enumerable.Reverse(val_list).Append(NoLimit)) GetCacheItem(grid.Node).SetData(category, choice);
        grid.Reposition();
        scrollView.ResetPosition();
    }

    public void UnPool()
    {
        foreach (var row in cacheItemList)
        {
            row.Node.SetActive(false);
            row.Node.SetParent(cachePool_tf);
        }
        cachedItemNum = 0;
    }

    public EquipShopSettingItemView GetCacheItem(Node parent)
    {
        if (cachedItemNum == cacheItemList.Count)
        {
            cacheItemList.Add(Global.AddWidget<EquipShopSettingItemView>(parent, equipShopSettingItem_pref)!);
        }
        var row = cacheItemList[cachedItemNum++];
        row.Node.SetParent(parent);
        row.Node.SetActive(true);
        return row;
    }

    public void OnSettingItemSelect(EquipShopSettingItemView row)
    {
        if (selectors.TryGetValue(row.category, out var changed))
        {
            changed.Value.Text = Caption(row.category, row.level, justChosen: true);
            SetClientBrokenSetting((int)row.category, new setInfo { k = (int)row.category, v = row.level });
            changed.List.IsOpen = false;
            // What arrives meanwhile sells itself within the same limits.
            if (isDecomposeOpen) equipShopLogic?.RefreshAutoBreakDown();
        }
        equipShopLogic?.UpdateEquipCompose();
    }

    private string Caption(EquipShopCategory category, int limit, bool justChosen) => limit == NoLimit
        ? selLblDefaultColor + category switch
        {
            EquipShopCategory.Level => Global.GetTip("E_S_D_11310"),
            EquipShopCategory.Phase => Global.GetTip("A_B_P_L_10569"),
            EquipShopCategory.GodPowerQuality when !justChosen => Global.GetTip("A_B_P_L_10570"),
            _ => Global.GetTip("A_B_P_L_10567"),
        }
        : selLblColor + category switch
        {
            EquipShopCategory.Level => justChosen ? Global.GetTotalLevelString(limit, true) : Global.GetTip("G_I_E_11316", limit),
            EquipShopCategory.Phase => Global.GetTip("E_S_D_11313", limit),
            _ => Global.GetTip(
                "E_S_D_11312", ColorFormatHelper.GetHexColorByQuality(limit, false, false), ColorFormatHelper.GetColorNameByQuality(limit)),
        };
}
