using DataLibrary;
using GodWeapon;

namespace Lantern;

/// <summary>The slots of a weapon. Refining one draws another of its options.</summary>
public sealed partial class ShenBingWashPanelView : Component
{
    private readonly List<refineItemView> rows = [];
    private GodWeaponInfo? weapon;

    /// <summary>The row that was sent for refining; its answer lets the light run.</summary>
    private int lastRefineIndex = -1;

    private static ShenBingPanelViewDataLogic Logic => ModelManager.Instance.Get<ShenBingPanelViewDataLogic>();

    public void ShowPanel(GodWeaponInfo weaponInfo, bool isResetBool)
    {
        weapon = weaponInfo;
        rows.Clear();
        Rows.Fill<refineItemView, (int Slot, godWeapon_refineDB Row)>(my_grid, RefineItem_pref, WeaponRows.Slots(weapon.id), (row, slot) =>
        {
            rows.Add(row);
            var pick = slot.Slot <= weapon.refineList.Count ? weapon.refineList[slot.Slot - 1].selectIndex : 0;
            row.SetView(slot.Row, pick, isResetBool && lastRefineIndex == slot.Slot - 1);
        });
        auto_go.SetActive(Logic.GetBuyAutoDic(weapon.id, true));
        Process_Item_Change();
    }

    public void Open()
    {
        if (weapon is { refineList.Count: > 0 }) back_go.QXShow();
        else Global.Alert(Global.GetTip("ShenBing_ReFineTip"));
    }

    public void Close()
    {
        if (Logic.refineItem is { } spinning) spinning.ShenBing_CloseWashPanel();
        back_go.QXHide();
    }

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyItemChange, Process_Item_Change);
        this.Listen(ShenBingPanelViewDataLogic.FinishRefineAnim, () => lastRefineIndex = -1);
        this.Listen<refineItemView>(refineItemView.Tapped, RefineSendAction);
    }

    private void RefineSendAction(refineItemView row)
    {
        if (weapon is null || !rows.Contains(row)) return;
        foreach (var each in rows) each.HideSelect();
        lastRefineIndex = rows.IndexOf(row);
        Logic.SendRefineMsg(weapon.id, lastRefineIndex + 1);
    }

    private void Process_Item_Change()
    {
        if (weapon is null) return;
        var first = WeaponRows.Slots(weapon.id).FirstOrDefault().Row;
        if (CellPair.WholeOf(first?._cost_item) is not [var cost, ..]) return;
        PriceTag.Show(refineItem_spr, refineNun_lbl, cost.Id, InterItemDef.GetItemNumInBag(cost.Id));
    }

    private void AutoClick()
    {
        if (weapon is null) return;
        Logic.SetBuyAutoDic(weapon.id, true);
        auto_go.SetActive(Logic.GetBuyAutoDic(weapon.id, true));
    }
}

/// <summary>A slot with its options. When one has been drawn anew, a light runs over them and stops there.</summary>
public sealed partial class refineItemView : Component
{
    public const string Tapped = "refineItemView_Tapped";

    private const string Picked = "[448CBD]{0} [45BC55]+{1}", Other = "[A19183]{0} +{1}";
    private const int FastSteps = 10, LeastSteps = 14;
    private const float Fast = 0.1f, Slow = 0.3f;

    private IEnumerator<int>? spin;
    private godWeapon_refineDB? row;
    private int belong;
    private double due;

    private static ShenBingPanelViewDataLogic Logic => ModelManager.Instance.Get<ShenBingPanelViewDataLogic>();

    /// <param name="picked">The option that counts, from 1; 0 while the slot is closed.</param>
    /// <param name="isDrawn">The player has just refined this slot.</param>
    public void SetView(godWeapon_refineDB slot, int picked, bool isDrawn)
    {
        (row, belong) = (slot, picked);
        if (isDrawn && picked > 0 && picked <= UILabels.Count && Node.Active) DoAnim();
        else if (spin is null) ShowData();
        if (isDrawn && spin is null) MsgDispatch.SendMsg(ShenBingPanelViewDataLogic.FinishRefineAnim);
    }

    /// <summary>The panel closes: the light stands still at once.</summary>
    public void ShenBing_CloseWashPanel() => EndAnim();

    public void HideSelect() => select_tf.QXHide();

    protected override void OnEnable() => HideSelect();

    protected override void OnDisable()
    {
        if (spin is not null) EndAnim();
    }

    protected override void OnUpdate()
    {
        if (spin is null || Clock.Now < due) return;
        if (!spin.MoveNext()) EndAnim();
    }

    private void DoAnim()
    {
        (Logic.refineItem, Logic.GetShenBingRefreshIsOver, due) = (this, false, 0);
        select_tf.QXShow();
        spin = Steps().GetEnumerator();
    }

    private IEnumerable<int> Steps()
    {
        for (var step = 0; ; step++)
        {
            var option = step % UILabels.Count;
            select_tf.SetParent(UILabels[option].Node.Parent!);
            select_tf.LocalPosition = default;
            due = Clock.Now + (step < FastSteps ? Fast : Slow);
            yield return option;
            if (step >= LeastSteps && option + 1 == belong) yield break;
        }
    }

    private void EndAnim()
    {
        (spin, Logic.refineItem, Logic.GetShenBingRefreshIsOver) = (null, null, true);
        ShowData();
        MsgDispatch.SendMsg(ShenBingPanelViewDataLogic.FinishRefineAnim);
    }

    private void ShowData()
    {
        if (row is null) return;
        var options = WeaponRules.Options(row);
        foreach (var (i, label) in UILabels.Index())
        {
            label.Node.Parent!.SetActive(i < options.Length);
            if (i >= options.Length) continue;
            var (type, value) = options[i];
            label.Text = string.Format(i == belong - 1 ? Picked : Other,
                Global.GetAttributeName(type, show_selfName: true), Global.GetAttributeNum(type, value));
        }
        if (CellPair.WholeOf(row._cost_item) is [var cost, ..]) PriceTag.ShowCost(item_spr, needNum_lbl, cost.Id, cost.Amount);
        lock_lbl.Text = Global.GetTip("ARMOURY_SLOT_OPENS", row._need_strengthen_lv);
        lock_go.SetActive(belong == 0);
        unlock_go.SetActive(belong > 0);
    }

    private void ItemClick()
    {
        if (!Logic.GetShenBingRefreshIsOver) Global.Alert(Global.GetTip("ShenBing_Tip_1"));
        else MsgDispatch.SendMsg(Tapped, this, true);
    }
}
