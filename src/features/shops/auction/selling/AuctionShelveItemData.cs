using LogicLibrary;

namespace Lantern;

/// <summary>One of the goods that the player offers.</summary>
public sealed partial class AuctionShelveItemData : QXBaseData
{
    public AuctionShelveItemLogic mLogic { get; private set; } = null!;

    /// <summary>A row has asked for the details of its good in order to show their tip.</summary>
    public static bool showTipsIs;

    public void InitData(ConsignmentAuction.SCMsg_Good good) => mLogic.InitData(good);

    public long GetSignId() => mLogic.mGoodData.Id();

    protected override void OnCreate() => mLogic = AuctionShelveItemLogic.Of<AuctionShelveItemLogic>(this);
}
