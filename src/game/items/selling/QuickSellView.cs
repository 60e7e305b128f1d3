using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The quick sale beside the bag.</summary>
public sealed partial class QuickSellView : Component
{
    public static QuickSellView? instance;

    public bool isDecomposeOpen;

    public static bool CheckDecomposeCondition(InterItem interItem) => false;

    /// <summary>What lies at this position of the bag is going to be sold.</summary>
    public static bool IsListed(int position) => false;

    public void Buy_Click() { }

    protected override void OnCreate() => instance = this;
}
