/*
 * Lists those who attacked the guild's pig. The data comes as the parameter on opening or as a
 * message while the window stands open, and both ways end in RefreshItemListInfoShow, which sorts
 * and redraws the list as a whole.
 */
using LogicLibrary;
using RaisePigs;

namespace Lantern;

/// <summary>Who was after the guild's pig.</summary>
public sealed partial class PigAttackInfoPanelView : CustomBehavior
{
    public const string panelName = "pigattackinfopanel";
    public const string PigAttackInfoPanel_Refresh = "PigAttackInfoPanel_Refresh";

    private const int WorstFirst = 0;

    public override void Init(object? param) => RefreshItemListInfoShow(param as S_C_AttackInfo);

    public void RefreshItemListInfoShow(S_C_AttackInfo? attackers)
    {
        var logic = ModelManager.Instance.Get<BangPaiActivityPanelLogic>();
        // Opening without data counts as an empty list, so the notice for no rows shows until a
        // message brings some.
        var rows = attackers is null ? [] : logic.AttackInfoSort(attackers.list, WorstFirst);
        Rows.Fill(listItem_grid, ItemPrefab, rows, (cell, row, _) => cell.Get<PigAttackInfoItemView>()!.InitShowInfo(listItem_sv, row));
        none_go.SetActive(rows.Count == 0);
        // The new list may be shorter than the one scrolled through before.
        listItem_sv.ResetPosition();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("PIG_ATTACKERS"), 560, 420);
        this.Listen<S_C_AttackInfo>(PigAttackInfoPanel_Refresh, RefreshItemListInfoShow);
    }
}
