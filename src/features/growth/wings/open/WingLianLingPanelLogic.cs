namespace Lantern;

public sealed partial class WingLianLingPanelLogic : ModelBase
{
    /// <summary>The spirit symbol at a place of its bag.</summary>
    public LianLingItemData GetLianLingItemData(int position) => new()
    {
        mPosition = position,
        dataItem = My.Character.mItems.GetValueOrDefault(position),
        attrData = My.Session.LingFuItemAttrInfos.GetValueOrDefault(position),
        extraData = My.Session.LingFuItemOtherInfos.GetValueOrDefault(position),
    };
}
