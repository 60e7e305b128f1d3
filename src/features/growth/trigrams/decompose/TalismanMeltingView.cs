using LogicLibrary;

namespace Lantern;

/// <summary>Takes all pieces of the bag apart that have one of the ticked qualities.</summary>
public abstract partial class TalismanMeltingView : CustomBehavior
{
    private readonly SortedSet<int> chosen = [];

    public bool GetGouState_1 { get => chosen.Contains(1); set => Tick(1, value); }

    public bool GetGouState_2 { get => chosen.Contains(2); set => Tick(2, value); }

    public bool GetGouState_3 { get => chosen.Contains(3); set => Tick(3, value); }

    public bool GetGouState_4 { get => chosen.Contains(4); set => Tick(4, value); }

    protected abstract TrigramArrayLogic Array { get; }

    public override void Init(object? param) => PopupFrame.Around(this, Global.GetTip("TRIGRAM_MELT_TITLE"), 410, 460);

    /// <param name="tick">Counts from 0, and the qualities from 1.</param>
    public void GouOnClickEvents(string tick)
    {
        if (!int.TryParse(tick, out var index) || index < 0 || index >= marks.Count) return;
        var quality = index + 1;
        Tick(quality, !chosen.Contains(quality));
    }

    private void Tick(int quality, bool on)
    {
        if (on) chosen.Add(quality);
        else chosen.Remove(quality);
        marks[quality - 1].SetActive(on);
    }

    private void ConfirmClick()
    {
        if (chosen.Count == 0)
        {
            Global.Alert(Global.GetTip("WingLianLing_Tip_22"));
            return;
        }
        Array.AskPiece(TrigramArrayLogic.msgId3_Type3, 0, 0, [.. chosen]);
        UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));
    }
}

public sealed class WingLianLingOneKeyFjPanelView : TalismanMeltingView
{
    public const string panelName = "winglianlingonekeyfjpanel";

    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();
}

public sealed class ShenBingLianLingOneKeyFjPanelView : TalismanMeltingView
{
    public const string panelName = "shenbinglianlingonekeyfjpanel";

    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();
}
