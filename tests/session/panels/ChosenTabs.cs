using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>Tests have no drawings, and a tab shows that it is chosen only where there is one for that. This lends it.</summary>
internal sealed class ChosenTabs : IDisposable
{
    private const string Chosen = "tab-sub-on";

    public ChosenTabs() => SpriteAtlas.Common.Add(new Picture(Chosen, null, default, default));

    public void Dispose() => SpriteAtlas.Common.Remove(Chosen);
}
