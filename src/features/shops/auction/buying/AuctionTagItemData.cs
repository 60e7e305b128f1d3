using LogicLibrary;

namespace Lantern;

/// <summary>A category, with the buttons of its sub-categories under it.</summary>
public sealed partial class AuctionTagItemData : QXBaseData
{
    public AuctionTagItemLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicInitData, LogicUnSelect, LogicUpdateRedPoint, LogicClickBtnEvent;

    public Colour selectColor = Colour.Black, unSelectColor = Colour.Black;
    public int menuIndex;

    public void InitData(Dictionary<string, object?> param) => LogicInitData?.Invoke(param);

    public void ClickBtnEvent() => LogicClickBtnEvent?.Invoke(null);

    public void UnSelect(int menuIndex) => LogicUnSelect?.Invoke(menuIndex);

    public void UpdateRedPoint(object? marked) => LogicUpdateRedPoint?.Invoke(marked);

    protected override void OnCreate() => mLogic = AuctionTagItemLogic.Of<AuctionTagItemLogic>(this);
}
