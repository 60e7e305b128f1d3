namespace Lantern;

/// <summary>Tower and palace: the server tells their state in one record, and a sweep asks how.</summary>
public abstract class SweptLadderPage : LadderPage
{
    public PubSweepPanelData sweepPanelData = null!;

    public int allMaxLayer, todayMaxLayer;

    protected override (int Ever, int Today) Best => (allMaxLayer, todayMaxLayer);

    /// <summary>Its entry was chosen.</summary>
    public void Init() => logic.GetBriefInfo(Type);

    public override void SweepClick()
    {
        if (!CanSweep(alert: true)) return;
        sweepPanelData.Node.SetActive(true);
        ShowWays();
    }

    /// <param name="state">Without a sweep state the last one stays.</param>
    protected void Keep(copy.S_C_Brief_Info state)
    {
        CloseOldQuestion(state.nDailyFinishMaxLayer);
        (allMaxLayer, todayMaxLayer) = (state.nFinishMaxLayer, state.nDailyFinishMaxLayer);
        if (state.nSweepParamSpecified) sweepParam = state.nSweepParam;
        // The day has turned while he thinks about it: more floors for another price.
        if (sweepPanelData.Node.ActiveSelf) ShowWays();
    }

    private void ShowWays() => sweepPanelData.CommonInit(
        Type, allMaxLayer, todayMaxLayer, sweepPanelData.Node, logic.GetSweepAwardList(Type, allMaxLayer, todayMaxLayer),
        logic.GetCommonCopyConfigDb(Type, allMaxLayer));
}
