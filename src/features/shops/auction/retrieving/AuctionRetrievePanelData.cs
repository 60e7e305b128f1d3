using LogicLibrary;

namespace Lantern;

/// <summary>Hands things in for silver: the bag on the left, what is chosen on the right.</summary>
public sealed partial class AuctionRetrievePanelData : QXBaseData
{
    public AuctionRetrievePanelLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicStart, LogicReqRetrieveItem;

    public Node? mBagNullItem;

    public void ReqRetrieveItem() => LogicReqRetrieveItem?.Invoke(null);

    protected override void OnFirstFrame() => LogicStart?.Invoke(null);

    protected override void OnCreate() => mLogic = AuctionRetrievePanelLogic.Of<AuctionRetrievePanelLogic>(this);
}
