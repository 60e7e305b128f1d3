using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>The chapters, and what the whole collection gives.</summary>
public sealed partial class CardCollectPanelView : Component
{
    private const int Help = 213;

    /// <summary>The highest attack stands for both.</summary>
    private const int HighestAttack = 3;

    private const float BeforeScrolling = 0.1f;

    public readonly List<CardCollectItemView> itemList = [];
    public readonly List<attributeItemData> attriList = [];
    public Dictionary<int, List<card_fateDB>> dbDic = [];
    public ScrollBar bar = null!;

    /// <summary>The first chapter with a red point; -1 without one.</summary>
    public int myIndex = -1;

    private DelayedCall? co;

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(Help);
    }

    public void CreateCard(List<ChapterInfo> chapters)
    {
        var sorted = chapters.OrderBy(chapter => chapter.chapterId).ToList();
        myIndex = sorted.FindIndex(chapter => chapter.redpoint == CardCollectItemView.HasRedPoint);
        itemList.Clear();
        Rows.Fill<CardCollectItemView, ChapterInfo>(item_tf, CardCollectItem_pref, sorted, (tile, chapter) =>
        {
            itemList.Add(tile);
            tile.SetInfo(chapter, dbDic.GetValueOrDefault(chapter.chapterId, []));
        });
        co?.Cancel();
        co = After(BeforeScrolling, SetSv);
    }

    public void CreateAttri(List<AttrNode> scales, List<AttrNode> flat)
    {
        noneGo.SetActive(scales.Count == 0);
        attriList.Clear();
        var lines = CardValues.OfScales(scales.Where(IsListed).Select(node => (node.attrId, node.attrValue)))
            .Concat(CardValues.OfFlat(flat.Where(IsListed).Select(node => (node.attrId, node.attrValue))));
        Rows.Fill<attributeItemData, (string Name, string Value)>(attri_tf, attributeItem_pref, lines, (row, line) =>
        {
            attriList.Add(row);
            row.SetInfo(line.Name, line.Value, 0, 0);
        });

        static bool IsListed(AttrNode node) => node.attrId != HighestAttack;
    }

    protected override void OnCreate()
    {
        bar = svBar_go.Get<ScrollBar>()!;
        help_go.OnClick(HelpClick);
        dragSv_go.Need<DragScroll>().ScrollView = attri_sv;
        this.Listen<s_c_card_base_data>(CardSystemViewData.CardCollect_OpenInfo, Update_OpenInfo);
        this.Listen<CardCollectItemView>(CardSystemViewData.CardSelectFateItem, OpenFates);
        dbDic = Model.GetDBDic();
        Model.Send_CollectOpenPanel();
    }

    private void Update_OpenInfo(s_c_card_base_data told)
    {
        CreateCard(told.chapterList);
        CreateAttri(told.roleLevelAttrScaleList, told.attrList);
    }

    private void OpenFates(CardCollectItemView tile) => UIManager.GetInstance().Open("carddetailspage", tile, tfParent: panel_tf);

    private void SetSv()
    {
        if (myIndex > 0) bar.Value = Global.GetScrollBarValue(item_tf, item_sv, itemList[myIndex].Node);
    }
}
