using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>The fates of a chapter: those that can be activated first, those that are active last.</summary>
public sealed partial class CardDetailsPageView : CustomBehavior
{
    private const int CardDungeon = 113106;

    /// <summary>The chapter that was tapped.</summary>
    public CardCollectItemView? selectItem;

    public s_c_card_fate_data? Info;

    /// <summary>Sums of the active fates: parts of the player's own values, and plain ones.</summary>
    public readonly Dictionary<int, long> attriDic = [];
    public readonly Dictionary<int, long> attriDic2 = [];

    public readonly List<CardDetailsAttrView> attriList = [];
    public PaneInfiniteScroll scroll = null!;

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public override void Init(object? param)
    {
        selectItem = param as CardCollectItemView;
        Ask();
    }

    public void CompoundClick()
    {
        SystemOpenUtil.OpenPanel(CardDungeon);
        Global.OpenCloseSound();
    }

    public void CloseClick()
    {
        Model.Send_CollectOpenPanel();
        UIManager.GetInstance().Close("carddetailspage");
        Global.OpenCloseSound();
    }

    public void CreateItem(List<FateNode> fateList)
    {
        attriDic.Clear();
        attriDic2.Clear();
        CardSystemViewData.paramList.Clear();
        foreach (var node in fateList)
        {
            var key = CardRules.KeyOf(selectItem.OrNull()?.Info?.chapterId ?? 0, node.fateId);
            // A fate that these tables do not know yet is left out.
            if (JsonDB.Get_card_fateDB(key) is not { } row) continue;
            if (node.activeState == CardRules.Active)
            {
                foreach (var (type, value) in CellPair.WholeOf(row._level_attr_scale).Take(1)) Add(attriDic, type, value);
                foreach (var (type, value) in CellPair.WholeOf(row._attr)) Add(attriDic2, type, value);
            }
            CardSystemViewData.paramList.Add(new UtilCardFateParam { Key = key, Node = node, DB = row });
        }
        CardSystemViewData.paramList.Sort(ComparedItem);
        var rows = CardSystemViewData.paramList.Count;
        if (scroll.MaxDataCount != rows) scroll.InitCellData(rows, CardDetailsItem_pref, item_tf);
        else if (rows > 0) item_tf.Get<RecycledList>()!.Refill();

        static void Add(Dictionary<int, long> sum, int type, long value) => sum[type] = sum.GetValueOrDefault(type) + value;
    }

    public int ComparedItem(UtilCardFateParam one, UtilCardFateParam other) =>
        (GetNum(one.Node!.activeState), one.Node.fateId).CompareTo((GetNum(other.Node!.activeState), other.Node.fateId));

    public int GetNum(int state) => state switch
    {
        CardRules.Ready => 1,
        CardRules.Waiting => 2,
        CardRules.Active => 3,
        _ => 0,
    };

    public void CreateAttri()
    {
        noneGo.SetActive(attriDic.Count + attriDic2.Count == 0);
        attriList.Clear();
        var lines = CardValues.OfScales(attriDic.Select(sum => (sum.Key, sum.Value)))
            .Concat(CardValues.OfFlat(attriDic2.Select(sum => (sum.Key, sum.Value))));
        Rows.Fill<CardDetailsAttrView, (string Name, string Value)>(attri_tf, attributeItem_pref, lines, (row, line) =>
        {
            attriList.Add(row);
            row.SetInfo(line.Name, line.Value, 0);
        });
    }

    public void SetUI()
    {
        if (selectItem.OrNull()?.DB is not { } chapter) return;
        title_lbl.Text = chapter._name;
        var bonuses = CardValues.OfFlat(CellPair.WholeOf(chapter._extra_attr));
        addAttri_lbl.Text = string.Join("  ", bonuses.Select(bonus => $"{bonus.Name} {bonus.Value}"));
        var active = Info?.data?.activeNum ?? 0;
        bar_spr.FillAmount = (float)active / Math.Max(1, chapter._max_num);
        bar_lbl.Text = $"[CC8D63]{active}[583E2C]/{chapter._max_num}";
    }

    protected override void OnCreate()
    {
        scroll = item_sv.Node.Get<PaneInfiniteScroll>()!;
        compound_go.OnClick(CompoundClick);
        close_go.OnClick(CloseClick);
        this.Listen<s_c_card_fate_data>(CardSystemViewData.CardFate_OpenInfo, Update_OpenInfo);
        this.Listen<s_c_card_active_fate>(CardSystemViewData.CardFate_ActiveResult, told => Model.Send_FateOpenPanel(told.chapterId));
        this.Listen<object?>(CardSystemViewData.Card_CompoundInfo, _ => Ask());
        // A card can be decomposed over this page, and takes the button of its fate along.
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            if (InterItemDef.IsCardItem(change.position)) Ask();
        });
        this.Listen<int>(CardSystemViewData.CardSelectCardItem, card =>
        {
            if (Node.Active) UIManager.OpenPanel("cardinfo", card);
        });
    }

    protected override void OnDestroy() => UIManager.GetInstance().Close("carddetailspage");

    private void Ask()
    {
        if (selectItem.OrNull()?.Info is { } chapter) Model.Send_FateOpenPanel(chapter.chapterId);
    }

    private void Update_OpenInfo(s_c_card_fate_data told)
    {
        Info = told;
        CreateItem(told.fateList);
        CreateAttri();
        SetUI();
    }
}
