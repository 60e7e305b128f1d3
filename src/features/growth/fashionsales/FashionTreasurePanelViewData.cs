using FashionTreasure;
using Lantern;

namespace DataLibrary;

/// <summary>Asks for the shop of the great events and hands the answers to its panel.</summary>
public sealed class FashionTreasurePanelViewData : ModelBase
{
    public const string ProtoName = "FashionTreasure";
    public const string FashionTreasurePanelViewData_S_C_PanelData = "FashionTreasurePanelViewData_S_C_PanelData";
    public const string FashionTreasurePanelViewData_S_C_BuyGoodsSucc = "FashionTreasurePanelViewData_S_C_BuyGoodsSucc";
    public const string FashionTreasurePanelViewData_NULL = "FashionTreasurePanelViewData_NULL";

    public void Send_OpenPanel() => ToServer.FashionTreasure.FashionTreasureShop();

    public void Send_BuyGoods(int id, int num) => ToServer.FashionTreasure.BuyTreasureShopGoods(new() { nGoodsId = id, nBuyTimes = num });

    public void UpdatePanelInfo(S_C_PanelData page) => MsgDispatch.SendMsg(FashionTreasurePanelViewData_S_C_PanelData, page);

    public void UpdateBuyGoods(S_C_BuyGoodsSucc bought) => MsgDispatch.SendMsg(FashionTreasurePanelViewData_S_C_BuyGoodsSucc, bought);

    /// <summary>The page has changed: whoever shows it asks again.</summary>
    public void SuccessResult() => MsgDispatch.SendMsg(FashionTreasurePanelViewData_NULL, null, true);
}
