namespace Lantern;

public sealed partial class ShenBingPracticeSpiritPanelLogic : ModelBase
{
    /// <summary>The spirit symbol at a place of its bag.</summary>
    public ShenBingLianLingItemData GetLianLingItemData(int position) => new()
    {
        mPosition = position,
        dataItem = My.Character.mItems.GetValueOrDefault(position),
        attrData = My.Session.ShenBing_LingFuItemAttrInfos.GetValueOrDefault(position),
        extraData = My.Session.ShenBing_LingFuItemOtherInfos.GetValueOrDefault(position),
    };
}
