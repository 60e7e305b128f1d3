namespace Lantern;

public sealed class HeroesNewSheetView : CustomBehavior
{
    public override void Init(object? param) =>
        UIManager.OpenPanel("getnewxiakepanel", new Dictionary<string, object> { ["type"] = "1", ["data"] = new List<int> { 8, 7, 12 } });
}
