using LogicLibrary;

namespace Lantern;

/// <summary>Which crusade orders to use, and how many at once.</summary>
public sealed partial class SelectCrusadeItemPanelView : CustomBehavior
{
    public const string panelName = "selectcrusadeitempanel";
    public const string UpdateSelectItemId_Str = "UpdateSelectItemId";

    private const int Use = 100, Ask = 300;
    private const int HighestQuality = 4;
    private const int Offered = 1;

    /// <summary>The chosen order; -1 for none. The cells read it too.</summary>
    public static int selectItemId = -1;

    private CountChooser amount = null!;

    /// <summary>What the server still allows today.</summary>
    public int remainNum { get; private set; }

    /// <summary>Who opened the panel.</summary>
    public string otherUId { get; private set; } = "";

    public int GetInputNum => amount.Value;

    public int GetCurItemMaxNum => selectItemId > 0 ? InterItemDef.GetItemNumInBag(selectItemId) : 0;

    /// <summary>Until it is handed in, no other can begin.</summary>
    private static bool IsUnderWay => XmlDataParse.mInstance.OrNull()?.mTaskMap.Values
        .Any(quest => quest is { taskType: DailyTaskType.Qdtf, mState: > Offered }) == true;

    private static SyntheticPanelLogic Logic => ModelManager.Instance.Get<SyntheticPanelLogic>();

    /// <summary>Each entry has the stars of an order and the order.</summary>
    private static IEnumerable<int> Orders =>
        CellPair.WholeOf(JsonDB.Get_taskpublicdefDB(1)?._taskTaoFaStarToId).Select(entry => entry.Amount).Where(order => order > 0);

    public override void Init(object? param)
    {
        selectItemId = -1;
        otherUId = param?.ToString() ?? "";
        Logic.SendMsg(Ask);
    }

    public void RefreshShowInfo(TaskQdtf.S_C_PanelData? data)
    {
        if (data is null) return;
        remainNum = data.nNum;
        RefreshPanelInfoShow();
    }

    public void RefreshPanelInfoShow()
    {
        left_lbl.Text = IsUnderWay ? Global.GetTip("CRUSADE_RUNS") : Global.GetTip("CRUSADE_LEFT", remainNum);
        RefreshItemListShow();
    }

    /// <summary>The last kind that he owns is chosen.</summary>
    public void RefreshItemListShow()
    {
        var (last, before) = (-1, selectItemId);
        Rows.Fill(listItem_grid, ItemPrefab, [.. Orders], (cell, id, _) =>
        {
            var order = cell.Get<SelectCrusadeItemView>()!;
            order.InitInfoShow(listItem_sv, id);
            if (order.curNum > 0) last = id;
        });
        listItem_sv.ResetPosition();
        selectItemId = last;
        ShowAmount(1);
        if (last != before) MsgDispatch.SendMsg(SelectCrusadeItemView.bgClickStr, last);
    }

    public void UpdateSelectItemId(int id)
    {
        selectItemId = id;
        ShowAmount(amount.Value);
    }

    /// <summary>The list chooses anew when it is drawn: other things that leave the bag must not change his choice.</summary>
    public void NotifyItemChange(ItemChange change)
    {
        if (Orders.Contains(change.typeID)) RefreshItemListShow();
    }

    public void ItemSyntheticRefresh() => RefreshPanelInfoShow();

    public void UseItem()
    {
        if (remainNum < 1) Global.Alert("SelectCrusadeTip_4", true);
        else if (selectItemId <= 0) Global.Alert("SelectCrusadeTip_7", true);
        else
        {
            Logic.SendMsg(Use, selectItemId, amount.Value);
            if (otherUId == $"{Functions.DailyPage}")
            {
                LoggerHelper.Debug("日常页面==通知更新日常页面数据");
                ToServer.activitywindow.RefreshDailyPage();
            }
        }
        Close();
    }

    public void SyntheticUpClick()
    {
        var recipe = selectItemId < 0 ? null : SyntheticPanelLogic.GetFusionItemData(selectItemId);
        if (selectItemId < 0) Global.Alert("SelectCrusadeTip_1", true);
        else if (JsonDB.Get_itemdefDB(selectItemId)?._quality > HighestQuality) Global.Alert("SelectCrusadeTip_2", true);
        else if (recipe is not { _consume: [_, var spent, ..] }) Global.Alert("SelectCrusadeTip_1", true);
        else if (GetCurItemMaxNum < spent._value) Global.Alert("SelectCrusadeTip_3", true);
        else ItemSyntheticUpLevel(recipe);
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        amount = CountChooser.On(inputNumKuang_go, num_lbl, jian_go, add_go, max_go);
        amount.Min = 0;
        amount.BelowMin = () => Global.Alert("SelectCrusadeTip_5", true);
        amount.AboveMax = TellLimit;
        use_go.OnClick(UseItem);
        syntheticUp_go.OnClick(SyntheticUpClick);
        maskClose_go.OnClick(Close);
        this.Listen<TaskQdtf.S_C_PanelData>(SyntheticPanelLogic.RefreshShowInfo, RefreshShowInfo);
        this.Listen<object?>(SyntheticPanelLogic.SyntheticRefresh, _ => ItemSyntheticRefresh());
        this.Listen<int>(UpdateSelectItemId_Str, UpdateSelectItemId);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, NotifyItemChange);
    }

    private static void ItemSyntheticUpLevel(FusionSystemDB recipe)
    {
        var (fee, spent) = (recipe._consume[0], recipe._consume[1]);
        UIManager.GetInstance().Open(SyntheticPanelView.panelName, new Dictionary<string, object>
        {
            ["LeftItemID"] = spent._key,
            ["RightItemID"] = recipe._mergeID,
            ["CostItemNum"] = spent._value,
            ["MoneyID"] = fee._key,
            ["MoneyNum"] = fee._value,
        }, 1000);
    }

    private void ShowAmount(int value)
    {
        amount.PadTip = Global.GetTip(remainNum <= GetCurItemMaxNum ? "SelectCrusadeTip_8" : "SelectCrusadeTip_6");
        amount.Show(value, Math.Min(GetCurItemMaxNum, remainNum));
    }

    private void TellLimit() => Global.Alert(amount.Value >= GetCurItemMaxNum ? "SelectCrusadeTip_6" : "SelectCrusadeTip_8", true);
}
