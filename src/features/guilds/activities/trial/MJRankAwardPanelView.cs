namespace Lantern;

/// <summary>What the first places of a ranking are given. Only scripts open it.</summary>
public sealed partial class MJRankAwardPanelView : CustomBehavior
{
    public const string panelName = "mjrankawardpanel";

    private const int Count = 2, Places = 8;

    public override void Init(object? param) => RefreshPanelInfoShow();

    public void RefreshPanelInfoShow()
    {
        RefreshTitleInfoShow();
        RefreshGetWinItemShow();
    }

    public void RefreshTitleInfoShow() => title_lbl.Text = Global.GetTip("MJRankAward_Title", Global.GetTip("独孤剑神"), Places);

    public void RefreshGetWinItemShow()
    {
        int[] items = [Money.Honour, Money.Gold];
        ItemCell.Fill(getWinItem_grid, items.Select(item => new CommonAwardInfo { typeId = item, num = Count }));
    }

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    private void YiYueClick()
    {
        PlaySound();
        ClosePanel();
    }
}
