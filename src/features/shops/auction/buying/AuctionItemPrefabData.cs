using LogicLibrary;

namespace Lantern;

/// <summary>The card of one good in the lists of the buy panel.</summary>
public sealed partial class AuctionItemPrefabData : QXBaseData
{
    public AuctionItemPrefabLogic mLogic { get; private set; } = null!;

    /// <summary>Runs once, when the details of a good have come.</summary>
    public Action? requestTipDataCallData { get; set; }

    public void InitData(object? param) => mLogic.InitData(param);

    public void RefreshData() => mLogic.RefreshData();

    public void SetAttentionState(bool followed) => mLogic.SetAttentionState(followed);

    public void ClickItem() => mLogic.ClickItem();

    public void ClickHeart() => mLogic.ClickHeart();

    public void ClickBgSpr() => mLogic.ShowItemTips();

    public long GetConsigneId() => mLogic?.mGoodData?.Id() ?? 0;

    protected override void OnCreate() => mLogic = AuctionItemPrefabLogic.Of<AuctionItemPrefabLogic>(this);
}
