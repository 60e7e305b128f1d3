namespace Lantern;

/// <summary>What each place in the flag war is paid.</summary>
public sealed partial class ZhanJiangRankWinPanelView : Component
{
    public const string panelName = "zhanjiangrankwinpanel";

    public void ShowPanelInfo() => ShowRankItem();

    public void ShowRankItem()
    {
        Rows.Fill(previewWinItem_grid, rankItemPre, JsonDB.grab_flag_war_rank_awardDBDict.Values, (row, place, i) =>
            row.Get<ZhanJiangRankWinItemView>()!.InitInfoShow(previerItem_sv, i + 1, place._awards_front));
        previerItem_sv.ResetPosition();
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void CloseClick(Node? go) => ClosePanel();

    public void MaskCloseClick(Node? go) => ClosePanel();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        maskClose_go.OnClick(MaskCloseClick);
        close_go.OnClick(CloseClick);
    }

    protected override void OnFirstFrame() => ShowPanelInfo();
}
