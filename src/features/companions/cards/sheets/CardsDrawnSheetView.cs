using CardSystem;
using DataLibrary;

namespace Lantern;

public sealed class CardsDrawnSheetView : CustomBehavior
{
    private const int OnFoot = 1, Several = 2;

    public override void Init(object? param)
    {
        ModelManager.Instance.Get<CardSystemViewData>().GetGouAnimState = true;
        var cards = JsonDB.card_itemDBDict.Keys.Take(10).Select(card => new CardItemInfo { itemId = card });
        var told = new s_c_card_jhTrain_lottery { newInfo = new() { tp = OnFoot }, subTp = Several, cardItemList = [.. cards] };
        UIManager.GetInstance().Open("getthecardpanel", callback: (panel, _) => panel.Get<GetTheCardPanelView>()!.SetInfo(told, null));
    }
}
