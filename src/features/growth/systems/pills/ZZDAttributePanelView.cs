using funcsystem;

namespace Lantern;

/// <summary>The two pills of a growth system: how many were taken, what they gave, and what the next ones will add.</summary>
public sealed partial class ZZDAttributePanelView : Component
{
    private const int First = 104, Second = 105, Take = 106;
    private const int Share = 17;
    private const string CloseEvent = "ZZDAttribute_CloseClick";

    /// <summary>Whichever system is meant, one of these hears its answers.</summary>
    private static readonly string[] Logics = ["HorseSystemLogic", "JadeSystemLogic", "PifengSystemLogic", "TrumpSystemLogic"];

    /// <summary>The function of the page; empty while the panel is closed.</summary>
    public string mType = "";

    /// <summary>The step that a system named last.</summary>
    public int mTypeID;
    public int mTypeID1;
    public int mTypeID2;
    public int CurShowTypeID;
    public int AlreadyUseNum;
    public int TotalUseNum;
    public int systemId;

    // What there is to take of each
    public int lowNum;
    public int HighNum;

    public void SetSystem(int system) => systemId = system;

    public string GetLuaName() => GrowthPageView.NameOf(mType);

    public void ShowZZDAttr(object? param)
    {
        // Every page has one of these, and all hear of it.
        if (!Node.Active) return;
        InitDefault();
        mObj.SetActive(true);
        UIManager.GetInstance().AddInternalPanelLayer(mObj, true, 1000);
        (mType, systemId) = (BusParam.Get<string>(param, "type") ?? "", BusParam.Get<int>(param, "systemId"));
        (mTypeID1, mTypeID2) = (BusParam.Get<int>(param, "typeid1"), BusParam.Get<int>(param, "typeid2"));
        Button1Label.Text = Global.GetTip("ZZDA_D_11575");
        Button2Label.Text = Global.GetTip("ZZDA_D_11576");
        Ask(First);
        FRESH_RED_POINT();
    }

    public void UpdateMedicalInfo(SysMedicalInfo? pills)
    {
        if (pills is null || !mObj.ActiveSelf) return;
        ChangeButtonState(pills.nMedicalType);
        title_label.Text = Global.GetTip(pills.nMedicalType == 2 ? "ID_HORSE_TITLE_INFO2" : "ID_HORSE_TITLE_INFO1");
        (AlreadyUseNum, TotalUseNum) = (pills.nNowUse, pills.nCanUse);
        mAttrTitle.Text = Global.GetTip(
            "ZZDA_D_11574", ColorFormatHelper.GetDefaultColorHex(), AlreadyUseNum, TotalUseNum, "[43ba27]", pills.nNextAdd);
        SetItemDate(true);
        SetFullLevelStatus(AlreadyUseNum >= TotalUseNum && pills.nNextAdd < 1);
    }

    public void UpdateMedicalResult(SysMedicalResult? result)
    {
        SetItemDate(false);
        if (result is { nResult: 1 }) Ask(CurShowTypeID == mTypeID1 ? First : Second);
    }

    public void UpdateSystemDate(funcsystem.funcsystem? state)
    {
        if (state is { windowparam: [var step, ..] }) mTypeID = step;
    }

    public void UpdatePanelRedPointState(S_C_PanelRedPoint? points)
    {
        if (points?.nSystemID == systemId)
        {
            if (points.nLowMedicalSpecified) lowNum = points.nLowMedical;
            if (points.nHighMedicalSpecified) HighNum = points.nHighMedical;
        }
        FRESH_RED_POINT();
    }

    public void FRESH_RED_POINT()
    {
        Button1Tip.SetActive(lowNum > 0);
        Button2Tip.SetActive(HighNum > 0);
    }

    public void Process_Item_Change(ItemChange change)
    {
        if (change.clientmsg != 1 && EquipUtil.IsItemInBag(change.position)) SetItemDate(false);
    }

    public void Button1Click()
    {
        if (CurShowTypeID != mTypeID1) Ask(First);
    }

    public void Button2Click()
    {
        if (CurShowTypeID != mTypeID2) Ask(Second);
    }

    public void UseButtonClick()
    {
        var pill = CurShowTypeID == 0 ? "" : CurShowTypeID == mTypeID1 ? "1" : CurShowTypeID == mTypeID2 ? "2" : "";
        Ask(Take, pill);
    }

    /// <summary>For scripts.</summary>
    public void ItemTipClick() => Global.ShowItemTips(CurShowTypeID);

    public void CloseClick() => MsgDispatch.SendMsg(CloseEvent, this, true);

    public void CloseClick2()
    {
        if (!mObj.ActiveSelf) return;
        Global.CloseButtonSound();
        InitDefault();
    }

    protected override void OnCreate()
    {
        InitDefault();
        this.Listen<object?>("ZZDAttribute_ShowZZDAttr", ShowZZDAttr);
        this.Listen(CloseEvent, CloseClick2);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen(LocalMsgType.FRESH_RED_POINT, FRESH_RED_POINT);
        this.Listen<S_C_PanelRedPoint?>(LogicLibrary.FaZhenSystemLogic.UPDATE_PANEL_REDPOINT, UpdatePanelRedPointState);
        foreach (var logic in Logics)
        {
            this.Listen<funcsystem.funcsystem?>(logic + "_SYSTEM_DATE", UpdateSystemDate);
            this.Listen<SysMedicalInfo?>(logic + "_UPDATE_MEDICAL_INFO", UpdateMedicalInfo);
            this.Listen<SysMedicalResult?>(logic + "_MEDICAL_RESULT", UpdateMedicalResult);
        }
    }

    protected override void OnDisable() => InitDefault();

    /// <summary>Closed, and empty.</summary>
    private void InitDefault()
    {
        (mType, mTypeID1, mTypeID2, CurShowTypeID, AlreadyUseNum, TotalUseNum) = ("", 0, 0, 0, 0, 0);
        Select(1);
        foreach (var label in new[] { Button1Label, Button2Label, UseButtonFont, mItemName, mItemNum, mAttrTitle }) label.Text = "";
        Button1Tip.SetActive(false);
        Button2Tip.SetActive(false);
        Global.SetGrey(UseButtonBG, true);
        foreach (var row in AttrObjs) row.SetActive(false);
        if (mObj.ActiveSelf) UIManager.GetInstance().RemoveInternalPanelLayer(mObj);
        mObj.SetActive(false);
    }

    private void Ask(int request, string text = "") => My.Session.LuaMsg(GetLuaName(), request, text);

    private void ChangeButtonState(int pill)
    {
        CurShowTypeID = pill switch { 1 => mTypeID1, 2 => mTypeID2, _ => 0 };
        if (pill is 1 or 2) Select(pill);
    }

    private void Select(int tab)
    {
        Button1BG.ShowChosen(tab == 1);
        Button2BG.ShowChosen(tab == 2);
    }

    /// <param name="fresh">The counters are new, so all of the pill is.</param>
    private void SetItemDate(bool fresh)
    {
        if (CurShowTypeID < 1 || !InterClient.mItemDesp2.TryGetValue(CurShowTypeID, out var thing) || thing._DB is not { } pill) return;
        var held = InterItemDef.GetItemNumInBag(CurShowTypeID);
        mItemNum.Text = $"[643319FF]{Global.GetTip("ZZDA_D_11573")}[-][43BA27FF]{held}";
        if (!fresh) return;
        ItemCell.Show(item_tf, CurShowTypeID);
        (mItemName.Text, mItemName.Colour) = (pill._name, EquipUtil.GetLabelColor(pill._quality, false));
        SetUseButton(pill);
        SetPointParam(pill, AlreadyUseNum, Math.Min(held, Math.Max(0, TotalUseNum - AlreadyUseNum)));
    }

    private void SetUseButton(itemdefDB pill)
    {
        if (DisplayGround.playerSystemDefDic.GetValueOrDefault(mTypeID) is not { } step) return;
        var early = step.grade < pill._need_param;
        UseButtonFont.Text = early ? pill._need_param + Global.GetTip("ZZDA_D_11577") : Global.GetTip("AURA_TAKE");
        Global.SetGrey(UseButtonBG, early);
    }

    private void SetPointParam(itemdefDB pill, int taken, long more)
    {
        foreach (var row in AttrObjs) row.SetActive(false);
        var gifts = Global.GetBasicAttribute(pill._item_id).Where(gift => gift.Value >= 1).Take(AttrObjs.Count);
        foreach (var (i, (type, each)) in gifts.Index())
        {
            AttrObjs[i].SetActive(true);
            var name = $"{ColorFormatHelper.GetAttrTypeColorHex()}{Global.GetAttributeName(type)}: [-]";
            AttrParams1[i].Text = name + ColorFormatHelper.GetAttrValueColorHex() + Amount(taken * each);
            AttrParams2[i].Text = "+" + Amount(Math.Max(1, more) * each);
        }
        mUIGrid.Reposition();

        string Amount(long value) => pill._sub_type == Share ? $"{value / 10f:0.#}%" : value.ToString();
    }

    private void SetFullLevelStatus(bool isFullLevel)
    {
        foreach (var arrow in nextPropArrows) arrow.SetActive(!isFullLevel);
        fullLevelGo.SetActive(isFullLevel);
        if (!isFullLevel) return;
        foreach (var label in AttrParams2) label.Text = "";
    }
}
