using Arena;

namespace Lantern;

/// <summary>He stands higher than ever before, and is rewarded for it.</summary>
public sealed partial class ArenaHistoryHighestRankPanelView : CustomBehavior
{
    public const string panelName = "arenahistoryhighestrankpanel";

    /// <param name="param">The record as it came.</param>
    public override void Init(object? param)
    {
        if (param is null) return;
        if (param is not Stream message || Global.ProtoDeserialize<S_C_HistoryMaxRankAwardPanel>(message) is not { } news)
        {
            LoggerHelper.Debug("ArenaHistoryHighestRankPanelView: no record");
            return;
        }
        oldRank_lbl.Text = $"{news.nOldRank}";
        newRank_lbl.Text = $"{news.nNewRank}";
        addRank_lbl.Text = $"{Math.Max(news.nOldRank - news.nNewRank, 0)})";
        ItemCell.Fill(item_grid, news.awardList.Select(item =>
            new UtilItemParam { mTypeID = item.nItemID, mZipNum = item.nCount > 1 ? item.nCount : 0 }));
    }

    private void Close() => UIManager.GetInstance().Close(panelName);
}
