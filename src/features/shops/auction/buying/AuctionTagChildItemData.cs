using LogicLibrary;

namespace Lantern;

/// <summary>A sub-category as a card with its picture and its number of goods.</summary>
public sealed partial class AuctionTagChildItemData : QXBaseData
{
    public AuctionTagChildItemLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicInitData, LogicSetNum, LogicClickEvent;

    public void InitData(Dictionary<string, object?> param) => LogicInitData?.Invoke(param);

    public void ClickEvent() => LogicClickEvent?.Invoke(null);

    public void SetNum(int count) => LogicSetNum?.Invoke(count);

    protected override void OnCreate() => mLogic = AuctionTagChildItemLogic.Of<AuctionTagChildItemLogic>(this);
}
