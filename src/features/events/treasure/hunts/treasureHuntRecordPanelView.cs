namespace Lantern;

/// <summary>All finds that are known of, as one text.</summary>
public sealed partial class treasureHuntRecordPanelView : CustomBehavior
{
    private const int Width = 542, Height = 392;

    public override void Init(object? param)
    {
        if (param is null) return;
        recrod_lbl.Text = param.ToString() ?? "";
        null_go.SetActive(recrod_lbl.Text.Length == 0);
        text_sv.ResetPosition();
    }

    public void OnClickClose() => UIManager.GetInstance().Close("treasurehuntrecordpanel");

    protected override void OnCreate() => PopupFrame.Show(bg_tf, Global.GetTip("P&B_T_T_P&7"), OnClickClose, Width, Height);
}
