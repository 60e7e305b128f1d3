using StoneInlay;

namespace Lantern;

/// <summary>Shows what merging all gems of a piece's kinds would give, and asks.</summary>
public sealed partial class GemOneKeyComposePanelView : CustomBehavior
{
    private const int Width = 520, Height = 392;

    private int equipPos;

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("GEM_MERGE_ALL"), Width, Height);
        equipPos = BusParam.Get<int>(param, "equioPos");
        var kinds = BusParam.Get<List<int>>(param, "gemList") ?? [];
        ItemCell.Fill(composeStoneItem_grid,
            from gem in BusParam.Get<Msg_S2C_StoneInlay_Answer_Dummy_Auto_Fusion_Result>(param, "result")?.stoneList ?? []
            where JsonDB.Get_itemdefDB(gem.nItemID) is { } row && kinds.Contains(row._sub_type)
            select new UtilItemParam { mTypeID = gem.nItemID, mZipNum = gem.nCount, mAlwaysShowNum = true });
        composeStoneItem_sv.ResetPosition();
        var (coin, change) = GemRecipes.MergingAll(kinds, gem => (int)InterItemDef.GetItemNumInBag(gem))
            .FirstOrDefault(thing => InterItemDef.IsResourcesItem(thing.Key));
        fee_go.SetActive(change < 0);
        if (change < 0) PriceTag.ShowCost(price_go, coin, -change);
    }

    private void SureClick()
    {
        ToServer.stone_inlay.ComposeGemsInOneGo(new() { nPos = equipPos });
        CloseClick();
    }

    private void CloseClick() => UIManager.GetInstance().Close("gemonekeycomposepanel");
}
