using LogicLibrary;

namespace Lantern;

/// <summary>The values of a filter, which grow out of its button.</summary>
public sealed partial class AuctionMatchItemData : QXBaseData
{
    public AuctionMatchItemLogic mLogic { get; private set; } = null!;

    public DataCallLogic? LogicInitData, LogicOnDisable, LogicRelease, LogicFinishRelease;

    public void InitData(object? param) => LogicInitData?.Invoke(param);

    public void Release() => LogicRelease?.Invoke(null);

    public void FinishRelease() => LogicFinishRelease?.Invoke(null);

    protected override void OnDisable() => LogicOnDisable?.Invoke(null);

    protected override void OnCreate() => mLogic = AuctionMatchItemLogic.Of<AuctionMatchItemLogic>(this);
}
