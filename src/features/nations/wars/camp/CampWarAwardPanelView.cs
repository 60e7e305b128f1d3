/*
 * Fills a grid of reward rows when the panel opens: first the server's list from the opening
 * parameter, then a row for each war ending in Ends. Later claims arrive as messages, registered
 * in OnCreate, and update the rows of the claimed type. The same news is then sent on, so that
 * CampWarPanelView can correct its own record and mark.
 */
using CampWar;
using DataLibrary;

namespace Lantern;

/// <summary>What the wars of the camps bring: today's rewards to claim, and what each end of a war is worth.</summary>
public sealed partial class CampWarAwardPanelView : CustomBehavior
{
    public const string panelName = "campwarawardpanel";

    /// <summary>Rows that only tell: a war won, lost and drawn.</summary>
    private static readonly int[] Ends = [3, 4, 5];

    public override void Init(object? param) => CreatAwardItem(param as S_C_SendCampWarPanel);

    public void UpdateAwardItemInfo(S_C_ReceiveDailyAward? news)
    {
        if (news is null) return;
        foreach (var row in awardItem_grid.Node.Children.Select(row => row.Get<CampWarAwardItemView>()!))
        {
            if (row.GetSelfType == news.nType) row.SetAwardStateInfo(news.nType, news.nState);
        }
        MsgDispatch.SendMsg(CampSystemPanelViewData.CampSyatem_UpdateAwardBtnRpState, news);
    }

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void MaskCloseClick() => CloseClick();

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<S_C_ReceiveDailyAward?>(CampSystemPanelViewData.CampSystem_UpdateCampWarAwardPanel, UpdateAwardItemInfo);
    }

    private void CreatAwardItem(S_C_SendCampWarPanel? panel)
    {
        // The spread builds a new list, so the rows added for Ends don't enter the awardList that
        // CampWarPanelView keeps in Info. A null panel passes no rows at all, not even those.
        IEnumerable<DailyAward> awards = panel is null ? [] : [.. panel.awardList, .. Ends.Select(end => new DailyAward { nType = end })];
        Rows.Fill<CampWarAwardItemView, DailyAward>(awardItem_grid, awardItemPrefab, awards, (row, award) => row.InitInfoShow(award));
        awardItem_sv.ResetPosition();
    }
}
