namespace Lantern;

/// <summary>Gives the sprite beside it the pictures that item cells are made of.</summary>
public sealed class QXItemAtlas : Component
{
    protected override void OnFirstFrame()
    {
        if (Node.Get<Sprite>() is { } sprite && Global.AtlasDic.TryGetValue("ItemQuaA1", out var atlas)) sprite.Atlas = atlas;
    }
}
