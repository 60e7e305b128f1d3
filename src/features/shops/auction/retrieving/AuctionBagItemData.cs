using LogicLibrary;

namespace Lantern;

/// <summary>A thing of the bag that can be offered or handed in.</summary>
public sealed partial class AuctionBagItemData : QXBaseData
{
    public AuctionBagItemLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicInitData, LogicClickEvent, LogicShowDestroyEffect;

    public void InitData(object? param) => LogicInitData?.Invoke(param);

    public void ClickEvent() => LogicClickEvent?.Invoke(null);

    public void ShowDestroyEffect() => LogicShowDestroyEffect?.Invoke(null);

    protected override void OnCreate() => mLogic = AuctionBagItemLogic.Of<AuctionBagItemLogic>(this);
}
