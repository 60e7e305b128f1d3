using LogicLibrary;

namespace Lantern;

/// <summary>A sub-category as a card with its picture and its number of goods.</summary>
public sealed partial class AuctionTagChildItemData : QXBaseData
{
    public AuctionTagChildItemLogic mLogic { get; private set; } = null!;

    public void InitData(Dictionary<string, object?> param) => mLogic.InitData(param);

    protected override void OnCreate() => mLogic = AuctionTagChildItemLogic.Of<AuctionTagChildItemLogic>(this);
}
