namespace Lantern;

/// <summary>For scripts: three groups of prizes, which never change.</summary>
public sealed partial class ZhanJiangPreviewWinPanelView : CustomBehavior
{
    public const string panelName = "zhanjiangpreviewwinpanel";

    private const int LuckyParcel = 2090, OtherParcel = 2092, Count = 3;

    public override void Init(object? param) => ShowPanelInfo();

    public void ShowPanelInfo()
    {
        ShowCurRankInfo();
        ShowNextRankInfo();
        ShowOtherRankInfo();
    }

    public void ShowCurRankInfo() => Show(curRank_lbl, Global.GetTip("ZhanJiangDuoQi_Tip_5", 10), curWinItem_grid, 3, LuckyParcel);

    public void ShowNextRankInfo() => Show(nextRank_lbl, Global.GetTip("ZhanJiangDuoQi_Tip_5", 5), nextWinItem_grid, 3, LuckyParcel);

    public void ShowOtherRankInfo() =>
        Show(otherWinTip_lbl, Global.GetTip("ZhanJiangDuoQi_Tip_4", 100, 3), otherWinItem_grid, 4, OtherParcel);

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void MaskCloseClick(Node? go) => ClosePanel();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => maskClose_go.OnClick(MaskCloseClick);

    private static void Show(Label title, string text, Grid grid, int cells, int item)
    {
        title.Text = text;
        ItemCell.Fill(grid, Enumerable.Repeat(new CommonAwardInfo { typeId = item, num = Count }, cells));
    }
}
