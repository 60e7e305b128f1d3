using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>A card: its story, its fates, and what it can be turned into.</summary>
public sealed partial class CardInfoView : CustomBehavior
{
    private const string effName = "kapaitanchuang_effect";

    public int itemID;
    public s_c_card_tips_info? info;
    public card_itemDB? DB;

    public Grid fade_tf = null!;
    public Grid jhFade_tf = null!;

    public readonly List<ItemTipsGotoBtnView> gotoBtnList = [];
    public CardBagItemView? itemView;

    private readonly EffectSet effects = new();
    private KeptPanel<SolvePanelView> solveView = null!;
    private KeptPanel<GetTheCardPanelView> getCardView = null!;

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    private static int Held => My.Character.mSpiritValue;

    public override void Init(object? param)
    {
        itemID = param is int card ? card : 0;
        CreateGotoBtn();
        Model.Send_BagItemOpenPanel(itemID);
    }

    public void OnClickResolve()
    {
        Global.OpenCloseSound();
        if (DB is null) return;
        var held = InterItemDef.GetItemNumInBag(DB._id);
        if (held < 1) Global.Alert(Global.GetTip("NONE_CARD"));
        else AskHowMany(SolvePanelView.Resolve, DB._decompose, held);
    }

    public void OnClickCompound()
    {
        Global.OpenCloseSound();
        if (DB is null) return;
        if (!CardRules.MayMake(My.Character.mVipLevel))
        {
            Confirm.Show(new TipParam
            {
                Text = Global.GetTip("CardInfoVip_Tips"), Width = 614, Height = 354,
                RCallBack = () => SystemOpenUtil.OpenPanel(Functions.Recharge),
            });
            return;
        }
        var (_, cost) = CellPair.Of(DB._fusion_cost_item);
        var most = cost == 0 ? 0 : Held / cost;
        if (most < 1) Global.Alert(Global.GetTip("P&I_C_P&4"));
        else AskHowMany(SolvePanelView.Make, DB._fusion_cost_item, most);
    }

    public void CloseClick()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close("cardinfo");
    }

    public void CreateFade(s_c_card_tips_info told)
    {
        Fill(fade_tf, fadeNum_lbl, fadeNone_lbl, "C_T1", "cardFateDbDic", Model.GetCardFateDbDic(), told.fateKeyList,
            key => JsonDB.Get_card_fateDB(key)?._name);
        Fill(jhFade_tf, jhFadeNum_lbl, jhFadeNone_lbl, "C_T2", "cardJhFateDbDic", Model.GetJhFateDbDic(), told.jhFateKeyList,
            key => JsonDB.Get_Beauty_FateDB(key)?._name);
    }

    public void SetUI()
    {
        if (DB is null) return;
        if (!itemView)
        {
            itemView = Global.AddWidget<CardBagItemView>(card_tf, CardBagItem_pref)!;
            itemView.Node.SetActive(true);
            itemView.StopTaps();
        }
        itemView.SetInfo(DB, false);
        biography_lbl.Text = DB._biography;
        Show(DB._decompose, resolveIcon_spr, resolveIcon_tex, resolvePrice_lbl);
        Show(DB._fusion_cost_item, compoundIcon_spr, compoundIcon_tex, compoundPrice_lbl);
        ShowMoney(UtilUIColor.Orange);
        Global.SetGreyRecursively(resolve_go, InterItemDef.GetItemNumInBag(DB._id) < 1);

        static void Show(string price, Sprite icon, TexturePicture picture, Label amount)
        {
            var (item, count) = CellPair.Of(price);
            Global.SetPrice(item.ToString(), count.ToString(), icon, picture, amount);
        }
    }

    protected override void OnCreate()
    {
        solveView = new("solvepanel", panel_tf);
        getCardView = new("getthecardpanel", panel_tf);
        resolve_go.OnClick(OnClickResolve);
        compound_go.OnClick(OnClickCompound);
        close_go.OnClick(CloseClick);
        LeadTo(fashion_go, fashionRp_go, Functions.Fashion);
        LeadTo(achieve_go, achieveRp_go, Functions.Goals);
        LeadTo(title_go, titleRp_go, Functions.Titles);
        this.Listen<s_c_card_tips_info>(CardSystemViewData.CardBag_OpenItemInfo, told =>
        {
            (info, DB) = (told, JsonDB.Get_card_itemDB(told.cardItemId));
            CreateFade(told);
            SetUI();
        });
        this.Listen<object?>(CardSystemViewData.CardResolveCloseBtn, _ => solveView.Hide());
        this.Listen<object?>(CardSystemViewData.CardGetCardCloseBtn, _ => getCardView.Hide());
        this.Listen<object?>(CardSystemViewData.Card_DecompositionInfo, _ =>
        {
            effects.Play(effName, effect_spr.Node);
            SetUI();
            ShowMoney(UtilUIColor.Green);
        });
        this.Listen<s_c_card_fusion>(CardSystemViewData.Card_CompoundInfo, ResultCardCompound);
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, () => ShowMoney(UtilUIColor.Green));
    }

    protected override void OnDestroy()
    {
        getCardView.Close();
        solveView.Close();
    }

    private void LeadTo(Node button, Node point, int function)
    {
        RedDot.Follow(this, point, function);
        button.OnClick(() =>
        {
            Global.OpenCloseSound();
            SystemOpenUtil.OpenPanel(function);
        });
    }

    private void ResultCardCompound(s_c_card_fusion told)
    {
        getCardView.Show(view => view.SetInfo(told));
        SetUI();
    }

    private void AskHowMany(int kind, string price, int most)
    {
        var wish = new Dictionary<string, object>
        {
            ["nType"] = kind, ["itemId"] = DB!._id, ["nStr"] = price, ["nNum"] = 1, ["nMax"] = most,
        };
        solveView.Show(view => view.SetInfo(wish), wish);
    }

    /// <summary>What he has, and the price of a card in the colour that says whether it is enough.</summary>
    private void ShowMoney(UtilUIColor enough)
    {
        Global.SetPrice(Money.Spirit.ToString(), StringHelper.GetMoneyShortNum(Held, 0), haveIcon_spr, haveIcon_tex, have_lbl);
        if (DB is null) return;
        var (_, cost) = CellPair.Of(DB._fusion_cost_item);
        compoundPrice_lbl.Colour = ColorFormatHelper.GetUIColor(Held >= cost ? enough : UtilUIColor.Red);
    }

    /// <summary>The active ones first, in green.</summary>
    private void Fill(
        Grid list, Label count, Label none, string tip, string index,
        Dictionary<int, List<int>> all, List<int> active, Func<int, string?> nameOf)
    {
        if (!all.TryGetValue(itemID, out var keys))
        {
            LoggerHelper.Info($"FMC  ---> CardSystemViewData.{index}不存在key  :{itemID}");
            keys = [];
        }
        var shown = active.Concat(keys.Except(active)).Take(keys.Count);
        Rows.Fill(list, fadeItem_pref, shown, (row, key, i) =>
        {
            var name = row.GetBelow<Label>()!;
            name.Text = nameOf(key) ?? "";
            name.Colour = ColorFormatHelper.GetUIColor(i < active.Count ? UtilUIColor.Green : UtilUIColor.Brown_Light);
            row.Name = key.ToString();
        });
        count.Text = Global.GetTip(tip, active.Count, keys.Count);
        none.Text = keys.Count > 0 ? "" : Global.GetTip("FADE_NONE");
    }

    private void CreateGotoBtn()
    {
        if (JsonDB.Get_itemdefDB(itemID) is not { _button_name.Length: > 0 } row) return;
        Rows.Fill<ItemTipsGotoBtnView, string>(goto_tf, gotoBtn_pref, row._button_name.Split('|'), (button, way) =>
        {
            button.InitData(way, row._item_id);
            gotoBtnList.Add(button);
        });
    }
}
