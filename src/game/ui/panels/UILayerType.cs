namespace Lantern;

/// <summary>Where a panel lies between the others.</summary>
public enum UILayerType
{
    Background = 0,
    BackgroundTip = 1,
    /// <summary>The stack of ordinary panels: each new one over the last.</summary>
    Default = 2,
    Foreground = 3,
    ForegroundTip = 4,
    ForegroundPanel = 5,
    Loading = 6,
    SystemTip = 7,
    ItemTips = 8,
    Chapter = 9,
}

internal static class UILayers
{
    /// <summary>Depth that a layer's panels stand on, and how near they are; the stack has neither.</summary>
    public static (int Depth, int Z)? Place(UILayerType layer) => layer switch
    {
        UILayerType.Background => (10, 0),
        UILayerType.BackgroundTip => (20, 10),
        UILayerType.Foreground => (5000, -28000),
        UILayerType.ForegroundTip => (5100, -29000),
        UILayerType.ItemTips => (5150, -29500),
        UILayerType.ForegroundPanel => (5200, -30000),
        UILayerType.Chapter => (5250, 0),
        UILayerType.Loading => (6000, -31000),
        UILayerType.SystemTip => (6100, -32000),
        _ => null,
    };
}
