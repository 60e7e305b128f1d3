using LogicLibrary;

namespace Lantern;

/// <summary>The side of the seller: his goods, what he could offer, and his records.</summary>
public sealed partial class AuctionShelvePanelData : CustomBehavior
{
    public AuctionShelvePanelLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicStart, LogicInit, LogicReqSaleRecord, LogicCloseSaleRecord, LogicShowHelpMsg, LogicSetUpItemNum,
        LogicSetUpItemMaxPrice, LogicAddUpItemNum, LogicReduceUpItemNum, LogicSetMaxUpItemNum, LogicUpItemEvent, LogicCloseItemMsg,
        LogicShowShelveItemTips, LogicShowAllItemPanel, LogicShowEquipItemPanel, LogicShowMaterialsItemPanel, LogicShowBoxItemPanel;

    public List<Node> pageObj = [];
    public Node? mSlotItem;

    /// <param name="param">The place in the bag of a thing to offer.</param>
    public override void Init(object? param) => LogicInit?.Invoke(param);

    public void ReqSaleRecord() => LogicReqSaleRecord?.Invoke(null);

    public void CloseSaleRecord() => LogicCloseSaleRecord?.Invoke(null);

    public void ShowHelpMsg() => LogicShowHelpMsg?.Invoke(null);

    public void SetUpItemNum() => LogicSetUpItemNum?.Invoke(null);

    public void SetUpItemMaxPrice() => LogicSetUpItemMaxPrice?.Invoke(null);

    public void AddUpItemNum() => LogicAddUpItemNum?.Invoke(null);

    public void ReduceUpItemNum() => LogicReduceUpItemNum?.Invoke(null);

    public void SetMaxUpItemNum() => LogicSetMaxUpItemNum?.Invoke(null);

    public void UpItemEvent() => LogicUpItemEvent?.Invoke(null);

    public void CloseItemMsg() => LogicCloseItemMsg?.Invoke(null);

    public void ShowShelveItemTips() => LogicShowShelveItemTips?.Invoke(null);

    public void ShowAllItemPanel() => LogicShowAllItemPanel?.Invoke(null);

    public void ShowEquipItemPanel() => LogicShowEquipItemPanel?.Invoke(null);

    public void ShowMaterialsItemPanel() => LogicShowMaterialsItemPanel?.Invoke(null);

    public void ShowBoxItemPanel() => LogicShowBoxItemPanel?.Invoke(null);

    protected override void OnFirstFrame() => LogicStart?.Invoke(null);

    protected override void OnDestroy() => Auction.Post(Auction.CloseMaterialTip);

    protected override void OnCreate() => mLogic = AuctionShelvePanelLogic.Of<AuctionShelvePanelLogic>(this);
}
