using System.Collections;
using System.Numerics;
using copy_checkpoint;

namespace Lantern;

/// <summary>What each sweep of a stage gave, one after the other.</summary>
public sealed partial class StorylineSweepPanel : CustomBehavior
{
    private const string PanelName = "sotrylinesweeppanel";

    /// <summary>From this one on the list follows.</summary>
    private const int RowsInSight = 4;

    private static readonly Wait CellTime = Wait.Seconds(0.1f), RowTime = Wait.Seconds(0.05f);

    public readonly List<Node> rewardItemList = [];

    public List<SweepNode> commonAwardInfos = [];

    private Routine? reveal;

    /// <param name="param">The sweeps in their order, as <c>S_C_Sweep_Res</c> lists them.</param>
    public override void Init(object? param)
    {
        if (param is IEnumerable<SweepNode> sweeps) commonAwardInfos = [.. sweeps];
        PopupFrame.Show(bg, Global.GetTip("StorylineSweepPanel_Title"), OnClickClose, 840, 650);
        rewardItemList.Clear();
        Rows.Fill(rewardsGrid, sweepItem, commonAwardInfos, (row, sweep, i) =>
        {
            row.GetBelow<Label>()!.Text = Global.GetTip("StorylineSweepPanel_SweepLabel", i + 1);
            ItemCell.Fill(AwardsOf(row), sweep.items.Select(item => new UtilItemParam { mTypeID = item.nItemID, mZipNum = item.nCount }));
            rewardItemList.Add(row);
        });
        rewardScrollView.ResetPosition();
        reveal?.Stop();
        reveal = StartRoutine(Reveal());
    }

    public void OnClickClose() => UIManager.GetInstance().Close(PanelName);

    private static Grid AwardsOf(Node row) => row.GetBelow<Grid>()!;

    private IEnumerator Reveal()
    {
        foreach (var row in rewardItemList) row.SetActive(false);
        yield return null;
        foreach (var (i, row) in rewardItemList.Index())
        {
            var cells = AwardsOf(row).GetChildList();
            foreach (var cell in cells) cell.LocalScale = Vector3.Zero;
            row.SetActive(true);
            if (i >= RowsInSight && awardScrollBar.Value < 1)
            {
                Motion.Value(awardScrollBar.Node, awardScrollBar.Value, 1, 0.3f, value => awardScrollBar.Value = value);
            }
            foreach (var cell in cells)
            {
                TweenScale.Begin(cell, 0.1f, Vector3.One);
                yield return CellTime;
            }
            yield return RowTime;
        }
    }
}
