using Lantern.Engine;

namespace Lantern;

/// <summary>A smaller button for plants; scripts show it and say what it does.</summary>
public sealed partial class IgnitionLoadingView : PlantFinder
{
    public Node? ignitionButton_go;
    public Sprite? proBg_spr;
    public Sprite? proValue_spr;

    public void IgnitionButtonClick(Node go) { }

    protected override void OnCreate()
    {
        if (ignitionButton_go) ignitionButton_go.OnClick(IgnitionButtonClick);
    }

    protected override void OnUpdate()
    {
        if (!DisplayMap.mIsDoingTask) DisplayMap.mIsCollecting = false;
        Search();
    }

    protected override void Gather() { }

    protected override void ShowButton(bool show)
    {
        if (ignitionButton_go) ignitionButton_go.SetActive(show);
    }

    protected override void ShowShare(float share)
    {
        if (proValue_spr) proValue_spr.FillAmount = share;
    }
}
