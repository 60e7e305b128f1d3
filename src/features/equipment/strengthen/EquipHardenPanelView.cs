using DataLibrary;
using EquipSystem;

namespace Lantern;

/// <summary>Strengthens the places where gear is worn, once or again and again. The server says whether a blow succeeds.</summary>
public sealed partial class EquipHardenPanelView : EquipPageView
{
    private const float AutoSeconds = 0.5f;

    private AutoRoutine auto = null!;

    public bool isAutoReqHarden => auto.IsOn;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.Harden;

    /// <summary>Of the chosen place; one that was never worked on is at 0.</summary>
    private HardenDataNode State => EquipUpgradeViewData.Instance.hardenNodeDic.GetValueOrDefault(Piece?.mPosition ?? 0) ?? new();

    private EquipHardenDB? Step => HardenRules.Step(State.nLevel, State.nProgress);

    public void CancelAutoHarden() => auto.Stop();

    protected override void OnCreate()
    {
        base.OnCreate();
        auto = AutoRoutine.On(this, AutoSeconds, AutoClickHardenBtn,
            on => autoHarden_lbl.Text = on ? Global.GetTip("P&E_H_P&7") : Global.GetTip("P&E_H_P&2"));
        this.Listen<S_C_HardenResult>(EquipUpgradeViewData.EquipHardenResult, EquipHardenResult);
        this.Listen<EquipHardenMatItemView>(EquipUpgradeViewData.EquipHardenSelectMat, cell => ChooseStone(cell.Stone));
        this.Listen(InterProtocol.cNotifyItemChange, ShowHeld);
    }

    protected override IEnumerable<InterItem> Pieces() => Worn(EquipRules.HardenPositions);

    protected override bool MayChangePiece() => IsIdle();

    protected override void ShowPiece(InterItem piece, bool same)
    {
        ShowTarget(targetItem_tf, targetName_lbl, piece);
        ShowLevel(State);
        var goesOn = Step is { _nextId: not 0 };
        hardenUp_go.SetActive(goesOn);
        progress_go.SetActive(goesOn);
        maxTips_go.SetActive(!goesOn);
        values_lbl.Text = goesOn ? Global.GetTip("HARDEN_VALUES") : Global.GetTip("EQUIP_VALUES");
        PriceTag.ShowCost(needMoney_go, Money.Silver, Step?._consumeSilver ?? 0);
        ShowAttrItem(piece);
        if (same) return;
        selectNum = 1;
        LoadHardenStone();
    }

    /// <summary>Each value with what the level adds to it, and what the next level would add on top.</summary>
    private void ShowAttrItem(InterItem piece)
    {
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row) return;
        var (rate, next) = (HardenRules.RateAt(State.nLevel), HardenRules.RateAt(State.nLevel + 1));
        GainRows.Fill(attrItem_grid, piece.mTypeID,
            gain: attribute => HardenRules.Bonus(row, attribute, next) - HardenRules.Bonus(row, attribute, rate),
            bonus: rate > 0 ? attribute => HardenRules.Bonus(row, attribute, rate) : null);
    }

    /// <summary>While the routine runs, the player is told to stop it first.</summary>
    private bool IsIdle()
    {
        if (isAutoReqHarden) Global.Alert(Global.GetTip("AUTO_TIP"));
        return !isAutoReqHarden;
    }

    private void HardenNowClick()
    {
        if (IsIdle() && !doAnim) Strengthen();
    }

    private void AutoHardenClick()
    {
        if (isAutoReqHarden) CancelAutoHarden();
        else if (selectMatItemParam is not null) auto.Start(waitFirst: true);
    }

    /// <summary>The last request goes out although it cannot be paid: its refusal tells the player why the work has ended.</summary>
    private void AutoClickHardenBtn()
    {
        var canPay = Step is { _nextId: > 0 } step && Held >= selectNum && My.Character.mYinzi >= step._consumeSilver;
        if (!canPay) CancelAutoHarden();
        Strengthen();
    }

    private void Strengthen()
    {
        if (Piece is not { } piece || selectMatItemParam is not { } stone) return;
        ToServer.EquipSystem.StrengthenEquipment(new() { nPos = piece.mPosition, nItemId = stone.id, nCount = selectNum });
    }

    private void GotoMergeClick()
    {
        UIManager.GetInstance().CloseAllQxwindow();
        SystemOpenUtil.OpenPanel(Functions.Merging);
    }
}
