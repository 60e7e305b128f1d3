using CardSystem;
using DataLibrary;

namespace Lantern;

public delegate void AgainCallBack();

/// <summary>
/// Shows the cards that a journey has brought, or one that was made. It never closes itself: its owner puts it out of sight.
/// </summary>
public sealed partial class GetTheCardPanelView : CustomBehavior
{
    private const int Drawn = 1, Made = 0;

    /// <summary>The places of the cards, in their order.</summary>
    public List<Node> itemParentArr = [];

    /// <summary>The card of each place, as far as they have been needed.</summary>
    public readonly List<CardBagItemView> itemList = [];

    public DrawOfferView again = null!;
    public AgainCallBack? OnClickAgain;
    public List<int> listId = [];

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public bool IsFree => again.IsFree;

    public void SetInfo(s_c_card_fusion info)
    {
        listId = [info.cardItemId];
        StartShow(listId);
        SetUI(Made);
    }

    /// <param name="callback">For scripts; the button always repeats the same draw.</param>
    public void SetInfo(s_c_card_jhTrain_lottery info, AgainCallBack? callback)
    {
        var (kind, size) = (info.newInfo ?? new(), info.subTp);
        var isSingle = size == cardPlayItemView.Single;
        if (JsonDB.Get_card_jhTrainDB(kind.tp) is { } row)
        {
            var (item, count) = CellPair.Of(isSingle ? row._single_cost_item : row._mul_cost_item);
            again.SetPrice(Global.GetTip("P&G_T_C_P&2"), item, count);
        }
        listId = [.. info.cardItemList.Select(card => card.itemId)];
        StartShow(listId);
        SetUI(Drawn);
        var free = isSingle ? kind.remainFreeNum : 0;
        again.SetFree(free, free > 0 ? kind.freeCD : 0);
        OnClickAgain = () => Model.Send_CardTravelPlay(kind.tp, size);
    }

    public void SureClick() => Done();

    public void CloseClick() => Done();

    public void AgainClick() => OnClickAgain?.Invoke();

    /// <summary>What was drawn can be drawn again.</summary>
    public void SetUI(int type)
    {
        close_go.SetActive(type != Drawn);
        sure_go.SetActive(type == Drawn);
        again.Node.SetActive(type == Drawn);
    }

    public void StartShow(List<int> idList)
    {
        btnGo_go.SetActive(false);
        foreach (var place in itemParentArr) place.SetActive(false);
        CardReveal.On(effect_tf).Begin(idList.Count, Model.GetGouAnimState, () => CreatItem(idList));
    }

    public void CreatItem(List<int> idList)
    {
        var cards = idList.Select(JsonDB.Get_card_itemDB).OfType<card_itemDB>().Take(itemParentArr.Count).ToArray();
        foreach (var (i, place) in itemParentArr.Index())
        {
            place.SetActive(i < cards.Length);
            if (i >= cards.Length) continue;
            if (i == itemList.Count) itemList.Add(NewCard(place));
            itemList[i].SetInfo(cards[i], true);
        }
        slots_grid.Reposition();
        btnGo_go.SetActive(true);
    }

    protected override void OnCreate()
    {
        sure_go.OnClick(SureClick);
        close_go.OnClick(CloseClick);
        again.OnDraw(AgainClick);
    }

    /// <summary>It shows, and opens nothing.</summary>
    private CardBagItemView NewCard(Node place)
    {
        var card = Global.AddWidget<CardBagItemView>(place, CardBagItem_pref)!;
        card.Node.SetActive(true);
        card.StopTaps();
        return card;
    }

    private void Done()
    {
        Global.OpenCloseSound();
        CardReveal.On(effect_tf).End();
        MsgDispatch.SendMsg(CardSystemViewData.CardGetCardCloseBtn, "");
    }
}
