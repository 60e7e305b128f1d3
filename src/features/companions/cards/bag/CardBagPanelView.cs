using DataLibrary;

namespace Lantern;

/// <summary>All cards, by nation, and which of them the player has.</summary>
public sealed partial class CardBagPanelView : Component
{
    private const int Help = 258;

    /// <summary>What is listed now; the tiles read it by their number.</summary>
    public static readonly List<card_itemDB> ShowCardList = [];

    private static readonly Colour selectC = QXUtil.BuildColor(255, 253, 229), unSelectC = QXUtil.BuildColor(222, 206, 180);

    /// <summary>By nation; 0 holds them all.</summary>
    public readonly Dictionary<int, List<card_itemDB>> bagTypeDic = [];

    public List<Node> otherMenuBtns = [];
    public bool isShowHave;
    public Node btn_tf = null!;
    public PaneInfiniteScroll scroll = null!;

    private int showType = -1;

    public int ShowType
    {
        get => showType;
        set
        {
            if (showType >= 0 && showType != value) Caption(showType).Colour = unSelectC;
            Caption(value).Colour = selectC;
            showType = value;
            SetShowList();
        }
    }

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public void OnClickTypeBtn(Node button) => ChangeBtnUI(button);

    public void ChangeBtnUI(Node button)
    {
        select_tf.SetParent(button);
        select_tf.PlaceLocally(default, default, System.Numerics.Vector3.One);
        ShowType = button.Name.QXToInt();
    }

    public void GouClick()
    {
        Global.OpenCloseSound();
        gouSpr_go.SetActive(!gouSpr_go.ActiveSelf);
        isShowHave = gouSpr_go.ActiveSelf;
        SetShowList();
    }

    public void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(Help);
    }

    public void ResolveClick()
    {
        Global.OpenCloseSound();
        Model.Send_OneKeyResolveCard();
    }

    public void SetTypeDic()
    {
        foreach (var card in JsonDB.card_itemDBDict.Values.OrderByDescending(Quality).ThenBy(card => card._id))
        {
            File(0, card);
            if (card._camp != 0) File(card._camp, card);
        }

        void File(int nation, card_itemDB card)
        {
            if (!bagTypeDic.TryGetValue(nation, out var cards)) bagTypeDic[nation] = cards = [];
            cards.Add(card);
        }
    }

    public void SetShowList()
    {
        var cards = bagTypeDic.GetValueOrDefault(ShowType, []).Where(card => !isShowHave || getNum(card) > 0).ToArray();
        ShowCardList.Clear();
        ShowCardList.AddRange(cards.OrderByDescending(getNum).ThenByDescending(Quality));
        none_tf.SetActive(ShowCardList.Count == 0);
        scroll.InitCellData(ShowCardList.Count, CardBagItem_pref, item_tf);
    }

    /// <summary>1 for a card that he has.</summary>
    public int getNum(card_itemDB card) => InterItemDef.GetItemNumInBag(card._id) > 0 ? 1 : 0;

    protected override void OnCreate()
    {
        InitNationlityShow();
        scroll = item_sv.Node.Get<PaneInfiniteScroll>()!;
        gou_go.OnClick(GouClick);
        help_go.OnClick(HelpClick);
        resolve_go.OnClick(ResolveClick);
        this.Listen<int>(CardSystemViewData.CardSelectCardItem, OnClickCardItem);
        this.Listen<object?>(CardSystemViewData.Card_DecompositionInfo, _ => SetShowList());
        this.Listen<object?>(CardSystemViewData.Card_CompoundInfo, _ => SetShowList());
        this.Listen(CardSystemViewData.Card_OneKeyResolve, SetShowList);
        SetTypeDic();
        Model.Send_CollectOpenPanel();
        SetBtn();
    }

    private static int Quality(card_itemDB card) => JsonDB.Get_itemdefDB(card._id)?._quality ?? 0;

    private void OnClickCardItem(int card)
    {
        if (Node.Active) UIManager.OpenPanel("cardinfo", card);
    }

    private void InitNationlityShow()
    {
        foreach (var (i, button) in otherMenuBtns.Index())
        {
            if (JsonDB.Get_country_baseDB(i + 1) is { } nation) button.SetActive(nation._country_show == 1);
        }
        menuBtnGrid.Reposition();
    }

    private void SetBtn()
    {
        foreach (var (i, button) in btn_tf.Children.Index())
        {
            var caption = Caption(i);
            caption.Text = Global.GetTip(i == 0 ? "P&C_B_P&1" : $"Card_Type_{i}");
            caption.Colour = unSelectC;
            button.Name = i.ToString();
        }
        if (ShowType < 0) ChangeBtnUI(btn_tf.Children[0]);
    }

    private Label Caption(int nation) => btn_tf.Children[nation].GetBelow<Label>()!;
}
