namespace Lantern;

// Lighting the chosen bead, and drawing its quality again: once, or until it is good enough.
public sealed partial class GodBeastPanelView
{
    private const float AutoSeconds = 0.5f;
    private const int Idle = -1, Running = 0, JustStopped = 1;

    /// <summary>The first of the qualities that a run can be for.</summary>
    private const int FirstTarget = 3;

    private AutoRoutine auto = null!;

    /// <summary>Which price was chosen last.</summary>
    private int buyType = 1;

    /// <summary>The answer that comes after a run was stopped opens no wheel.</summary>
    private int IsAutoEnd = Idle;

    private Node[] Marks => [gou1Gou_go, gou2Gou_go, gou3Gou_go];

    /// <summary>The quality that a run ends with; 0 for none.</summary>
    private int IsAutoQuality
    {
        get;
        set
        {
            field = value;
            auto.Stop();
            foreach (var (i, mark) in Marks.Index()) mark.SetActive(value == FirstTarget + i);
        }
    }

    private void SetDownUI()
    {
        if (selectBeadItem.OrNull()?.GetPosInfo() is not { } bead || JsonDB.Get_godBeastDB(beadTypeId) is not { } row) return;
        var top = bead.quality == BeastRows.HighestQuality;
        full_go.SetActive(top);
        if (top) full_lbl.Text = Global.GetTip("P&G_B_P&6");
        consum_go.SetActive(bead.state == BeadState.Ready);
        autoRefresh_go.SetActive(bead.state == BeadState.Lit && !top);
        if (bead.state == BeadState.Lit) SetRefreshUI(row._refresh_cost);
        else if (bead.state == BeadState.Ready) SetActiveUI(row._active_cost);
    }

    private void SetRefreshUI(string text)
    {
        if (CellPair.WholeOf(text) is not [var plain, var fine, ..]) return;
        PriceTag.ShowCost(price1_spr, price1_lbl, plain.Id, plain.Amount);
        PriceTag.ShowCost(price2_spr, price2_lbl, fine.Id, fine.Amount);
    }

    private void SetActiveUI(string text)
    {
        if (CellPair.WholeOf(text) is not [var thing, var price, ..]) return;
        ItemCell.ShowCost(item_tf, thing.Id, thing.Amount);
        PriceTag.ShowCost(priceIcon_spr, price_lbl, price.Id, price.Amount);
        activeRp_go.SetActive(Covers(thing) && Covers(price));

        static bool Covers(CellPair cost) => InterItemDef.GetItemNumInBag(cost.Id) >= cost.Amount;
    }

    private void ActiveClick()
    {
        if (!selectBeadItem) return;
        (beadPos, IsAutoEnd) = (selectBeadItem!.GetPos(), Idle);
        Requests.Send_ActiveBeast(beadTypeId);
    }

    private void Buy1Click() => Draw(1);

    private void Buy2Click() => Draw(2);

    private void Draw(int kind)
    {
        buyType = kind;
        if (!Marks.Any(mark => mark.ActiveSelf))
        {
            IsAutoEnd = Idle;
            // Without the wheel the second tap of two would pay for another one.
            readFirst.Begin(ReadFirst.UntilAnswered);
            OnClickRefresh();
            return;
        }
        auto.Stop();
        IsAutoEnd = Running;
        auto.Start();
    }

    private void OnClickRefresh()
    {
        if (!selectBeadItem) return;
        beadPos = selectBeadItem!.GetPos();
        Requests.Send_RefreshBead(beadTypeId, buyType);
    }

    private void DrawUntilGood()
    {
        if (selectBeadItem.OrNull()?.GetPosInfo()?.quality < IsAutoQuality) OnClickRefresh();
        else SetAutoFalse();
    }

    private void ShowAuto(bool on)
    {
        stop_go.SetActive(on);
        buy1_go.SetActive(!on);
        buy2_go.SetActive(!on);
    }

    private void SetAutoFalse()
    {
        if (IsAutoEnd == Running) IsAutoEnd = JustStopped;
        auto.Stop();
    }

    private void StopClick() => SetAutoFalse();

    private void Gou1Click() => Tick(0);

    private void Gou2Click() => Tick(1);

    private void Gou3Click() => Tick(2);

    private void Tick(int i)
    {
        SetAutoFalse();
        if (Marks[i].ActiveSelf) Marks[i].SetActive(false);
        else IsAutoQuality = FirstTarget + i;
    }

    private void PlayAnimClick() => animGou_go.SetActive(!animGou_go.ActiveSelf);
}
