using System.Numerics;

namespace Lantern;

/// <summary>
/// What presents itself unasked over the middle of the screen: greetings, the title of a chapter, something new, a reward to choose.
/// One comes after the other, and news that merely fly past are not seen over it.
/// </summary>
public static class Presentations
{
    private static readonly string[] Names = ["newplayertips", "btnewplayerpanel", "chapterbegin", "unlockpanel", "taskselectrewardpanel"];

    /// <summary>Asked in every frame, so it allocates nothing.</summary>
    /// <param name="except">The one that asks whether it may come.</param>
    public static bool IsOn(string? except = null)
    {
        var panels = UIManager.GetInstance();
        foreach (var name in Names) if (name != except && panels.IsAskedFor(name)) return true;
        return false;
    }
}

/// <summary>Flies past: out of sight while something presents itself, or asks.</summary>
public sealed class FliesPast : Component
{
    protected override void OnUpdate() => Node.LocalScale = Presentations.IsOn() || CommTipData.IsAsking ? default : Vector3.One;
}
