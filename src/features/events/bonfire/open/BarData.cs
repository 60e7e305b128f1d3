namespace Lantern;

/// <summary>What the drinking bar shows: paused (0) or drinking (1), the wine, and the cups that are left.</summary>
public sealed class BarData(int panelType = 0, int barType = 0, int barNum = 0)
{
    public int panelType = panelType;
    public int barType = barType;
    public int barNum = barNum;
}
