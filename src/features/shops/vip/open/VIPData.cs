using Lantern.Engine;

namespace Lantern;

public static partial class VIPData
{
    /// <summary>Seconds left, and how many there were at the login.</summary>
    public static int VIPTIME;
    public static int VIPTIMELIMIT;
}

/// <summary>Offers VIP where it would help.</summary>
public partial class BuyVIPPanel : Component
{
    public static BuyVIPPanel? Instance;

    public void Init(int state) { }
}
