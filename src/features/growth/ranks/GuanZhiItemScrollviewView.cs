namespace Lantern;

/// <summary>The list of ranks, copied anew for each line; the panel fills it.</summary>
public sealed partial class GuanZhiItemScrollviewView : Component
{
    public void PlaySound() => Global.OpenCloseSound();
}
