/*
 * Shows two pages of hero draws, letters and visits, with their prices, draws left and free draws,
 * and sends the chosen draw to the server. Init asks for the present numbers; they come back
 * through the Refreshed message, which fills the offers and keeps one node for each kind. The
 * clicks read these nodes, so nothing can be drawn before the numbers have come.
 */
using hero;
using LogicLibrary;

namespace Lantern;

/// <summary>Heroes are drawn with letters or by visits, one or five at a time.</summary>
public sealed partial class XiaKeZhaoMuPanelView : CustomBehavior
{
    public const string Refreshed = "refreshShowInfo_ZM", FreeRefreshed = "refreshFreeInfo_ZM";

    private const int Several = 5;

    // The last draw, which the results offer again

    public static bool zhaoMuIs;
    /// <summary>
    /// Static, so the choice can be read without a reference to this panel. Draw sets these fields
    /// together, and they tell nothing before a first draw.
    /// </summary>
    public static string curSelect_GoldId = "";
    public static int curSelect_GoldNum;
    public static string curSelect_Desc = "";
    public static int curSelect_Type;
    public static int curSelect_Num;
    public static int curSelect_MsgId;

    public DrawOfferView zhaoMu1 = null!;
    public DrawOfferView zhaoMu5 = null!;
    public DrawOfferView baiFang1 = null!;
    public DrawOfferView baiFang5 = null!;

    public RecruitPanelNode? recruitPanelNode_ZM;
    public RecruitPanelNode? recruitPanelNode_BF;

    private int curShowIndex = HeroRules.Recruiting;

    public static bool openIs => UIManager.GetInstance().IsPanelDisplay("xiakezhaomupanel");

    /// <summary>Letters or visits.</summary>
    public int GetCurShowIndex
    {
        get => curShowIndex;
        set
        {
            curShowIndex = value;
            // The hidden page is scaled to 0 and not switched off. Any value besides Recruiting
            // shows the visits.
            contentLeft_go.QXSetScaleAll(value == HeroRules.Recruiting ? 1 : 0);
            contentRight_go.QXSetScaleAll(value == HeroRules.Recruiting ? 0 : 1);
            RefreshChangeBtnRpShowState();
        }
    }

    private static XiaKePanelLogic Logic => ModelManager.Instance.Get<XiaKePanelLogic>();

    public override void Init(object? param)
    {
        // The parameter may be missing or of another type; it is null then, and the offers wait
        // for the answer to the request sent at the end.
        RefreshPanelShowInfo(param as S_C_RecruitPanel);
        // The choice does not carry over from one opening to the next, and the icon has to be
        // brought in line with it.
        Logic.GetGouAnimState = false;
        RefreshGouAnimState();
        left_Info2_lbl.Text = Souls(HeroRules.Recruiting);
        rightInfo2_lbl.Text = Souls(HeroRules.Visiting);
        var heroes = JsonDB.HeroCfgDBDict.Values.OrderBy(row => row._aptitude).ToArray();
        ShowFaces(lettersFaces_go, heroes);
        // Letters show the heroes from the lowest aptitude up, visits from the highest down.
        ShowFaces(visitsFaces_go, heroes.Reverse());
        Logic.SendMsg(XiaKePanelLogic.AskDraws);

        static string Souls(int kind) =>
            JsonDB.Get_HeroRecruitRuleDB(kind) is { } row ? Global.GetTip("XK_ZhaoMuGetTip_3", row._heroSoulNum) : "";
    }

    public void RefreshPanelShowInfo(S_C_RecruitPanel? told)
    {
        foreach (var node in told?.list ?? [])
        {
            switch (node.nType)
            {
                case HeroRules.Recruiting:
                    recruitPanelNode_ZM = node;
                    Show(node, zhaoMu1, zhaoMu5, zhaoMuTip_lbl, "P&X_K_Z_M_P&3", "HEROES_WRITE_FIVE");
                    break;
                case HeroRules.Visiting:
                    recruitPanelNode_BF = node;
                    Show(node, baiFang1, baiFang5, baiFangTip_lbl, "P&X_K_Z_M_P&8", "HEROES_VISIT_FIVE");
                    break;
            }
        }
        // The full message carries the free draws too, so both kinds of message end in the same
        // place.
        RefreshFreeInfo(told);

        static void Show(RecruitPanelNode node, DrawOfferView one, DrawOfferView five, Label left, string draw, string drawFive)
        {
            if (HeroRules.Price(node.nType, several: false) is { } price) one.SetPrice(Global.GetTip(draw), price.Item, price.Count);
            if (HeroRules.Price(node.nType, several: true) is { } more) five.SetPrice(Global.GetTip(drawFive), more.Item, more.Count);
            left.Text = Global.GetTip("Xk_ZhaoMu_RemainTimesTip", node.nRemainCnt);
        }
    }

    public void RefreshFreeInfo(S_C_RecruitPanel? told)
    {
        foreach (var node in told?.list ?? [])
        {
            // Only the single offers can be free, as the server takes payment for five in any
            // case. A kind that belongs to neither page gives null and is passed over.
            var offer = node.nType == HeroRules.Recruiting ? zhaoMu1 : node.nType == HeroRules.Visiting ? baiFang1 : null;
            if (offer) offer.SetFree(node.nFreeCnt, node.nTime);
        }
        RefreshChangeBtnRpShowState();
    }

    public void ZhaoMu1Click() => Draw(zhaoMu1, recruitPanelNode_ZM, 1, "Xk_ZhaoMuTip1");

    public void ZhaoMu5Click() => Draw(zhaoMu5, recruitPanelNode_ZM, Several, "Xk_ZhaoMuTip2");

    public void BaiFang1Click() => Draw(baiFang1, recruitPanelNode_BF, 1, "Xk_BaiFangTip1");

    public void BaiFang5Click() => Draw(baiFang5, recruitPanelNode_BF, Several, "Xk_BaiFangTip2");

    public void GouClick() => Logic.GetGouAnimState = !Logic.GetGouAnimState;

    public void LeftClick() => GetCurShowIndex = HeroRules.Recruiting;

    public void RightClick() => GetCurShowIndex = HeroRules.Visiting;

    /// <summary>For scripts: nothing here asks for it.</summary>
    public void GoldNotEnoughTip(string goldId) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Text = Global.GetTip("XZ_ZM_MoneyNoEnoughTip"), LButtonFont = Global.GetTip("C_cancel2"),
        RButtonFont = Global.GetTip("B_S_P_3"), RCallBack = OpenChongZhi,
    }, true);

    protected override void OnCreate()
    {
        zhaoMu1.OnDraw(ZhaoMu1Click);
        zhaoMu5.OnDraw(ZhaoMu5Click);
        baiFang1.OnDraw(BaiFang1Click);
        baiFang5.OnDraw(BaiFang5Click);
        // The marks on the arrows read IsFree of these two offers, so a turn in either has to
        // refresh them.
        zhaoMu1.Turned = baiFang1.Turned = RefreshChangeBtnRpShowState;
        this.Listen<S_C_RecruitPanel>(Refreshed, RefreshPanelShowInfo);
        this.Listen<S_C_RecruitPanel>(FreeRefreshed, RefreshFreeInfo);
        this.Listen(XiaKePanelLogic.SkipChanged, RefreshGouAnimState);
    }

    private static void OpenChongZhi()
    {
        const int page = 2;
        SystemOpenUtil.OpenPanel(Functions.Recharge, page);
    }

    /// <summary>Some who may come.</summary>
    private static void ShowFaces(Node faces, IEnumerable<HeroCfgDB> heroes)
    {
        // Zip stops at the shorter side: surplus heroes are not shown, and surplus cards keep what
        // they had.
        foreach (var (card, row) in faces.GetAllBelow<CompanionCardView>().Zip(heroes))
        {
            HeroCardView.ShowFigure(card, row);
            card.ShowStars(row._initStar);
        }
    }

    /// <summary>The server says what is free and what must be paid.</summary>
    private static void Draw(DrawOfferView offer, RecruitPanelNode? node, int count, string tooFew)
    {
        if (node is null) return;
        // Spares the request when the day has too few draws left: with 3, five are turned down
        // here while a single one goes on.
        if (node.nRemainCnt < count)
        {
            Global.Alert(Global.GetTip(tooFew));
            return;
        }
        if (HeroRules.Price(node.nType, count > 1) is not { } price) return;
        // Remembered before the request goes out, so the choice is already there when the answer
        // arrives.
        zhaoMuIs = true;
        (curSelect_GoldId, curSelect_GoldNum, curSelect_Desc) = (price.Item.ToString(), price.Count, offer.Caption);
        (curSelect_Type, curSelect_Num, curSelect_MsgId) = (node.nType, count, XiaKePanelLogic.Draw);
        Logic.SendMsg(curSelect_MsgId, curSelect_Type, curSelect_Num);
    }

    private void RefreshGouAnimState() => gouIcon_spr.Node.SetActive(Logic.GetGouAnimState);

    /// <summary>The arrow to the hidden page says when a draw is free there.</summary>
    private void RefreshChangeBtnRpShowState()
    {
        // The right arrow leads to the visits and the left one to the letters, as in RightClick
        // and LeftClick.
        rightBtnRp_go.SetActive(baiFang1.IsFree);
        leftBtnRp_go.SetActive(zhaoMu1.IsFree);
    }
}
