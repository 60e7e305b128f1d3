using DataLibrary;

namespace Lantern;

/// <summary>Whoever owns a better load chooses which to take; that one is the price.</summary>
public sealed partial class YabiaoItemTaskPanelView : CustomBehavior
{
    /// <summary>0 until a load is chosen: then it is a plain escort.</summary>
    public int selectItemId { get; private set; }

    public override void Init(object? param)
    {
        if (ModelManager.Instance.Get<YabiaoTaskPanelViewData>().taskInfo is { } today)
        {
            title_lbl.Text = Global.GetTip("P&Y_T_P&1", today.nRemainGetTaskNum, today.nGetTaskNum + today.nRemainGetTaskNum);
            EscortPrices.Show(costIcon_spr, costDesp_lbl);
        }
        select_tf.SetActive(false);
        (PubItemView Cell, int Quality)? best = null;
        var loads = Global.GetGlobalConfig("YabiaoItemId").Split('|')
            .Select(id => JsonDB.Get_itemdefDB(id.QXToInt())).OfType<itemdefDB>()
            .OrderBy(load => load._quality);
        foreach (var load in loads)
        {
            var count = InterItemDef.GetItemNumInBag(load._item_id);
            var cell = Global.uiMsgReceive!.CreatPubItem(new UtilItemParam
            {
                mParent = item_grid.Node, mTypeID = load._item_id, mZipNum = count, mAlwaysShowNum = true,
                BgClick = count > 0 ? ClickItem : null,
            });
            if (!cell) continue;
            if (count < 1) Global.SetGreyRecursively(cell.Node, true);
            else if (!(best?.Quality >= load._quality)) best = (cell, load._quality);
        }
        item_grid.Reposition();
        item_sv.ResetPosition();
        if (best is { } chosen) ClickItem(chosen.Cell);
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
}
