namespace Lantern;

/// <summary>An icon on a page, or one that could not be loaded.</summary>
public sealed class DynamicIconSpriteData
{
    private readonly HashSet<Sprite> users = [];

    public int mDynamicAtlasID;
    public string spriteName = "";

    /// <summary>When it was last asked for.</summary>
    public double mtime;

    /// <summary>Its cell; -1 when there is no such picture.</summary>
    public int areaId = -1;
    public int mTexX;
    public int mTexY;
    public int mTexWidth;
    public int mTexHeight;

    /// <summary>Widgets that show it right now; one that was destroyed or shows something else does not count.</summary>
    public int referenceCount
    {
        get
        {
            users.RemoveWhere(sprite => sprite.Destroyed || sprite.SpriteName != spriteName);
            return users.Count;
        }
    }

    internal void AddUser(Sprite sprite)
    {
        // A destroyed sprite would keep its whole panel in memory.
        users.RemoveWhere(static user => user.Destroyed);
        users.Add(sprite);
    }

    internal void RemoveUser(Sprite sprite) => users.Remove(sprite);
}
