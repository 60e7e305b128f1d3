using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>The effects of a panel: each is loaded once, then moved to where it is wanted and started again.</summary>
public sealed class EffectSet
{
    private readonly Dictionary<string, Node> effects = [];

    /// <summary>Where those that are on their way shall stand.</summary>
    private readonly Dictionary<string, Node> awaited = [];

    /// <summary>The node that each was ordered for; the order ends with that node.</summary>
    private readonly Dictionary<string, Node> ordered = [];

    /// <param name="anchor">Where it stands; drawn right over the picture there.</param>
    /// <param name="recentre">For effects that were made off their middle.</param>
    public void Play(string name, Node? anchor, bool recentre = false)
    {
        if (name.Length == 0 || !anchor) return;
        if (effects.TryGetValue(name, out var effect) && effect)
        {
            Place(effect, anchor, recentre);
            effect.QXHideShow();
            return;
        }
        awaited[name] = anchor;
        if (ordered.GetValueOrDefault(name)) return;
        ordered[name] = anchor;
        UIEffectManager.Instance.LoadUIEffect(new UIEffectParam
        {
            effectName = name,
            parentTf = anchor,
            uiCenterSprite = anchor.Get<Sprite>(),
            loadDoneAction = made => Keep(name, made, recentre),
        }, SourceLoderType.EFECT);
    }

    public void Hide(string name)
    {
        awaited.Remove(name);
        if (effects.TryGetValue(name, out var effect)) effect.QXHide();
    }

    public void HideAll()
    {
        awaited.Clear();
        foreach (var effect in effects.Values) effect.QXHide();
    }

    private void Keep(string name, Node made, bool recentre)
    {
        ordered.Remove(name);
        effects[name] = made;
        // Hidden or wanted elsewhere while it was on its way.
        if (!awaited.Remove(name, out var anchor) || !anchor)
        {
            made.QXHide();
            return;
        }
        Place(made, anchor, recentre);
    }

    private static void Place(Node effect, Node anchor, bool recentre)
    {
        effect.SetParent(anchor);
        UIEffectManager.Instance.SetUICenterSprite(effect, anchor.GetAbove<Sprite>());
        effect.LocalPosition = Vector3.Zero;
        if (recentre && effect.ChildCount > 0) effect.Children[0].LocalPosition = Vector3.Zero;
    }
}
