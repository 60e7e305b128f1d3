using LogicLibrary;

namespace Lantern;

// Making a treasure, or one copy more of it.
public sealed partial class BaoQiPanelView
{
    /// <summary>The tab of the player's own shop that sells for prestige.</summary>
    private const int Prestige = 5;

    private int model2ItemId;

    private void SettingPanelData_Synthetic(BqItemData treasure)
    {
        if (panelLogic.GetTreasureWareFusionDB(treasure.nId) is not { } row) return;
        var costs = BaoQiPanelLogic.Pairs(row._consumeId).ToList();
        // The last place holds the model.
        foreach (var (i, place) in syntheticTrans.SkipLast(1).Index())
        {
            place.SetActive(i < costs.Count);
            if (i < costs.Count) ItemCell.ShowCost(place, costs[i].Id, costs[i].Value);
        }
        model2ItemId = row._item_Id;
        LoadModel(ref ui3DModel2, syntheticTrans[^1].Get<Sprite>()!, MakingModels, row._baoqi_model);
        ShowFee(treasure);
    }

    private void ShowFee(BqItemData treasure)
    {
        ShowPrice(panelLogic.GetTreasureWareFusionDB(treasure.nId)?._handing_fee ?? "", costIcon_spr, costNum_lbl);
        syntheticBtnRp_spr.Node.SetActive(panelLogic.IsCanSynthetic(treasure));
    }

    private void ClickModel2()
    {
        if (model2ItemId != 0) Global.ShowItemTips(model2ItemId);
    }

    private void SyntheticClick()
    {
        // The second tap of two would pay for a copy of what he has only just made.
        if (selectBqItemData is { IsOwned: false }) readFirst.Begin(ReadFirst.UntilAnswered);
        Ask(BaoQiPanelLogic.msgId2_Type1);
    }

    private void RightDown1Click() => SystemOpenUtil.OpenPanel(Functions.PersonalShop, Prestige);

    private void RightDown2Click() => SystemOpenUtil.OpenPanel(Functions.PeakFight);

    private void OneKeyHCClick() => SystemOpenUtil.OpenPanel(Functions.Merging);
}
