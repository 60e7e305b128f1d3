namespace Lantern;

/// <summary>Shows icons by name in sprites. They are packed into shared pages, so that a bag full of them is one draw call.</summary>
public sealed class DynamicIconAtlasManager : Component
{
    private static DynamicIconAtlasManager? instance;

    private readonly OrderedDictionary<int, DynamicIconAtlas> mDynamicIconAtlasList = [];
    private readonly Dictionary<Sprite, string> awaited = [];
    private int mAtlasId;

    public static DynamicIconAtlasManager _instance =>
        instance ? instance : instance = new Node(nameof(DynamicIconAtlasManager)).Add<DynamicIconAtlasManager>();

    /// <summary>The widget shows the icon as soon as it is there, at once when it is on a page already.</summary>
    public void SetSprite(string name, Sprite uisprite)
    {
        awaited[uisprite] = name;
        var atlas = mDynamicIconAtlasList.Values.FirstOrDefault(atlas => atlas.Has(name)).OrNull() ?? Roomiest();
        if (atlas.GetFreeCount() == 0 && !atlas.Has(name))
        {
            foreach (var full in mDynamicIconAtlasList.Values) full.ReleaseNoUseSprite();
            atlas = Roomiest();
            if (atlas.GetFreeCount() == 0) atlas = mDynamicIconAtlasList[NewDynamicIconAtlas()];
        }
        atlas.SetSprite(name, uisprite, SetSpriteCallback);
    }

    public int NewDynamicIconAtlas()
    {
        var atlas = new Node("DynamicIconAtlas_" + ++mAtlasId, Node).Add<DynamicIconAtlas>();
        atlas.Init(mAtlasId);
        mDynamicIconAtlasList[mAtlasId] = atlas;
        return mAtlasId;
    }

    public IReadOnlyDictionary<int, DynamicIconAtlas> GetDynamicIconAtlas() => mDynamicIconAtlasList;

    public void SetSpriteCallback(Sprite uisprite, DynamicIconSpriteData data)
    {
        // A cell that is filled anew may get its old icon last.
        if (awaited.GetValueOrDefault(uisprite) != data.spriteName) return;
        awaited.Remove(uisprite);
        if (!uisprite) return;
        RemoveSprite(uisprite);
        var atlas = mDynamicIconAtlasList[data.mDynamicAtlasID];
        uisprite.Atlas = atlas.mUIAtlas;
        uisprite.SpriteName = data.spriteName;
        atlas.AddReference(data.spriteName, uisprite);
    }

    /// <summary>The widget shows something else now: an icon that is still on its way no longer fills it.</summary>
    public void Forget(Sprite uisprite)
    {
        awaited.Remove(uisprite);
        RemoveSprite(uisprite);
    }

    /// <summary>The widget no longer holds the icon that it shows.</summary>
    public void RemoveSprite(Sprite uisprite)
    {
        if (uisprite.SpriteName is not { } name) return;
        foreach (var atlas in mDynamicIconAtlasList.Values)
        {
            if (atlas.mUIAtlas == uisprite.Atlas) atlas.RemoveReference(name, uisprite);
        }
    }

    protected override void OnCreate() => LoggerHelper.Debug("DynamicIconAtlasManager Instance");

    private DynamicIconAtlas Roomiest()
    {
        if (mDynamicIconAtlasList.Count == 0) NewDynamicIconAtlas();
        return mDynamicIconAtlasList.Values.MaxBy(atlas => atlas.GetFreeCount())!;
    }
}
