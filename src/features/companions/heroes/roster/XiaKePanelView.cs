using hero;
using LogicLibrary;

namespace Lantern;

/// <summary>The roster: every hero of the game, what they give together, and the position that comes with their influence.</summary>
public sealed partial class XiaKePanelView : CustomBehavior
{
    public const string OpenDetail = "OpenDetail", LookUp = "LookUpOne", LookNext = "LookNextOne";

    private const int Help = 223;
    private const int Red = 5, Orange = 4;

    /// <summary>In the order of the roster; its cells read it by their place.</summary>
    public static List<XiaKeData> allXiaKeDatas = [];

    public List<Node> nationlityObjs = [];

    /// <summary>Whose page was asked for last.</summary>
    public int openDetailHeroId;

    private static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    private PaneInfiniteScroll List => scroll.Node.Get<PaneInfiniteScroll>()!;

    public override void Init(object? param)
    {
        Logic.GetDataIsCanSort = true;
        RefreshShowInfo();
    }

    public void RefreshShowInfo()
    {
        RefreshRightXiaKeShowInfo(Logic.actHeroList);
        RefreshRightInfluenceShow(Logic.influenceDatas);
        RefreshLeftUpAttrInfo(Logic.attrNodesInfo);
        ShowPosition();
        xiaKeZhanLi_lbl.Text = Global.GetTip("XiaKe_XkZL", Logic.nTotalHeroCE);
    }

    public void UpGuanZhiClick() => Logic.SendMsg(XiaKePanelLogic.Promote);

    public void TipInfoClick() => Global.ShowHelp(Help);

    public XiaKeData? GetXiaKeData(int heroId) => allXiaKeDatas.Find(data => data.heroId == heroId);

    protected override void OnCreate()
    {
        allXiaKeDatas = Logic.MakeRoster();
        List.InitCellData(allXiaKeDatas.Count, xiaKeItem, middleItem_grid);
        foreach (var (i, nation) in nationlityObjs.Index())
        {
            if (JsonDB.Get_country_baseDB(i + 1) is { } row) nation.SetActive(row._country_show == 1);
        }
        nationObj_grid.Reposition();
        this.Listen(XiaKePanelLogic.UpdatedHeroes, RefreshShowInfo);
        this.Listen<object?>(XiaKePanelLogic.UpdatedPosition, _ => UpdateHeroGuznZhiData());
        this.Listen<object?>(OpenDetail, OpenItemDetail);
        this.Listen<HeroDataNode>(LookUp, LookUpOne);
        this.Listen<HeroDataNode>(LookNext, LookNextOne);
    }

    private void RefreshRightXiaKeShowInfo(List<HeroDataNode> actHeroList)
    {
        foreach (var hero in actHeroList)
        {
            if (GetXiaKeData(hero.nHeroId) is not { } data) continue;
            (data.heroDataNode, data.activeState) = (hero, Logic.StateOf(hero.nHeroId, hero));
            if (hero.nHeroId == openDetailHeroId) MsgDispatch.SendMsg(XiaKeDetailPanelView.refreshShowInfo, hero);
        }
        xiaKeJinDu_lbl.Text = Global.GetTip("HEROES_WON", actHeroList.Count, allXiaKeDatas.Count);
        hongSeXiaKe_lbl.Text = Count(Red, "XK_XKJinDu_Tip1");
        chengSeXiaKe_lbl.Text = Count(Orange, "XK_XKJinDu_Tip2");
        if (Logic.GetDataIsCanSort)
        {
            Logic.XiaKeSort(allXiaKeDatas);
            Logic.GetDataIsCanSort = false;
        }
        foreach (var cell in middleItem_grid.Children) cell.Get<XiaKeItemView>().OrNull()?.UpdateItemInfo();

        static string Count(int quality, string word)
        {
            var heroes = allXiaKeDatas.FindAll(data => data.heroQuality == quality);
            return Global.GetTip(word, heroes.Count(data => data.heroDataNode is not null), heroes.Count);
        }
    }

    private void RefreshRightInfluenceShow(List<InfluenceDataNode> influence)
    {
        foreach (var (i, label) in new[] { weiValue_lbl, shuValue_lbl, wuValue_lbl, mangValue_lbl }.Index())
        {
            if (influence.Find(value => value.nInfluenceId == i + 1) is { } own) label.Text = StringHelper.GetShortNum(own.nInfluenceVal);
            else if (label.Text.Length == 0) label.Text = "0";
        }
    }

    private void RefreshLeftUpAttrInfo(List<AttrNode> attrNodes)
    {
        Rows.Fill<LeftUpAttrItemXKView, AttrNode>(leftUpIAttrItem_grid, LeftUpAttrItem, attrNodes, (row, value) => row.InitShowInfo(value));
        None_go.SetActive(attrNodes.Count == 0);
        leftUpIAttrItem_sv.ResetPosition();
    }

    private void UpdateHeroGuznZhiData()
    {
        RefreshRightInfluenceShow(Logic.influenceDatas);
        ShowPosition();
    }

    /// <summary>What it is called and gives, and the influence that leads to the next.</summary>
    private void ShowPosition()
    {
        zhanDouLi_lbl.Text = Global.GetTip("XiaKe_ZhanDouLi", Logic.nOfficialPositionCE);
        var position = Math.Max(1, Logic.nOfficialPositionId);
        var (row, next) = (JsonDB.Get_HeroOfficialPositionDB(position), JsonDB.Get_HeroOfficialPositionDB(position + 1));
        guanZhiName_lbl.Text = row?._name ?? "";
        var values = row?._attr.Where(pair => pair._key != 0).ToArray() ?? [];
        Rows.Fill<LeftDownAttrItemXKView, DBVector2>(leftDownIAttrItem_grid, LeftDownAttrItem, values,
            (line, value) => line.InitShowInfo(value, (next?._attr ?? values).First(pair => pair._key == value._key)));
        leftDownAttrItem_sv.ResetPosition();
        cost_go.SetActive(next is not null);
        upGuanZhi_go.SetActive(next is not null);
        top_go.SetActive(row is not null && next is null);
        if (row is null) return;
        nationalityIcon_spr.SpriteName = $"nation-{row._consume._key}";
        var owned = Logic.influenceDatas.Find(value => value.nInfluenceId == row._consume._key)?.nInfluenceVal ?? 0;
        var isEnough = owned >= row._consume._value;
        leftDown_WeiNum_lbl.Text = Global.GetTip(isEnough ? "XK_Attr_Tip1" : "XK_Attr_Tip2", owned, row._consume._value);
        upGuanzhiBtnRedPoint_go.SetActive(isEnough);
    }

    private void OpenItemDetail(object? wanted)
    {
        if (!int.TryParse(wanted?.ToString(), out var hero)) return;
        openDetailHeroId = hero;
        Logic.SendMsg(XiaKePanelLogic.OneHero, hero);
    }

    // From one to the next of those whom the player has.

    private void LookUpOne(HeroDataNode hero)
    {
        var place = allXiaKeDatas.FindIndex(data => data.heroId == hero.nHeroId);
        if (place < 0) return;
        Turn(place > 0 && allXiaKeDatas[place - 1].heroDataNode is not null
            ? allXiaKeDatas[place - 1] : allXiaKeDatas.FindLast(data => data.heroDataNode is not null));
    }

    private void LookNextOne(HeroDataNode hero)
    {
        var place = allXiaKeDatas.FindIndex(data => data.heroId == hero.nHeroId);
        if (place < 0) return;
        Turn(allXiaKeDatas.ElementAtOrDefault(place + 1) is { heroDataNode: not null } next ? next : allXiaKeDatas[0]);
    }

    private void Turn(XiaKeData? target)
    {
        if (target?.heroDataNode is null) return;
        openDetailHeroId = target.heroId;
        MsgDispatch.SendMsg(OpenDetail, target.heroId);
    }
}
