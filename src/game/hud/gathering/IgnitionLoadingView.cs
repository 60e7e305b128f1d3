namespace Lantern;

/// <summary>A smaller button for plants; scripts show it and say what it does.</summary>
public sealed partial class IgnitionLoadingView : PlantFinder
{
    public void IgnitionButtonClick(Node go) { }

    protected override void OnUpdate()
    {
        if (!DisplayMap.mIsDoingTask) DisplayMap.mIsCollecting = false;
        Search();
    }

    protected override void Gather() { }

    protected override void ShowButton(bool show) => ignitionButton_go.SetActive(show);

    protected override void ShowShare(float share) => proValue_spr.FillAmount = share;
}
