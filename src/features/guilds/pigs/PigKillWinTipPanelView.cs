/*
 * Shows the items and the text that came with killing another guild's pig. The data arrives only
 * on opening, through Init; ShowPanelInfo writes the text and leaves the items to
 * ShowWinItemInfos.
 */
using RaisePigs;

namespace Lantern;

/// <summary>What the pig of another guild left behind.</summary>
public sealed partial class PigKillWinTipPanelView : CustomBehavior
{
    public const string panelName = "pigkillwintippanel";

    public override void Init(object? param) => ShowPanelInfo(param as S_C_KillPigAwards);

    public void ShowPanelInfo(S_C_KillPigAwards? awards)
    {
        // Opening without awards leaves grid and text untouched.
        if (awards is null) return;
        ShowWinItemInfos(awards.itemList);
        desc_lbl.Text = awards.sDesc ?? "";
    }

    /// <summary>
    /// Makes one cell per item, in the order given. The piece made for spirit gear carries nothing
    /// but its type.
    /// </summary>
    public void ShowWinItemInfos(IEnumerable<ItemData> items) => ItemCell.Fill(winItem_grid, items.Select(item => new UtilItemParam
    {
        mTypeID = item.nItemID, mZipNum = item.nCount,
        // Gear of spirits shows the level to which it is purified.
        mItem = InterItemDef.IsSpiritEquip(item.nItemID) ? new InterItem { mTypeID = item.nItemID } : null,
    }));

    public void ClosePanel() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => PopupFrame.Around(this, Global.GetTip("PIG_SPOILS"), 560, 400);

    private void CloseClick()
    {
        PlaySound();
        ClosePanel();
    }
}
