using System.Numerics;

namespace Lantern;

/// <summary>Gets the widget that asked, and where its icon lies.</summary>
public delegate void DynamicIconCallback(Sprite uiSprite, DynamicIconSpriteData data);

/// <summary>
/// One large texture with icons that are loaded when they are first shown. An icon gives its cell away only when the page is
/// full, nobody shows it, and nobody has asked for it for a while.
/// </summary>
public sealed class DynamicIconAtlas : Component
{
    /// <summary>Seconds that an icon stays after its last use.</summary>
    public static float mCacheTime = 600;

    private readonly Dictionary<string, DynamicIconSpriteData> mDynamicIconSpriteDataDic = [];

    // Icons on their way: their cell, and how many wait for them.
    private readonly Dictionary<string, IntegerRectangle> mDowningSpriteDic = [];
    private readonly Dictionary<string, int> mDowningSpriteCountDic = [];

    private DynamicIconPacker mDynamicIconPacker = null!;
    private Texture mTexture = null!;

    public int mSize { get; } = 82;

    public int mTextueSize { get; } = 2048;

    public int mAtlasId { get; private set; }

    public SpriteAtlas mUIAtlas { get; private set; } = null!;

    public Texture mMainTexture => mTexture;

    public void Init(int atlasId)
    {
        LoggerHelper.Debug("DynamicIconAtlas =" + atlasId);
        mAtlasId = atlasId;
        mDynamicIconPacker = new DynamicIconPacker(mTextueSize, mTextueSize, mSize);
        mTexture = new Image(mTextueSize, mTextueSize).ToTexture();
        mUIAtlas = new SpriteAtlas("DynamicIconAtlas_" + atlasId);
    }

    public void SetSprite(string name, Sprite uisprite, DynamicIconCallback callback)
    {
        if (GetSprite(name) is { } placed)
        {
            placed.mtime = Clock.Now;
            callback(uisprite, placed);
            return;
        }
        if (!mDowningSpriteDic.TryGetValue(name, out var cell))
        {
            if (GetFreeCount() == 0) ReleaseNoUseSprite();
            cell = mDynamicIconPacker.getFreeRectangles();
            if (cell is null)
            {
                LoggerHelper.Error("需要新建一个atlas");
                return;
            }
            mDowningSpriteDic[name] = cell;
        }
        mDowningSpriteCountDic[name] = mDowningSpriteCountDic.GetValueOrDefault(name) + 1;
        var request = new DownDynamicIconSprite(name, callback, cell, uisprite);
        Global.netload.LoadIconTexture(AssetsManager.data_GoodIconPath + name, LoadIconTexDone, request, keepImage: true);
    }

    public void LoadIconTexDone(object? retValue, object? param)
    {
        var request = (DownDynamicIconSprite)param!;
        // A caller that failed is called once more, when nobody may be waiting.
        var others = mDowningSpriteCountDic.GetValueOrDefault(request.spriteName) - 1;
        var awaited = others > 0;
        if (awaited) mDowningSpriteCountDic[request.spriteName] = others;
        else
        {
            mDowningSpriteCountDic.Remove(request.spriteName);
            mDowningSpriteDic.Remove(request.spriteName);
        }
        var data = GetSprite(request.spriteName);
        if (data is null && retValue is Image picture)
        {
            data = Place(request, picture);
        }
        else if (data is null)
        {
            if (!awaited) mDynamicIconPacker.recycleRectangles(request.mIntegerRectangle);
            data = new DynamicIconSpriteData { mDynamicAtlasID = mAtlasId, spriteName = request.spriteName };
        }
        data.mtime = Clock.Now;
        request.callback(request.uiSprite, data);
    }

    /// <summary>On its way counts as here: it has its cell.</summary>
    public bool Has(string name) => mDynamicIconSpriteDataDic.ContainsKey(name) || mDowningSpriteDic.ContainsKey(name);

    public DynamicIconSpriteData? GetSprite(string name) => mDynamicIconSpriteDataDic.GetValueOrDefault(name);

    public DynamicIconSpriteData? getDynamicIconSpriteData(string name) => GetSprite(name);

    public int GetFreeCount() => mDynamicIconPacker.FreeCount;

    public void AddReference(string name, Sprite uisprite) => GetSprite(name)?.AddUser(uisprite);

    public void RemoveReference(string name, Sprite uisprite) => GetSprite(name)?.RemoveUser(uisprite);

    public void ReleaseNoUseSprite()
    {
        foreach (var icon in mDynamicIconSpriteDataDic.Values.ToArray())
        {
            if (icon.referenceCount == 0 && Clock.Now - icon.mtime > mCacheTime) DeleteSprite(icon.spriteName);
        }
    }

    public void DeleteSprite(string name)
    {
        if (!mDynamicIconSpriteDataDic.Remove(name, out var icon)) return;
        LoggerHelper.Debug("DeleteSprite-->" + name);
        mUIAtlas.Remove(name);
        var cell = mDynamicIconPacker.getRectangles(icon.areaId)!;
        RemoveTexture(cell);
        mDynamicIconPacker.recycleRectangles(cell);
    }

    /// <summary>Replaces what the corner of the cell shows, also where the picture is transparent.</summary>
    public void AddTexture(IntegerRectangle cell, Image picture) =>
        Graphics.Device.Update(mTexture, cell.x, cell.y, picture.Width, picture.Height, picture.Pixels);

    public void RemoveTexture(IntegerRectangle cell) => AddTexture(cell, new Image(cell.width, cell.height));

    private DynamicIconSpriteData Place(DownDynamicIconSprite request, Image picture)
    {
        var cell = request.mIntegerRectangle;
        var (width, height) = (Math.Min(picture.Width, mSize), Math.Min(picture.Height, mSize));
        if ((width, height) != (picture.Width, picture.Height)) picture = picture.Shrunk(width, height);
        AddTexture(cell, picture);
        // Half a point from the edge, so that a smoothed icon mixes in nothing of its neighbours.
        var uv = new Vector4(cell.x + 0.5f, cell.y + 0.5f, cell.x + width - 0.5f, cell.y + height - 0.5f) / mTextueSize;
        mUIAtlas.Add(new Picture(request.spriteName, mTexture, uv, new Vector2(width, height)) { PointSize = 1 });
        return mDynamicIconSpriteDataDic[request.spriteName] = new DynamicIconSpriteData
        {
            mDynamicAtlasID = mAtlasId,
            spriteName = request.spriteName,
            areaId = cell.id,
            mTexX = cell.x,
            mTexY = cell.y,
            mTexWidth = width,
            mTexHeight = height,
        };
    }

    private sealed record DownDynamicIconSprite(
        string spriteName, DynamicIconCallback callback, IntegerRectangle mIntegerRectangle, Sprite uiSprite);
}
