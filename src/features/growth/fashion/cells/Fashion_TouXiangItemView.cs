namespace Lantern;

/// <summary>A head frame in its list.</summary>
public sealed class Fashion_TouXiangItemView : FashionCell
{
    protected override string Selection => FashionTouXiangPanelView.refreshItemClickState_TouXiang;
}
