using DataLibrary;

namespace Lantern;

/// <summary>Buys energy for the bosses of god power, after a question that names the price.</summary>
public static class GodPowerPurchase
{
    public static void Ask()
    {
        if (ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData is not { } god) return;
        if (god.nRemainBuyEnergyCnt < 1)
        {
            Global.Alert(Global.GetTip("P&M_B_P&5"));
            return;
        }
        var energy = JsonDB.Get_GodPowerEquipPublicDB(1)?._buyGetEnergy ?? 0;
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("P&M_B_P&6", god.nBuyEnergyPrice, energy, god.nRemainBuyEnergyCnt),
            LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = () => ToServer.GodPowerEquip.BuyEnergy(),
        });
    }
}
