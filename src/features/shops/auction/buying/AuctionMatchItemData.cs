using LogicLibrary;

namespace Lantern;

/// <summary>The values of a filter, which grow out of its button.</summary>
public sealed partial class AuctionMatchItemData : QXBaseData
{
    public AuctionMatchItemLogic mLogic { get; private set; } = null!;

    public void InitData(object? param) => mLogic.InitData(param);

    protected override void OnDisable() => mLogic.mIsInit = true;

    protected override void OnCreate() => mLogic = AuctionMatchItemLogic.Of<AuctionMatchItemLogic>(this);
}
