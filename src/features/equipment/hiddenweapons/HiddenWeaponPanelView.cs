using DataLibrary;
using HiddenWeapon;
using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

/// <summary>
/// The window of the hidden weapons: an overview of all, and pages where the player works on one of his own. While forces are rolled
/// he stays where he is.
/// </summary>
public sealed partial class HiddenWeaponPanelView : CustomBehavior
{
    public const string panelName = "hiddenweaponpanel";

    private readonly List<hiddenWeaponItemView> mainItemList = [];
    private readonly List<hiddenWeaponRefineItemView> itemList = [];

    private FunctionTabs tabs = null!;
    private int initSystemUid = Overview;
    private int initNid = -1;
    private int nAutoBuy;
    private hiddenWeaponRefineItemView? lastSelectItem;
    private hiddenWeapon_baseDB? lastSelectDB;
    private HiddenWeaponInfo? lastSelectInfo;

    private static HiddenWeaponSystemViewData viewData => HiddenWeaponTexts.Data;

    private static hiddenWeapon_publicDB? pubDB => HiddenWeaponRules.Common;

    private int selectUid => tabs.Chosen;

    private bool IsBusy => playingAnim || (_AutoRefine && cancel_go.Active);

    /// <param name="param">The function of a page, and after a bar the weapon to show there.</param>
    public override void Init(object? param)
    {
        var wish = param?.ToString()?.Split('|') ?? [];
        initSystemUid = wish.ElementAtOrDefault(0).QXToInt() is var page and > Overview and <= Quenching ? page : Overview;
        if (wish.Length > 1) initNid = wish[1].QXToInt();
        CheckBtnShowOrHide();
        OnClickTypeBtn(canFree ? Overview : initSystemUid);
        if (viewData.openInfo is { } known) UpdateOpenInfo(known);
        // The overview has asked already.
        if (selectUid != Overview) viewData.Send_OpenInfo();
    }

    protected override void OnCreate()
    {
        tabs = new FunctionTabs(this, itemParent_tf, OnClickTypeBtn);
        ui3DModel = UI3DModelMgr.Still(strengModel_spr.Node);
        auto = AutoRoutine.On(this, AutoSeconds, QuenchOnce, ShowAuto);
        InitSuitDic();
        this.Listen<S_C_HiddenWeaponPanel>(HiddenWeapon_OpenInfo, UpdateOpenInfo);
        this.Listen<S_C_HiddenWeapon_Active>(HiddenWeapon_Active, Result_Active);
        this.Listen<S_C_HiddenWeapon_Recast>(HiddenWeapon_Recast, Result_Recast);
        this.Listen<S_C_HiddenWeapon_Strengthen>(HiddenWeapon_Strengthen, Result_Strength);
        this.Listen<S_C_HiddenWeapon_QuenChing>(HiddenWeapon_Refine, Result_Refine);
        this.Listen<hiddenWeaponRefineItemView>(HiddenWeapon_ClickLeftItem, OnClickLeftItem);
        this.Listen<hiddenWeaponAttriPanelView>(HiddenWeapon_ClickJump, OnClickJump);
        this.Listen<int>(HiddenWeapon_ClickItem, OnClickItem);
        this.Listen((int)InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    /// <summary>There is nothing to work on before he has his first weapon.</summary>
    private void CheckBtnShowOrHide()
    {
        foreach (var tab in itemParent_tf.Node.Children)
        {
            var page = tab.Name.QXToInt();
            tab.SetActive(EquipFunction.IsOpen(page) && (page == Overview || !canFree));
        }
        itemParent_tf.Reposition();
    }

    private void OnClickTypeBtn(int page)
    {
        if (!MayLeave() || page == selectUid) return;
        tabs.Mark(page);
        nAutoBuy = 0;
        mainPanel_go.SetActive(page == Overview);
        panel_go.SetActive(page != Overview);
        hiddenWeaponStrengthPanel_go.SetActive(page == Strengthening);
        hiddenWeaponRecastPanel_go.SetActive(page == Recasting);
        hiddenWeaponRefinePanel_go.SetActive(page == Quenching);
        strengGouSpr_go.SetActive(false);
        refineGouSpr_go.SetActive(false);
        SendMsg();
        if (page == Overview) viewData.Send_OpenInfo();
        RefreshRp();
    }

    /// <summary>Draws the page for the chosen weapon.</summary>
    private void SendMsg()
    {
        if (lastSelectInfo is not { } weapon) return;
        switch (selectUid)
        {
            case Strengthening:
                SetStrengthUI();
                SetModel(lastSelectDB?._model ?? 0);
                break;
            case Recasting:
                // The page is drawn as soon as the server has said whether something waits.
                highest_go.SetActive(false);
                viewData.Send_Recast(AskWaiting, weapon.nId);
                break;
            case Quenching:
                SetRefineUI();
                break;
        }
    }

    private void CreateOtherItem(List<HiddenWeaponInfo> weaponInfoList)
    {
        weaponInfoList.Sort((one, other) => one.nId.CompareTo(other.nId));
        itemList.Clear();
        Rows.Fill<hiddenWeaponRefineItemView, HiddenWeaponInfo>(item_tf, hiddenWeaponRefineItem_pref, weaponInfoList, (cell, info) =>
        {
            cell.SetInfo(info);
            itemList.Add(cell);
            ShowOwned(info);
        });
        // By its number: another one may stand in its cell now.
        Select(itemList.Find(cell => cell.GetId() == initNid).OrNull() ?? itemList.FirstOrDefault());
        RefreshRp();
    }

    /// <summary>On the overview.</summary>
    private void ShowOwned(HiddenWeaponInfo info)
    {
        foreach (var cell in mainItemList.Where(cell => cell.GetDb()?._id == info.nId)) cell.SetInfo(info);
    }

    private void OnClickLeftItem(hiddenWeaponRefineItemView cell)
    {
        if (MayLeave() && cell.GetId() != lastSelectInfo?.nId) Select(cell);
    }

    private void Select(hiddenWeaponRefineItemView? cell)
    {
        if (!cell) return;
        (lastSelectItem, lastSelectDB, lastSelectInfo, initNid) = (cell, cell.GetDB(), cell.GetInfo(), cell.GetId());
        select_tf.SetParent(cell.Node);
        select_tf.QXReset();
        select_tf.SetActive(true);
        if (!IsBusy) SendMsg();
    }

    /// <summary>A weapon has changed, which may no longer be the chosen one.</summary>
    private void Adopt(HiddenWeaponInfo? told)
    {
        if (told is null) return;
        if (told.nId == lastSelectInfo?.nId) lastSelectInfo = told;
        itemList.Find(cell => cell.GetId() == told.nId).OrNull()?.SetInfo(told);
        ShowOwned(told);
    }

    private void OnClickJump(hiddenWeaponAttriPanelView popup)
    {
        if (itemParent_tf.Node.Find(popup.goSystemId.ToString()) is { ActiveSelf: true }) OnClickTypeBtn(popup.goSystemId);
        if (itemList.Find(cell => cell.GetId() == popup.nId) is { } weapon) OnClickLeftItem(weapon);
    }

    private void Process_Item_Change()
    {
        viewData.CheckHWRedPoint();
        RefreshRp();
        RefreshMainCanActiveRp();
        ShowRp(strengthRp_go, Strengthening);
        ShowRp(recastRp_go, Recasting);
        ShowRp(refineRp_go, Quenching);
    }

    private void RefreshRp() => itemList.ForEach(cell => cell.CheckRp(selectUid));

    private void RefreshMainCanActiveRp()
    {
        mainItemList.ForEach(cell => cell.CheckRp());
        ShowCenterData();
    }

    private void ShowRp(Node point, int page) => HiddenWeaponTexts.ShowRedPoint(point, lastSelectInfo?.nId ?? 0, page);

    private bool MayLeave()
    {
        if (IsBusy) Global.Alert(Global.GetTip("HW_Refine_Tip"));
        return !IsBusy;
    }

    private void CloseClick()
    {
        if (MayLeave()) UIManager.GetInstance().Close(panelName);
    }

    // What several pages show

    private static void ShowCosts(Grid place, IEnumerable<(int Item, int Count)> costs) => ItemCell.Fill(
        place, costs.Select(cost => new UtilItemParam { mTypeID = cost.Item, mZipNum = cost.Count, ShowNumInBag = true, freshNum = true }));

    private void ShowValues(Grid place, IEnumerable<(int Type, long Value, long More)> values) =>
        Rows.Fill<hiddenWeaponAttriItemView, (int Type, long Value, long More)>(
            place, hiddenWeaponAttriItem_pref, values, (row, value) => row.SetUI(value.Type, value.Value, value.More));

    /// <summary>The hidden powers of a weapon.</summary>
    private void CreateRecastHighestAttri(Grid parent, HiddenWeaponInfo info)
    {
        var lines = HiddenWeaponTexts.Powers(info, (name, value) => $"[705446]{name}[-][367B3A] +{value}[-]");
        Rows.Fill<hiddenWeaponAttriItemView, string>(parent, hiddenWeaponAttriItem_pref, lines, (row, line) => row.SetUI(line));
        nowHigh_sv.ResetPosition();
        recastHigh_sv.ResetPosition();
    }
}
