namespace Lantern;

/// <summary>A row with the name of an item and nothing else. Scripts make and fill it.</summary>
public sealed partial class WuPinItemView : Component
{
    public void PlaySound() => Global.OpenCloseSound();
}
