namespace Lantern;

/// <summary>Values of <see cref="InterMsg.InterGhost.escortCarStatus"/>; 0 while there is no cart to escort.</summary>
public static class CartStatus
{
    public const int Beside = 1;

    /// <summary>He is shown as the cart, and cannot fight.</summary>
    public const int Driving = 2;
}
