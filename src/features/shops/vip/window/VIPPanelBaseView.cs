using DataLibrary;
using Vipwindow;

namespace Lantern;

/// <summary>The VIP window: the rank and its gifts, jade, cards and soul jade.</summary>
public sealed partial class VIPPanelBaseView : VipLevelsView
{
    private const int Levels = 0, Pay = 1, Cards = 2, Lifetime = 3, SoulJade = 4;
    private const int SoulJadeFunction = 2230;
    private const int Shown = 10;

    public Sprite vipBtnSpr_spr = null!;
    public Sprite chongzhiBtnSpr_spr = null!;
    public Sprite yueKaBtnSpr_spr = null!;
    public Sprite foreverKaBtnSpr_spr = null!;
    public int panelType;
    public VipPayPanelView? vipPayPanel;
    public YueKaPanelView? monthanweekPanel;
    public ForeverVipPanelView? ForeverVipPanel;
    public SoulJadePayPanelView? soulJadePanel;
    public string SelectSpr = "";
    public string UnSelectSpr = "";

    protected override Node LevelPage => TeQuanPanel_pre;

    private (Sprite Ground, Sprite? Marker, Component? Page)[] Tabs =>
    [
        (vipBtnSpr_spr, vipSelect_spr, TequanGiftPanel), (chongzhiBtnSpr_spr, chongzhiSelect_spr, vipPayPanel),
        (yueKaBtnSpr_spr, yueKaSelect_spr, monthanweekPanel), (foreverKaBtnSpr_spr, foreverKaSelect_spr, ForeverVipPanel),
        (soulJadeBtn_go.Get<Sprite>()!, null, soulJadePanel),
    ];

    public override void Init(object? param)
    {
        if (param is not int wish) return;
        Go(wish switch
        {
            2 or Functions.BuyJade => Pay,
            3 or Functions.MonthCards => Cards,
            4 or Functions.LifetimeCard => Lifetime,
            5 or SoulJadeFunction => SoulJade,
            _ => Levels,
        });
    }

    public void RefreshChildPanel(int panelType)
    {
        var tabs = Tabs;
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].Ground.SpriteName = i == panelType ? SelectSpr : UnSelectSpr;
            tabs[i].Marker.OrNull()?.Node.SetActive(i == panelType);
            if (i != panelType) tabs[i].Page.OrNull()?.Node.SetActive(false);
        }
        Chongzhi_lbl.Text = Global.GetTip(panelType == Pay ? "VIP_TeQuan" : "VIP_Chonzhi");
        UpInfo_go.SetActive(panelType == Levels);
        switch (panelType)
        {
            case Levels: ChangeVIPLevelPanel(LevelToShow); break;
            case Pay: InitPayPanel(); break;
            case Cards: InitMonthAndWeek(); break;
            case Lifetime: InitForeverVipPanel(); break;
            case SoulJade: InitSoulJadePayPanel(); break;
        }
    }

    public override void VipPanelState(object? param)
    {
        base.VipPanelState(param);
        if (param is not s_c_vip_info_res) return;
        RefreshChildPanel(panelType);
        My.Character.mVipLevel = curVipLv;
        SubstituteTypeBtn(null);
    }

    public void SubstituteTypeBtn(object? param) => soulJadeBtn_go.SetActive(VIPPanelViewData.isOpenSubstitutePanel);

    public override void ChangeVIPLvprogressBars()
    {
        VIPLevel_lbl.Text = curVipLv.ToString();
        var next = VipRows.Of(curVipLv + 1);
        var need = (next ?? VipRows.Of(curVipLv))?._need_exp ?? 0;
        var have = next is null ? need : curExp;
        progressTxt_lbl.Text = $"{have / Shown}/{need / Shown}";
        progressBarsValue_spr.FillAmount = need > 0 ? (float)have / need : 1;
        manji_obj.SetActive(next is not null);
        manJiTxt_lbl.Text = next is null ? Global.GetTip("VIP_ManJi") : "";
        if (next is null) return;
        chongZhiNum_lbl.Text = Global.GetTip("VIP_13", (need - curExp) / Shown);
        nextVipLv_lbl.Text = Global.GetTip("VIP_12", curVipLv + 1);
    }

    /// <summary>Up to the level after his own, as far as the list goes.</summary>
    public override void UpdateLevelRed(List<LevelAwardState> list) =>
        vipLevelRed.SetActive(list.Take(curVipLv + 1).Any(state => state.freeState == 1));

    public void UpDateMonthRed(object? param)
    {
        monthCardRed.SetActive(RedPointTipsData.HasRedPoint(Functions.MonthCards));
        vipLevelRed.SetActive(RedPointTipsData.HasRedPoint(Functions.Recharge));
        foreverKaRp_spr.Node.SetActive(RedPointTipsData.HasRedPoint(Functions.LifetimeCard));
    }

    public void InitPayPanel()
    {
        var there = vipPayPanel;
        vipPayPanel = Page(vipPayPanel, ChongZhiPanel_pre);
        there.OrNull()?.Init();
    }

    public void InitMonthAndWeek()
    {
        var there = monthanweekPanel;
        monthanweekPanel = Page(monthanweekPanel, YueKaPanel_pre);
        there.OrNull()?.Init();
    }

    public void InitForeverVipPanel()
    {
        var there = ForeverVipPanel;
        ForeverVipPanel = Page(ForeverVipPanel, ForeverVipPanel_pre);
        there.OrNull()?.InitShowInfo();
    }

    public void InitSoulJadePayPanel()
    {
        soulJadePanel = Page(soulJadePanel, SoulJadePayPanel_pref);
        soulJadePanel.Init();
    }

    public void LoadMoneyInfoShow()
    {
        var strip = moneyInfo_pre.Copy(moneyInfo_tf);
        strip.Name = moneyInfo_pre.Name;
        strip.SetActive(true);
    }

    public void GuanBiBtnClick() => SystemOpenUtil.ClosePanel(Functions.Recharge);

    public void VipBtnClick()
    {
        if (panelType == Levels) return;
        ToServer.vip.VIPStateAndLevelRewards();
        Go(Levels);
    }

    public void ChongzhiBtnClick() => Choose(Pay);

    public void YueKaBtnClick() => Choose(Cards);

    public void ForeverCardBtnOnClick() => Choose(Lifetime);

    public void SoulJadeBtnClick() => Choose(SoulJade);

    /// <summary>From any page to the jade, and from there to the privileges.</summary>
    public void ChongZhiBtnClick() => Go(panelType == Pay ? Levels : Pay);

    /// <summary>For scripts.</summary>
    public void ForeverKaBtnClick() { }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadMoneyInfoShow();
        Global.LoadEffect("vip_effect", eff_spr);
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_SubstituteOpenState, SubstituteTypeBtn);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, UpDateMonthRed);
        yueKaBtn_go.SetActive(SystemOpenUtil.CheckUIDOpen($"{Functions.MonthCards}"));
        foreverKaBtn_go.SetActive(SystemOpenUtil.CheckUIDOpen($"{Functions.LifetimeCard}"));
        base.OnCreate();
        UpDateMonthRed(null);
    }

    private void Choose(int page)
    {
        if (panelType != page) Go(page);
    }

    private void Go(int page)
    {
        panelType = page;
        RefreshChildPanel(page);
    }
}
