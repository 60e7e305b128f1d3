namespace Lantern;

/// <summary>
/// Drawn cards appear out of a burst of light, or at once when the player wants to skip it. The lines that name what he got wait
/// until he has put the cards away.
/// </summary>
public sealed class CardReveal : Component
{
    private const string One = "chouka_q_effect";
    private const string Several = "chouka_qd_effect";
    private const float Seconds = 2.4f;

    private readonly EffectSet lights = new();
    private string first = "";
    private DelayedCall? wait;

    /// <summary>The light of the first draw stays for all that follow.</summary>
    public bool KeepsLight { get; set; }

    /// <param name="light">Where the light stands: a node with a sprite, over which it is drawn.</param>
    public static CardReveal On(Node light) => light.Need<CardReveal>();

    /// <summary>Takes the place of one that is still running.</summary>
    public void Begin(int cards, bool skips, Action show)
    {
        Stop();
        HeldNews.Hold(Node);
        if (skips)
        {
            show();
            return;
        }
        var light = KeepsLight && first.Length > 0 ? first : cards == 1 ? One : Several;
        first = light;
        lights.HideAll();
        lights.Play(light, Node);
        wait = After(Seconds, () =>
        {
            lights.HideAll();
            show();
        });
    }

    /// <summary>The cards have been put away.</summary>
    public void End()
    {
        Stop();
        HeldNews.Release(Node);
    }

    private void Stop()
    {
        wait?.Cancel();
        lights.HideAll();
    }
}
