using System.Collections;
using BossTarget;

namespace Lantern;

/// <summary>The light: it gains speed, runs, slows down before the first prize, and stays on each that was won.</summary>
public sealed partial class BossTargetTreasurePanelData
{
    /// <summary>So many cells before the first prize the light becomes slow.</summary>
    private const int SlowWay = 6;

    private static readonly Wait[] Starting = [Wait.Seconds(0.3f), Wait.Seconds(0.2f), Wait.Seconds(0.1f), Wait.Seconds(0.05f)];

    public float addSpeed = 1, normalSpeed = 2;
    public S_C_LotteryResult? lotteryResult;
    public bool isLotterying;
    public int lastLotteryResultIndex;
    public float lotteryCountTime;

    private Routine? running;

    private int Cells => awardItemList.Count(cell => cell.Node.ActiveSelf);

    /// <summary>Also for whoever closes the page before the light stands: what he won is shown at once.</summary>
    protected override void OnDisable()
    {
        if (isLotterying) EndRun();
    }

    protected override void OnUpdate()
    {
        if (isLotterying) lotteryCountTime += Clock.Delta;
    }

    private void TurnOff()
    {
        foreach (var cell in awardItemList) cell.SetSelectShow(false);
    }

    private void ShowResult(S_C_LotteryResult result)
    {
        // News of tasks travels under the same address. Read as places it begins like this, and the ring has no sixteenth.
        if (result.nPos is [8, _, 16, ..]) return;
        answer.Came();
        if (isLotterying) EndRun();
        lotteryResult = result;
        TurnOff();
        if (jumpAnimFlag_go.ActiveSelf)
        {
            foreach (var place in result.nPos.Where(place => place >= 1 && place <= Cells)) awardItemList[place - 1].SetSelectShow(true);
            if (result.nPos.Count > 0) lastLotteryResultIndex = Math.Clamp(result.nPos[^1] - 1, 0, Math.Max(0, Cells - 1));
            ShowAward();
            return;
        }
        if (lastLotteryResultIndex < Cells) awardItemList[lastLotteryResultIndex].SetSelectShow(true);
        (isLotterying, lotteryCountTime) = (true, 0);
        running = StartRoutine(DoAnim());
    }

    private void EndRun()
    {
        isLotterying = false;
        running?.Stop();
        ShowAward();
    }

    private void StepOn()
    {
        for (var i = 0; i < Cells; i++) awardItemList[i].SetSelectShow(i == lastLotteryResultIndex);
        lastLotteryResultIndex = (lastLotteryResultIndex + 1) % Math.Max(1, Cells);
    }

    private IEnumerator DoAnim()
    {
        yield return null;
        lotteryCountTime = 0;
        for (var stage = 0; lotteryCountTime < addSpeed; stage++)
        {
            StepOn();
            yield return Starting[Math.Min(stage, Starting.Length - 1)];
        }
        while (lotteryCountTime < addSpeed + normalSpeed)
        {
            StepOn();
            yield return Starting[^1];
        }
        // A place that the ring lacks would never be reached.
        var won = lotteryResult?.nPos.Where(place => place >= 1 && place <= Cells).ToList() ?? [];
        var (hits, slow) = (0, Cells <= SlowWay);
        while (hits < won.Count)
        {
            for (var i = 0; i < Cells; i++)
            {
                var isWon = slow && won.Contains(i + 1);
                if (i == lastLotteryResultIndex)
                {
                    awardItemList[i].SetSelectShow(true);
                    if (isWon) hits++;
                }
                else if (!isWon) awardItemList[i].SetSelectShow(false);
            }
            lastLotteryResultIndex = (lastLotteryResultIndex + 1) % Cells;
            yield return Starting[slow ? 1 : 2];
            var way = won[0] - lastLotteryResultIndex + (won[0] > SlowWay - 1 ? 0 : Cells);
            slow |= way == SlowWay;
        }
        EndRun();
    }

    private void ShowAward()
    {
        if (lotteryResult is not { } result || Row is not { } row) return;
        lastSelectTagItem!.Select(true);
        var prizes = CellPair.AllOf(row._pond).ToArray();
        var won = result.nPos.Where(place => place >= 1 && place <= prizes.Length).Select(place => prizes[place - 1]).ToArray();
        foreach (var (item, count) in won) WinnerLines.Announce(item, count);
        MsgDispatch.SendMsg(GetItemEffect.Show, new DisItem.DisplayPanel
        {
            listRealGet = [.. won.Select(prize => new DisItem.ItemInfo { nItemId = prize.Id, nCount = prize.Amount })],
        });
    }
}
