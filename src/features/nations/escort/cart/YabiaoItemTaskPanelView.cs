using DataLibrary;

namespace Lantern;

/// <summary>Whoever owns a better load chooses which to take; that one is the price.</summary>
public sealed partial class YabiaoItemTaskPanelView : CustomBehavior
{
    /// <summary>0 until a load is chosen: then it is a plain escort.</summary>
    public int selectItemId { get; private set; }

    private static IEnumerable<itemdefDB> Loads => Global.GetGlobalConfig("YabiaoItemId").Split('|')
        .Select(id => JsonDB.Get_itemdefDB(id.QXToInt())).OfType<itemdefDB>().OrderBy(load => load._quality);

    public override void Init(object? param)
    {
        if (ModelManager.Instance.Get<YabiaoTaskPanelViewData>().taskInfo is { } today)
        {
            title_lbl.Text = Global.GetTip("P&Y_T_P&1", today.nRemainGetTaskNum, today.nGetTaskNum + today.nRemainGetTaskNum);
            EscortPrices.Show(costIcon_spr, costDesp_lbl);
        }
        ShowLoads();
    }

    public void ClickItem(PubItemView cell)
    {
        select_tf.SetActive(true);
        select_tf.SetParent(cell.Node);
        select_tf.PlaceLocally(default, default, System.Numerics.Vector3.One);
        selectItemId = cell.itemParam!.mTypeID;
        name_lbl.Text = JsonDB.Get_itemdefDB(selectItemId)?._name ?? "";
        LoggerHelper.Debug("运送桃子==selectItemId-->" + selectItemId);
    }

    public void SureOpenClick()
    {
        ReqGetTask();
        CloseClick();
    }

    public void ReqGetTask() => ToServer.EscortItem.TakeEscort(new() { nUseItemID = selectItemId });

    public void CloseClick() => UIManager.GetInstance().Close("yabiaoitemtaskpanel");

    public void ShowHelpClick() => Global.ShowHelp(243);

    protected override void OnCreate() => this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
    {
        if (Loads.Any(load => load._item_id == change.typeID)) ShowLoads();
    });

    /// <summary>What he has chosen stays chosen; at first it is the best that he has.</summary>
    private void ShowLoads()
    {
        select_tf.SetActive(false);
        var cells = ItemCell.Fill(item_grid,
            from load in Loads
            let count = InterItemDef.GetItemNumInBag(load._item_id)
            select new UtilItemParam
            {
                mTypeID = load._item_id, mZipNum = count, mAlwaysShowNum = true, IsSetGrey = count < 1,
                BgClick = count > 0 ? ClickItem : null,
            });
        item_sv.ResetPosition();
        var owned = cells.Where(cell => cell.itemParam!.mZipNum > 0);
        if (owned.OrderBy(cell => cell.itemParam!.mTypeID == selectItemId).LastOrDefault() is { } chosen) ClickItem(chosen);
    }
}
