namespace Lantern;

/// <summary>A chat frame in its list.</summary>
public sealed class Fashion_LiaoTianKuangItemView : FashionCell
{
    protected override string Selection => FashionLiaoTianPanelView.refreshItemClickState_LiaoTianKuang;
}
