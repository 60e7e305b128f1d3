using Lantern;
using TreasureWare;

namespace LogicLibrary;

/// <summary>
/// All treasures, whether the player owns them or not, as the server last told. It sends what the panels ask for and tells them of
/// the answers.
/// </summary>
public sealed partial class BaoQiPanelLogic : ModelBase
{
    public const string systemName = "TreasureWare";
    public const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 300;

    /// <summary>Make, feed, add a star, inlay beads, take them out, wear, take off.</summary>
    public const int msgId2_Type1 = 1, msgId2_Type2 = 2, msgId2_Type3 = 3, msgId2_Type4 = 4;
    public const int msgId2_Type5 = 5, msgId2_Type6 = 6, msgId2_Type7 = 7;

    public const int defaultLv = 1, defaultSkillLv = 1, defaultStar = 0;

    public const string bqInitPanelShow = "BqInitPanelShow";
    public const string bqRefreshRequestShow = "BqRefreshRequestShow";
    public const string bqRefreshItemInfoShow = "BqRefreshItemInfoShow";
    public const string bqOpenAllAttrPanel = "BqOpenAllAttrPanel";

    public const string debugLogTitle = "宝器";

    private const int Nothing = -999;

    // The list begins with the worn treasure; then those that could be made now, his others, and the rest.
    private const int WornFirst = -999, Owned = 10000, OutOfReach = 100000;

    /// <summary>In the order of the list.</summary>
    public Dictionary<int, BqItemData> allBqItemData = [];

    /// <summary>Slots of the last request about beads.</summary>
    public List<int> spilitBeadPosIndexs = [];

    private Dictionary<int, int> haveBqItemNum = [];

    public int GetCurSelectItemId { get; set; } = Nothing;

    /// <summary>The model on the stage.</summary>
    public int GetCurShowModeId { get; set; } = Nothing;

    /// <summary>The attribute that the last meal filled several times over, until it was shown.</summary>
    public int GetnCritId { get; set; } = Nothing;

    public int GetnCritNum { get; set; } = Nothing;

    public int GetCurSelectBtnId { get; set; }

    public BqPanelType GetCurShowPanel { get; set; }

    public void ReceivePanelData(S_C_housePet_base_data told)
    {
        ListAll();
        foreach (var treasure in told.list.Where(treasure => allBqItemData.ContainsKey(treasure.nId)))
        {
            allBqItemData[treasure.nId] = Entry(treasure);
            haveBqItemNum[treasure.nId] = treasure.nNum;
        }
        ItemDataSort();
        MsgDispatch.SendMsg(bqInitPanelShow, null);
    }

    /// <summary>A refusal changes nothing, but the panels have to hear of it.</summary>
    public void RequestBack(S_C_RetTreasureWareInfo answer)
    {
        GetnCritId = GetnCritNum = Nothing;
        if (answer.newInfo is not { } told) return;
        if (answer.bResult)
        {
            if (answer.nType == msgId2_Type6)
            {
                foreach (var other in allBqItemData.Values.Where(other => other.nId != told.nId)) other.dataItem.nWear = 0;
            }
            if (allBqItemData.ContainsKey(told.nId)) allBqItemData[told.nId] = Entry(told);
            (GetnCritId, GetnCritNum) = (answer.nCritId, answer.nCritNum);
        }
        MsgDispatch.SendMsg(bqRefreshRequestShow, answer);
    }

    public void RetTreasureWareInfo(S_C_TreasureWareAllInfo totals) => MsgDispatch.SendMsg(bqOpenAllAttrPanel, totals);

    /// <param name="param">The request; for <see cref="msgId_2"/> also what to do, the treasure, whether to buy, and beads.</param>
    public void SendMsg(params object[] param)
    {
        spilitBeadPosIndexs = [];
        switch (Whole(param.ElementAtOrDefault(0)))
        {
            case msgId_1:
                ToServer.TreasureWare.State();
                break;
            case msgId_3:
                ToServer.TreasureWare.AttributesOfAllTreasureWare();
                break;
            case msgId_2 when Whole(param.ElementAtOrDefault(1)) is { } type && Whole(param.ElementAtOrDefault(2)) is { } id:
                var request = new C_S_Fusion { nType = type, nId = id };
                request.bAutoBuy = bool.TryParse(param.ElementAtOrDefault(3)?.ToString(), out var buy) && buy;
                if (param.ElementAtOrDefault(4) is IEnumerable<tspiritMosaic> beads) request.tSelectList.AddRange(beads);
                spilitBeadPosIndexs.AddRange(request.tSelectList.Select(bead => bead.nPos));
                ToServer.TreasureWare.Handle(request);
                break;
        }

        static int? Whole(object? value) => int.TryParse(value?.ToString(), out var number) ? number : null;
    }

    public void InitSaveData()
    {
        spilitBeadPosIndexs = [];
        saveLastSpilitData = [];
    }

    /// <summary>Until the server has told, he owns none.</summary>
    public void InitPanelData()
    {
        ListAll();
        ItemDataSort();
        MsgDispatch.SendMsg(bqInitPanelShow, null);
    }

    public BqItemData? GetBqItemData(int nId) => allBqItemData.GetValueOrDefault(nId);

    public void ItemDataSort()
    {
        foreach (var treasure in allBqItemData.Values)
        {
            treasure.sortIndex = treasure switch
            {
                { IsOwned: true, dataItem.nWear: > 0 } => WornFirst,
                { IsOwned: true } => treasure.nId + Owned,
                _ => treasure.nId + (IsCanSynthetic(treasure) ? 0 : OutOfReach),
            };
        }
        allBqItemData = BqItemDataSort([.. allBqItemData.Values]).ToDictionary(treasure => treasure.nId);
    }

    public List<BqItemData> BqItemDataSort(List<BqItemData> list)
    {
        list.Sort((one, other) => one.sortIndex.CompareTo(other.sortIndex));
        return list;
    }

    public int GetActiveBqItemNum() => allBqItemData.Values.Count(treasure => treasure.IsOwned);

    /// <summary>Copies when the panel was opened.</summary>
    public int GetBqItemNum(int typeId) => haveBqItemNum.GetValueOrDefault(typeId);

    public void MyDebugLog(string content)
    {
    }

    public void MyDebugError(string content) => LoggerHelper.Error($"{debugLogTitle}系统=={content}");

    private static BqItemData Entry(TreasureWareInfo told) =>
        new() { nId = told.nId, dataItem = told, sortIndex = told.nId + Owned, activeIs = 1, defaultNce = told.nCe };

    private void ListAll()
    {
        allBqItemData = JsonDB.TreasureWareFusionDBDict.Values.ToDictionary(row => row._id, row => new BqItemData { nId = row._id });
        haveBqItemNum = allBqItemData.Keys.ToDictionary(id => id, _ => 0);
    }
}
