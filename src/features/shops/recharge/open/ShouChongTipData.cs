using Lantern.Engine;

namespace Lantern;

/// <summary>The note below the icon of the first purchase. It goes by itself.</summary>
public sealed partial class ShouChongTipData : Component
{
    private const float Seconds = 10;

    private DelayedCall? going;

    public void InitObj()
    {
        going?.Cancel();
        going = After(Seconds, () => Node.SetActive(false));
    }
}
