namespace Lantern;

/// <summary>Puts renderers onto the layer whose shadow falls on the ground, and back to where they were.</summary>
internal static class ShadowLayer
{
    private static readonly int Effect = Layers.NumberOf("Effect");
    private static readonly int Shadow = Layers.NumberOf("BodyShadow");

    /// <param name="before">The layer of the first one; -1 while nothing is remembered.</param>
    public static void Set(Renderer?[] renders, bool on, ref int before)
    {
        if (!on && before < 0 || Array.Find(renders, renderer => renderer) is not { } first) return;
        if (on && before < 0) before = first.Node.Layer;
        foreach (var renderer in renders)
        {
            if (renderer && renderer.Node.Layer != Effect) renderer.Node.Layer = on ? Shadow : before;
        }
        if (!on) before = -1;
    }
}
