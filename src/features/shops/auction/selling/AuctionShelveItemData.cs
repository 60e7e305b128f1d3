using LogicLibrary;

namespace Lantern;

/// <summary>One of the goods that the player offers.</summary>
public sealed partial class AuctionShelveItemData : QXBaseData
{
    public AuctionShelveItemLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicInitData, LogicDownItemEvent, LogicUpItemEvent, LogicClickItem;

    /// <summary>A row has asked for the details of its good in order to show their tip.</summary>
    public static bool showTipsIs;

    public void InitData(ConsignmentAuction.SCMsg_Good good) => LogicInitData?.Invoke(good);

    public long GetSignId() => mLogic.mGoodData.Id();

    public void DownItemEvent() => LogicDownItemEvent?.Invoke(null);

    public void UpItemEvent() => LogicUpItemEvent?.Invoke(null);

    public void ClickItem() => LogicClickItem?.Invoke(null);

    protected override void OnCreate() => mLogic = AuctionShelveItemLogic.Of<AuctionShelveItemLogic>(this);
}
