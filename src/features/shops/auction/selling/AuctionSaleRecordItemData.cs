using LogicLibrary;

namespace Lantern;

/// <summary>One line of the records.</summary>
public sealed partial class AuctionSaleRecordItemData : QXBaseData
{
    public AuctionSaleRecordItemLogic mLogic { get; private set; } = null!;

    public void InitData(ConsignmentAuction.SCMsg_Event? line) => mLogic.InitData(line);

    protected override void OnCreate() => mLogic = AuctionSaleRecordItemLogic.Of<AuctionSaleRecordItemLogic>(this);
}
