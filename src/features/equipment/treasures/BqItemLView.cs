using LogicLibrary;

namespace Lantern;

/// <summary>A treasure in the list of the window.</summary>
public sealed partial class BqItemLView : Component
{
    private const int QualitySize = 104;

    private BqPanelType page;

    public BqItemData GetBqItemData { get; private set; } = new();

    private static BaoQiPanelLogic Logic => ModelManager.Instance.Get<BaoQiPanelLogic>();

    public void InitShow(BqPanelType panelType, ScrollView scrollView, BqItemData dataItem) => RefreshSortShow(panelType, dataItem);

    public void RefreshSortShow(BqPanelType panelType, BqItemData dataItem)
    {
        (page, GetBqItemData) = (panelType, dataItem);
        weaponsName_lbl.Text = Logic.GetTreasureWareFusionDB(dataItem.nId)?._baoqi_name ?? "";
        select_spr.Node.SetActive(Logic.GetCurSelectItemId == dataItem.nId);
        RefreshShow(dataItem);
    }

    public void RefreshShow(BqItemData? told)
    {
        if (told is null || told.nId != GetBqItemData.nId) return;
        GetBqItemData = told;
        var (treasure, owned) = (told.dataItem, told.IsOwned);
        EquipUtil.SetItemQua(bqLeftItemBg_spr, Logic.StarRow(told)?._quality ?? 0, QualitySize);
        Icon.Set(bqLeftItemIcon_spr, Logic.GetTreasureWareFusionDB(told.nId)?._baoqi_icon ?? "");
        lv_lbl.Text = Global.GetTip("BaoQiPanel_Tip_2", treasure.nLevel);
        xinNum_lbl.Text = treasure.nStar.ToString();
        xingIcon_spr.SpriteName = Logic.GetStarIconLevelName(treasure.nStar, true);
        var making = page == BqPanelType.BaoQi_Synthetic;
        labTip_lbl.Text = !owned ? Global.GetTip("BaoQiPanel_NoneHave") : making ? Global.GetTip("BaoQiPanel_Tip_7", treasure.nNum) : "";
        haveTip_go.SetActive(owned && !making);
        lvBg_spr.Node.SetActive(owned);
        zhanIcon_spr.Node.SetActive(treasure.nWear > 0);
        redPoint_spr.Node.SetActive(Logic.GetBqItemRpShowState(told));
        Widget[] pale = [dragSv.Get<Sprite>()!, bqLeftItemBg_spr, bqLeftItemIcon_spr, labTip_lbl];
        foreach (var widget in pale) Global.SetGrey(widget, !owned);
    }

    protected override void OnCreate()
    {
        this.Listen<int>(BaoQiPanelView.Choose, Mark);
        this.Listen<BqItemData>(BaoQiPanelView.Redraw, RefreshShow);
        this.Listen((int)InterProtocol.cNotifyItemChange, () => redPoint_spr.Node.SetActive(Logic.GetBqItemRpShowState(GetBqItemData)));
    }

    private void OnClickBg()
    {
        if (Logic.GetCurSelectItemId == GetBqItemData.nId) return;
        MsgDispatch.SendMsg(BaoQiPanelView.Choose, GetBqItemData.nId);
        MsgDispatch.SendMsg(BaoQiPanelView.StopFeeding, null, true);
    }

    /// <summary>The chosen one has the page drawn.</summary>
    private void Mark(int id)
    {
        select_spr.Node.SetActive(id == GetBqItemData.nId);
        if (id == GetBqItemData.nId) MsgDispatch.SendMsg(BaoQiPanelLogic.bqRefreshItemInfoShow, id);
    }
}
