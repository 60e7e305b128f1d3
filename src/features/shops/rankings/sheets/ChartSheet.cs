namespace Lantern;

/// <summary>Opens a ranking on a chart that is not the first.</summary>
public sealed partial class ChartSheet : CustomBehavior
{
    public string panel = "";
    public int shown;

    public override void Init(object? param) => UIManager.OpenPanel(panel, new Dictionary<string, int> { ["subID"] = shown });

    protected override void OnDestroy() => UIManager.GetInstance().Close(panel);
}
