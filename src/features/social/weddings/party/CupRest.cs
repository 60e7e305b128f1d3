namespace Lantern;

/// <summary>The shade over the button for a drink, until the next cup.</summary>
public sealed class CupRest : Component
{
    private Sprite shade = null!;
    private float whole, left;

    public static float LeftOn(Sprite shade) => shade.Node.Get<CupRest>() is { } rest ? rest.left : 0;

    /// <summary>The first rest counts as a whole one, for all that follow.</summary>
    public static void Begin(Sprite shade, float seconds)
    {
        var rest = shade.Node.Need<CupRest>();
        if (rest.whole == 0) rest.whole = seconds;
        (rest.shade, rest.left) = (shade, seconds);
    }

    protected override void OnUpdate()
    {
        if (left <= 0) return;
        left = Math.Max(0, left - Clock.RealDelta);
        shade.FillAmount = left / whole;
    }
}
