/*
 * Shows one hero on two pages, one for his strength and stars and one for his level. Init and the
 * refreshShowInfo message both lead to RefreshShowInfo, which sets the hero fields, and ShowPage
 * redraws everything from them. Buttons send their request through Ask, which then asks for the
 * hero again, and the answer comes back as that same message. Effects arrive separately, once
 * XiaKePanelLogic has seen that he grew.
 */
using hero;
using LogicLibrary;

namespace Lantern;

/// <summary>One hero: called, given stars, raised. All of it is read from what the server told last.</summary>
public sealed partial class XiaKeDetailPanelView : CustomBehavior
{
    public const string refreshShowInfo = "refreshShowInfo";
    public const string StartPlayUIEff = "PlayUIEffect";

    private const int Help = 222;
    private const string Chosen = "img_erjiyeqian1", Other = "img_erjiyeqian2";

    public Colour selectBtnLable = Colour.White;
    public Colour unSelectBtnLable = Colour.White;

    public HeroCardView card = null!;
    public List<DetailFightAttrItemView> allFightAttrItems = [];

    // The nations, in their order

    public List<Node> nationlityObjs = [];
    /// <summary>
    /// The four lists run in parallel: index i belongs to the nation with key i + 1, in the config
    /// as well as in the influence values.
    /// </summary>
    public List<Label> nationNames = [];
    public List<Label> influences = [];
    public List<Node> influenceArrows = [];

    public int selfHeroId;
    public HeroDataNode? selfHeroData;
    public HeroCfgDB? selfHeroCfgDb;

    /// <summary>Those he has, or will begin with.</summary>
    public int curStarNum;

    private readonly EffectSet effects = new();
    /// <summary>
    /// Outlives a refresh, so the answer to a raised level does not throw the player back to the
    /// first page.
    /// </summary>
    private bool showsLevel;

    public static bool openIs => UIManager.GetInstance().IsPanelDisplay("xiakedetailpanel");

    private static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    private bool IsActive => Logic.IsActive(selfHeroId);

    /// <summary>
    /// Never below 1, so a hero without a level yet is shown with the values of level 1.
    /// </summary>
    private int Level => Math.Max(1, selfHeroData?.nLevel ?? 0);

    public override void Init(object? param) => RefreshShowInfo(param as HeroDataNode);

    public void RefreshShowInfo(HeroDataNode? hero)
    {
        // Without a hero, or with one unknown to the config, the panel keeps what it shows.
        if (hero is null || JsonDB.Get_HeroCfgDB(hero.nHeroId) is not { } row) return;
        // Must stand before the next line: once selfHeroId is overwritten, a change of hero can no
        // longer be noticed.
        if (selfHeroId != hero.nHeroId) ForgetExperience();
        (selfHeroId, selfHeroData, selfHeroCfgDb) = (hero.nHeroId, hero, row);
        // With nStar 0 and an _initStar of 2, he is shown with 2 stars.
        curStarNum = hero.nStar > 0 ? hero.nStar : row._initStar;
        card.Show(row, curStarNum);
        buttons1_go.SetActive(IsActive);
        buttons2_go.SetActive(!IsActive);
        // The level page is for called heroes; for others the first page is shown, whatever was
        // open before.
        ShowPage(showsLevel && IsActive);
    }

    public void DetailClick() => ShowPage(level: false);

    public void UpLevelClick() => ShowPage(level: true);

    // Every request is followed by the question how he is now.

    public void HeChengClick() => Ask(XiaKePanelLogic.Activate);

    public void UpStarClick() => Ask(XiaKePanelLogic.AddStar);

    public void UpLevel_HeChengClick()
    {
        // Asked before the request, while the food is still in the bag. It lets Fill run the bar
        // full once.
        canIsUpLevel = Logic.IsCanUpLevel(selfHeroData);
        Ask(XiaKePanelLogic.RaiseLevel);
    }

    public void LeftLookClick() => MsgDispatch.SendMsg(XiaKePanelView.LookUp, selfHeroData);

    public void RightLookClick() => MsgDispatch.SendMsg(XiaKePanelView.LookNext, selfHeroData);

    public void HelpTipClick() => Global.ShowHelp(Help);

    public void CloseClick()
    {
        // Set before the message, so that a listener that checks it may sort again.
        Logic.GetDataIsCanSort = true;
        MsgDispatch.SendMsg(XiaKePanelLogic.UpdatedHeroes, null, true);
        UIManager.GetInstance().Close("xiakedetailpanel");
    }

    protected override void OnCreate()
    {
        foreach (var (i, nation) in nationlityObjs.Index())
        {
            if (JsonDB.Get_country_baseDB(i + 1) is not { } row) continue;
            nation.SetActive(row._country_show == 1);
            nationNames[i].Text = row._name;
        }
        this.Listen<HeroDataNode>(refreshShowInfo, RefreshShowInfo);
        this.Listen<string?>(StartPlayUIEff, PlayUIEffect);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => RefreshCosts());
    }

    protected override void OnDisable() => effects.HideAll();

    private void Ask(int request)
    {
        Logic.SendMsg(request, selfHeroId);
        // Comes second, so that the answer can already show what the request did.
        Logic.SendMsg(XiaKePanelLogic.OneHero, selfHeroId);
    }

    private void PlayUIEffect(string? effect)
    {
        if (effect is null) return;
        effects.Play(effect, effectParent_tf);
        // Emptied once played, because Celebrate takes a name that is still there as an effect to
        // come.
        Logic.playEffectName = "";
    }

    /// <summary>
    /// Needs the hero fields, so RefreshShowInfo has to have run before a tab is clicked.
    /// </summary>
    private void ShowPage(bool level)
    {
        showsLevel = level;
        Mark(detail_go, !level);
        Mark(upLevel_go, level);
        detailPanel_go.SetActive(!level);
        upLevelPanel_go.SetActive(level);
        ShowSummary();
        ShowInfluence();
        ShowStrength();
        RefreshCosts();
        if (level) ShowLevel();

        void Mark(Node tab, bool chosen)
        {
            tab.Get<Sprite>()!.SpriteName = chosen ? Chosen : Other;
            tab.GetBelow<Label>()!.Colour = chosen ? selectBtnLable : unSelectBtnLable;
        }
    }

    private void ShowSummary()
    {
        // The server's figure is used if there is one; otherwise the power is worked out from his
        // values at this level without stars.
        var power = selfHeroData!.nHeroCE > 0
            ? selfHeroData.nHeroCE : Global.ComputeFightByAttri(HeroRules.Values(selfHeroId, Level, stars: 0));
        left_ZhanLi_lbl.Text = power.ToString();
        left_ZiZhi_lbl.Text = Global.GetTip("P&X_K_D_P&6") + selfHeroCfgDb!._aptitude;
        left_Level_lbl.Text = Global.GetTip("P&X_K_D_P&5") + Level;
        zhuangJiInfo_lbl.Text = selfHeroCfgDb._desc;
    }

    /// <summary>What he is worth to each nation, and what his next star adds.</summary>
    private void ShowInfluence()
    {
        var now = HeroRules.Influence(selfHeroCfgDb!, selfHeroData!.nStar);
        // What the next star adds is read from the row of the star he has now. Where no star
        // follows, the list is empty, each gain is 0 and the arrows are hidden.
        var next = IsActive && NextStar is not null ? HeroRules.Star(selfHeroId, selfHeroData.nStar)?._addHeroInfluence ?? [] : [];
        foreach (var (i, label) in influences.Index())
        {
            label.Text = now.GetValueOrDefault(i + 1).ToString();
            var gain = next.FirstOrDefault(pair => pair._key == i + 1)._value;
            influenceArrows[i].SetActive(gain > 0);
            influenceArrows[i].GetBelow<Label>()!.Text = $"+{gain}";
        }
    }

    private void ShowStrength()
    {
        // The rows are fixed, so all are hidden first. Zip stops at the shorter side: with 6 rows
        // and 4 values, 2 rows stay hidden.
        foreach (var row in allFightAttrItems) row.Node.SetActive(false);
        if (IsActive)
        {
            var star = HeroRules.Star(selfHeroId, selfHeroData!.nStar);
            foreach (var (row, value) in allFightAttrItems.Zip(Logic.AttrSort(selfHeroData.heroAttr)))
            {
                row.Node.SetActive(true);
                row.RefreshShowInfo(value, star);
            }
            return;
        }
        // An uncalled hero has no values of his own here, so those of level 1 are shown, and the
        // null star leaves out the gain.
        foreach (var (row, value) in allFightAttrItems.Zip(HeroRules.Level(selfHeroId, 1)?._attr ?? []))
        {
            row.Node.SetActive(true);
            row.RefreshShowInfo(value, null);
        }
    }
}
