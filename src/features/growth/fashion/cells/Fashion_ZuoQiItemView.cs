namespace Lantern;

/// <summary>A mount look in its list.</summary>
public sealed class Fashion_ZuoQiItemView : FashionCell
{
    protected override string Selection => FashionZuoQiPanelView.refreshItemClickState_ZuoQi;
}
