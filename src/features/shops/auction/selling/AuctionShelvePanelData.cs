using LogicLibrary;

namespace Lantern;

/// <summary>The side of the seller: his goods, what he could offer, and his records.</summary>
public sealed partial class AuctionShelvePanelData : CustomBehavior
{
    public AuctionShelvePanelLogic mLogic { get; private set; } = null!;

    public List<Node> pageObj = [];
    public Node? mSlotItem;

    /// <param name="param">The place in the bag of a thing to offer.</param>
    public override void Init(object? param)
    {
        if (param is int position) mLogic.mInitShowItemPos = position;
    }

    protected override void OnFirstFrame() => mLogic.Start();

    protected override void OnDestroy() => Auction.Post(Auction.CloseMaterialTip);

    protected override void OnCreate() => mLogic = AuctionShelvePanelLogic.Of<AuctionShelvePanelLogic>(this);
}
