using System.Collections;

namespace Lantern;

// For scripts that bring a light of their own.
public sealed partial class GetTheCardPanelView
{
    /// <summary>The buttons wait for it.</summary>
    public Node? eff;

    /// <summary>One light is enough: the first stays.</summary>
    public void LoadEffectDone(Node go)
    {
        if (effect_tf.ChildCount > 1)
        {
            go.Destroy();
            effect_tf.Children[0].SetActive(true);
            return;
        }
        go.LocalScale = System.Numerics.Vector3.One;
        go.QXSetY(0);
    }

    public IEnumerator ShowAnimTime()
    {
        var lights = eff.OrNull()?.GetAllBelow<ParticleSystem>() ?? [];
        yield return Engine.Wait.Seconds(lights.Select(light => light.Duration).DefaultIfEmpty().Max());
        btnGo_go.SetActive(true);
    }
}
