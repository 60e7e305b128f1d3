using LogicLibrary;

namespace Lantern;

/// <summary>A thing of the bag that can be offered or handed in.</summary>
public sealed partial class AuctionBagItemData : QXBaseData
{
    public AuctionBagItemLogic mLogic { get; private set; } = null!;

    public void InitData(object? param) => mLogic.InitData(param);

    protected override void OnCreate() => mLogic = AuctionBagItemLogic.Of<AuctionBagItemLogic>(this);
}
