namespace Lantern;

/// <summary>What one panel of the stack takes up, its sub-panels included.</summary>
public sealed class CacheUIPanelData
{
    public int _baseDepth;
    public int _baseZ;
    public int _panelZ;

    /// <summary>The next panel of the stack starts above this.</summary>
    public int _lastDepth;
    public int _lastZ;
    public string objName = "";
}
