using CardSystem;
using DataLibrary;
using Lantern.Engine;

namespace Lantern;

public sealed class CardsChapterSheetView : CustomBehavior
{
    private const int Collection = 221802;

    /// <summary>The collection shows its chapters once the server has told them.</summary>
    public override void Init(object? param)
    {
        this.Listen<s_c_card_base_data>(CardSystemViewData.CardCollect_OpenInfo, _ =>
            After(0.1f, () => Ui.Root.GetBelow<CardCollectItemView>(inactive: false).OrNull()?.OnClickBg()));
        SystemOpenUtil.OpenPanel(Collection);
    }
}
