using LogicLibrary;

namespace Lantern;

/// <summary>Takes all pieces of the bag apart that have one of the ticked qualities.</summary>
public abstract partial class TalismanMeltingView : CustomBehavior
{
    private readonly SortedSet<int> chosen = [];

    protected abstract TrigramArrayLogic Array { get; }

    public override void Init(object? param) => PopupFrame.Around(this, Global.GetTip("TRIGRAM_MELT_TITLE"), 410, 460);

    public void GouOnClickEvents(string quality)
    {
        var number = quality.QXToInt();
        if (!chosen.Remove(number)) chosen.Add(number);
        marks[number - 1].SetActive(chosen.Contains(number));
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
