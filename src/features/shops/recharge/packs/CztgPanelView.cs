using GameActivity2;

namespace Lantern;

/// <summary>Packs for money, one kind of sale to a tab. Whoever has bought none may take all of them at once.</summary>
public sealed partial class CztgPanelView : CustomBehavior
{
    public const int Window = 61, Packs = 178;

    private const string PanelName = "cztgpanel";
    private const int RechargeWindow = 65, Grades = 1;
    private const float Small = 0.8f;

    public int iconId;
    public S_C_SendSuperValueSpeicalPurchasingPanel? panelMsg;
    public Countdown? countTimeCor;
    public readonly List<CztgBuyItemView> buyItemList = [];
    public readonly List<PubItemView> onekeyAwardList = [];
    public CztgTagItemView? curSelectBtnView;

    private readonly EffectSet effects = new();

    public override void Init(object? param)
    {
        if (param is null) return;
        iconId = BusParam.Get<int>(param, "activityId");
        if (BusParam.Get<int>(param, "enterId") is > 0 and var entrance) LoadActivityButtons(entrance);
    }

    public void LoadActivityButtons(int enterId)
    {
        CztgTagItemView? chosen = null;
        var sales = My.Session.iconEnterIdDic.GetValueOrDefault(enterId) ?? [];
        var open = sales.Where(sale => SystemOpenUtil.CheckUIDOpen(sale.Key.ToString()));
        Rows.Fill(tagItem_grid, CztgTagItem_pref, open, (cell, entry, _) =>
        {
            cell.Name = entry.Key.ToString();
            var tab = cell.Need<CztgTagItemView>();
            tab.Init(entry.Value);
            if (!chosen || entry.Key == iconId) chosen = tab;
        });
        tagItem_sv.ResetPosition();
        chosen.OrNull()?.TagClick();
    }

    public void CztgClickBtn(CztgTagItemView? tab)
    {
        if (!tab) return;
        curSelectBtnView.OrNull()?.Select(false);
        curSelectBtnView = tab;
        tab.Select(true);
        SendMsg(tab.IconPic!.nID);
    }

    public void SendMsg(int iconId) => ToServer.GameActivity.SpecialPurchasePacks(new() { nIconId = iconId });

    public void RefreshPanel()
    {
        if (panelMsg is null) return;
        SetCountTime();
        SetTitleImage();
        SetBuyItem();
        SetOnekeyAward();
    }

    public void SetCountTime()
    {
        countTimeCor.OrNull()?.Stop();
        if (panelMsg!.nCountdown < 1) countTime_lbl.Text = Global.GetTip("P&G_P_P&6");
        else CountTime(panelMsg.nCountdown);
    }

    public void CountTime(int second) => countTimeCor = Countdown.Start(countTime_lbl, second, AskAgain,
        left => Global.GetTip("GAMEACTIVITY_TIME", TimeFormatHelper.ConvertTime(left, false, false)));

    /// <summary>Without one the last picture stays.</summary>
    public void SetTitleImage() => CommonTexture.Change(title_tex, panelMsg!.sBgPicId ?? "");

    public void SetBuyItem()
    {
        var packs = panelMsg!.giftList;
        Rows.Fill(buyItem_grid, CztgBuyItem_pref, packs, (cell, pack, i) =>
        {
            var view = cell.Need<CztgBuyItemView>();
            if (!buyItemList.Contains(view)) buyItemList.Add(view);
            view.Init(pack, curSelectBtnView!.IconPic!.nID, i);
        });
        buyItem_sv.ResetPosition();
        var bought = packs.Count(pack => pack.nState > 0);
        onekeyBuy_go.SetActive(bought < packs.Count);
        Global.SetGreyRecursively(onekeyBuy_go, bought > 0);
    }

    public void SetOnekeyAward()
    {
        onekeyTips_lbl.Text = panelMsg!.sOneKeyBuyDesc ?? "";
        if (JsonDB.Get_RechargeGradeDB(panelMsg.nOneKeyBuyRcgId) is { } grade)
        {
            onekeyBuyBtn_lbl.Text = Global.GetTip("P&C_P&35", GameSdkManager.instance.GetAmountShow(grade._rechargePrice));
        }
        var awards = panelMsg.oneKeyBuyAwards.Select(award => CztgBuyItemView.Item(award, Small));
        onekeyAwardList.Clear();
        onekeyAwardList.AddRange(ItemCell.Fill(onekeyAward_grid, awards));
        onekeyAward_sv.ResetPosition();
    }

    public void OnekeyBuyClick()
    {
        if (panelMsg is null) return;
        if (panelMsg.giftList.Exists(pack => pack.nState > 0)) Global.Alert(Global.GetTip("P&C_P&34"));
        else GameSdkManager.instance.SDK_Pay(panelMsg.nOneKeyBuyRcgId, "");
    }

    public void PlayEffect() => effects.Play("ui_cztg_effect", effect_tf);

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        onekeyBuy_go.OnClick(OnekeyBuyClick);
        this.ListenRecord<S_C_SendSuperValueSpeicalPurchasingPanel>(Window, Packs, CommonLuaMsg);
        this.ListenRecord<RechargePanelNamespace.RechargePanel>(RechargeWindow, Grades, _ => AskAgain());
        this.Listen<CztgTagItemView?>("GameActivityView_CztgClickBtn", CztgClickBtn);
        PlayEffect();
    }

    private void AskAgain()
    {
        if (curSelectBtnView is { Destroyed: false, IconPic: { } icon }) SendMsg(icon.nID);
    }

    /// <summary>An answer for another tab comes too late.</summary>
    private void CommonLuaMsg(S_C_SendSuperValueSpeicalPurchasingPanel packs)
    {
        if (packs.nActType != curSelectBtnView.OrNull()?.IconPic?.nActType) return;
        panelMsg = packs;
        RefreshPanel();
    }
}
