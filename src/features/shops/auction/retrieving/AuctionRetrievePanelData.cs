using LogicLibrary;

namespace Lantern;

/// <summary>Hands things in for silver: the bag on the left, what is chosen on the right.</summary>
public sealed partial class AuctionRetrievePanelData : QXBaseData
{
    public AuctionRetrievePanelLogic mLogic { get; private set; } = null!;

    public Node? mBagNullItem;

    protected override void OnFirstFrame() => mLogic.Start();

    protected override void OnCreate() => mLogic = AuctionRetrievePanelLogic.Of<AuctionRetrievePanelLogic>(this);
}
