using FuBenDisplayInfo;

namespace Lantern;

/// <summary>What a battle pays: for the present place, for the next one, and for the last.</summary>
public sealed partial class MatchPreviewAwardPanelData : CustomBehavior
{
    public const string panelName = "matchpreviewawardpanel";

    private const int Width = 703, Height = 655, Entries = 3, Layer = 10;

    public List<otherReward>? rewardList = [];

    public override void Init(object? param)
    {
        if (param is not IDictionary<string, object?> values) return;
        if (values.TryGetValue("tipText", out var tip)) downLabel_lbl.Text = tip as string ?? "";
        if (values.TryGetValue("awardList", out var list)) rewardList = list as List<otherReward>;
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void MaskCloseClick(Node? go) => Close();

    // For scripts.

    public void AddListeners() { }

    public void RemoveListeners() { }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("P&M_P_A_P&2"), Close, Width, Height);
        maskClose_go.OnClick(MaskCloseClick);
        AddListeners();
    }

    protected override void OnFirstFrame()
    {
        if (rewardList is not { Count: >= Entries } list) return;
        Add(itemGrid_grid.Node, list[0], true);
        Add(itemGrid_grid.Node, list[1], true);
        itemGrid_grid.Reposition();
        Add(downTrans_tf, list[2], false);
    }

    protected override void OnDestroy() => RemoveListeners();

    private void Add(Node parent, otherReward reward, bool named)
    {
        if (Global.AddWidget<MatchPreviewAwardItemData>(parent, matchPreviewAwardItem_pref) is not { } entry) return;
        entry.Node.SetActive(true);
        entry.Init(reward, 0, named);
        UIManager.GetInstance().ChangeInternalLayer(PanelInstanceId, entry.Node, Layer, 0);
    }
}
