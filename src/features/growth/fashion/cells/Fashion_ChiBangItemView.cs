namespace Lantern;

/// <summary>A wing look in its list.</summary>
public sealed class Fashion_ChiBangItemView : FashionCell
{
    protected override string Selection => FashionChiBangPanelView.refreshItemClickState_ChiBang;
}
