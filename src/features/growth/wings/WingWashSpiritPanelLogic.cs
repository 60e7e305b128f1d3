using Lantern;
using WingWashSpirit;

namespace LogicLibrary;

/// <summary>The spirits that have joined the wings, and what their rows say of values, suits and limits.</summary>
public sealed class WingWashSpiritPanelLogic : ModelBase
{
    public const string systemName = "WingWashSpirit";
    public const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 300, msgId_4 = 400;
    public const string InitPanelShow = "InitPanelShow";
    public const string UpdateLeftItemData = "UpdateLeftItemData";
    public const string ClickLeftItem = "ClickLeftItem";
    public const string WingWashSpiritPanel_UpdateCostItemShowR = "WingWashSpiritPanel_UpdateCostItemShowR";
    public const string WingWashSpiritPanel_TiXing = "WingWashSpiritPanel_TiXing";
    public const int modelSystemID = 123403;
    public const int attributeQuality_1 = 1, attributeQuality_2 = 2, attributeQuality_3 = 3, attributeQuality_4 = 4, attributeQuality_5 = 5;

    private const int Unlocking = 1, Locking = 2;
    private const float Percent = 100;

    private static readonly string[] Bars =
        ["img_xyxl_jindutiaolv1", "img_xyxl_jindutiaolan1", "img_xyxl_jindutiaozi1", "img_xyxl_jindutiaohuang1", "img_xyxl_jindutiaohong1"];

    private static readonly string[] Tiers = ["绿", "蓝", "紫", "橙", "红"];

    /// <summary>In the order of their ids.</summary>
    public SortedDictionary<int, singWashleSpiritNode> unlockWashSpiritData = [];

    /// <summary>By spirit, tier and attribute.</summary>
    public Dictionary<int, Dictionary<int, Dictionary<int, (long Low, long High)>>> randQualityDataDic = [];
    public List<int> allIdList = [];

    /// <summary>1 while a wash that may lose good values asks first.</summary>
    public int callBugCountTip = 1;

    private static string ReminderKey => WingWashSpiritPanel_TiXing + Clock.Wall.GetLocalNow().DayOfYear;

    public void InitRandQualityData()
    {
        ReadReminder();
        unlockWashSpiritData = [];
        allIdList = [.. JsonDB.washSpiritDBDict.Keys];
        randQualityDataDic = allIdList.ToDictionary(id => id, id => SpiritRules.Ranges(GetWashSpiritDB(id)!));
        foreach (var (tier, ranges) in randQualityDataDic.Values.SelectMany(tiers => tiers))
        {
            foreach (var (attribute, (low, high)) in ranges)
            {
                LoggerHelper.Debug($"翅膀洗灵==随机{Tiers[tier - 1]}品质数据==attrId-->{attribute} {low}-{high}");
            }
        }
        RequestWashSpiritPanelData();
    }

    public void ReadReminder() => callBugCountTip = Preferences.GetString(ReminderKey, "1") == "0" ? 0 : 1;

    public void KeepReminder() => Preferences.SetString(ReminderKey, callBugCountTip.ToString());

    public void GRequestWashSpiritConfirm(bool param) => callBugCountTip = param ? 0 : 1;

    public void RequestWashSpiritPanelData()
    {
        MyDebug("请求界面数据");
        ToServer.WingWashSpirit.WingSpiritWashing();
    }

    public void RequestUnlockAttrPos(int id)
    {
        MyDebug("请求解封");
        ToServer.WingWashSpirit.OpenAttributePlace(new() { nId = id });
    }

    public void RequestWashSpirit(int id, int nUseItemId, int autoBuyIs)
    {
        MyDebug($"请求洗灵==autoBuyIs-->{autoBuyIs}");
        ToServer.WingWashSpirit.WashAttribute(new() { nId = id, nUseItemId = nUseItemId, nAutoBuy = autoBuyIs });
    }

    /// <param name="type">1 releases a value, 2 locks it.</param>
    public void RequestLockAttr(int id, int type, int pos)
    {
        MyDebug("请求锁定");
        ToServer.WingWashSpirit.LockOrUnlockAttribute(new() { nId = id, nType = type, nPos = pos });
    }

    public void MyDebug(string content) => LoggerHelper.Debug("翅膀洗灵==" + content);

    public void ToggleLock(int id, sAttribute value) => RequestLockAttr(id, value.bLock ? Unlocking : Locking, value.nPos);

    public void ReceiveWingWashSpiritPanel(S_C_WingWashSpiritPanel? all)
    {
        foreach (var spirit in all?.list ?? []) unlockWashSpiritData[spirit.nId] = spirit;
        MsgDispatch.SendMsg(InitPanelShow, all, true);
    }

    public void UpdateWashSpiritData(S_C_WashSpirit? changed)
    {
        MyDebug("返回单个数据");
        if (changed?.newInfo is not { } spirit) return;
        unlockWashSpiritData[spirit.nId] = spirit;
        MsgDispatch.SendMsg(UpdateLeftItemData, changed, true);
    }

    public List<singWashleSpiritNode> SortUnlockWashSpiritData() => [.. unlockWashSpiritData.Values];

    public singWashleSpiritNode? GetSingWashleSpiritNode(int id) => unlockWashSpiritData.GetValueOrDefault(id);

    public bool IsUnlock(int id) => unlockWashSpiritData.ContainsKey(id);

    public bool GetIsUnlock(int id) => IsUnlock(id);

    public washSpiritDB? GetWashSpiritDB(int id) => JsonDB.Get_washSpiritDB(id);

    public int GetOpenLimit(int id) => GetWashSpiritDB(id)?._open_limit ?? 1;

    public int GetRandQualityType(int id, int attrId, long attrValue) =>
        randQualityDataDic.TryGetValue(id, out var ranges) ? SpiritRules.TierOf(ranges, attrId, attrValue) : attributeQuality_1;

    public string GetRandQualityTypeIconName(int id, int attrId, long attrValue) => Bars[GetRandQualityType(id, attrId, attrValue) - 1];

    public string GetSuitAttributeActiveLimitNum(int id, int suitAttributeIndex) =>
        Suit(id, suitAttributeIndex) is { } suit ? $"{suit.Tier};{suit.Count}" : "";

    public string GetSuitAttributeColorType(int id, int suitAttributeIndex) => GetSuitAttributeActiveLimitNum(id, suitAttributeIndex);

    public int GetCurSuitAttributeTypeActiveNum(int id, int suitAttributeIndex)
    {
        if (GetSingWashleSpiritNode(id) is not { } spirit) return 0;
        var tiers = spirit.attributeList.Select(value => GetRandQualityType(id, value.key, value.value));
        var count = tiers.Count(tier => SpiritRules.Counts(suitAttributeIndex, tier));
        MyDebug($"套装属性激活数量==suitAttributeIndex-->{suitAttributeIndex}  {count}");
        return count;
    }

    public string GetSuitAttributeColorName(int id, int suitAttributeIndex) => Global.GetTip(Suit(id, suitAttributeIndex)?.Tier switch
    {
        attributeQuality_5 => "WingWashSpiritPanel_Tip_13",
        attributeQuality_4 => "WingWashSpiritPanel_Tip_12",
        _ => "WingWashSpiritPanel_Tip_11",
    });

    /// <summary>What it takes, how much of that is there, and what it gives.</summary>
    public string GetSuitAttribute(int id, int suitAttributeIndex)
    {
        if (GetWashSpiritDB(id) is not { } row || Suit(id, suitAttributeIndex) is not { } suit) return "";
        var active = GetCurSuitAttributeTypeActiveNum(id, suitAttributeIndex);
        var attributes = CellPair.WholeOf(row._suit_attr.Split('_').ElementAtOrDefault(suitAttributeIndex))
            .Select(pair => $"{Global.GetAttributeName(pair.Id)} +{Global.GetAttributeNum(pair.Id, pair.Amount, false, 1)}");
        var wings = SpiritRules.WingBonus(row, suit)
            .Select(bonus => $"{Global.GetTip("WingWashSpiritPanel_Tip_23")}{bonus / Percent:0.0#}%");
        var colour = GetSuitAttributeColorName(id, suitAttributeIndex);
        var takes = Global.GetTip("WingWashSpiritPanel_Tip_1", suit.Count, colour, Math.Min(suit.Count, active), suit.Count);
        var gives = string.Join(", ", attributes.Concat(wings));
        return Global.GetTip(active >= suit.Count ? "WingWashSpiritPanel_Tip_2" : "WingWashSpiritPanel_Tip_3", takes + gives);
    }

    public int GetAttributeUpValue(int id, int attrId) => Limits(id).LastOrDefault(limit => limit.Type == attrId).Most;

    public int GetAttributeDownValue(int id, int attrId) => GetAttributeUpValue(id, attrId);

    /// <summary>By attribute: how far a plain wash goes, and how far crystals do.</summary>
    public IEnumerable<(int Type, int Plain, int Most)> Limits(int id) =>
        (GetWashSpiritDB(id)?._attrMaxValue ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(limit => limit.Split(';'))
            .Select(parts => (parts[0].QXToInt(), parts.ElementAtOrDefault(1).QXToInt(), parts.ElementAtOrDefault(2).QXToInt()));

    public bool AttributeQualityIsLock(singWashleSpiritNode data, int attributeQuality) =>
        data.attributeList.Exists(value => !value.bLock && GetRandQualityType(data.nId, value.key, value.value) == attributeQuality);

    public int GetLockAttributeNum(int id) => GetSingWashleSpiritNode(id)?.attributeList.Count(value => value.bLock) ?? 0;

    private (int Tier, int Count)? Suit(int id, int index) =>
        GetWashSpiritDB(id) is { } row && SpiritRules.Suits(row) is var suits && index >= 0 && index < suits.Length ? suits[index] : null;
}
