namespace MarloEngine;

/// <summary>What a load ends in.</summary>
public enum WWWEnum
{
    BYTES,
    TEXT,

    /// <summary>The package itself; it stays open.</summary>
    ASSETBUNDLE,

    /// <summary>The main asset of a package.</summary>
    MAIN_ASSET,
    TEXTURE,
}

/// <summary>Gets the result, or null when the load failed, and the request's own parameter.</summary>
public delegate void LoadCallback(object? retValue, object? param);

/// <summary>One load: where from, as what, in which queue, and who waits for it.</summary>
public sealed class LoadInfo(string url, WWWEnum type, int category)
{
    /// <summary><c>http(s)://</c>, <c>file:///</c> or a bare path. The loader may point it to the cached copy.</summary>
    public string Url { get; set; } = url;

    public WWWEnum Type { get; } = type;

    public int Category { get; set; } = category;

    public LoadCallback? Callback { get; set; }

    /// <summary>Keeps the result under this tag; later requests for the address get it at once.</summary>
    public string? ManageTag { get; set; }

    /// <summary>The kept result outlives the clearing of its tag.</summary>
    public bool DontDestroy { get; set; }

    /// <summary>Writes what was downloaded into the cache.</summary>
    public bool IsSaveFile { get; set; }

    public object? Param { get; set; }

    public bool NeedDecode { get; set; }

    /// <summary>Fields to post; without them it is a plain request.</summary>
    public IReadOnlyDictionary<string, string>? Form { get; set; }

    /// <summary>Downloads wait in a queue of their own, so that local files need not wait for them.</summary>
    public bool IsChangeCategory { get; set; } = true;

    public bool ClearStillCallback { get; set; }

    /// <summary>Takes address and category as they are.</summary>
    public bool ForceLoadOriginURL { get; set; }

    /// <summary>Past all queues.</summary>
    public bool DownloadNow { get; set; }

    /// <summary>The address is a plain package on this computer.</summary>
    public bool AssetBundleFromLocalFile { get; set; }

    /// <summary>To the front of its queue, together with who waits for the same.</summary>
    public bool InsertQueue { get; set; }

    /// <summary>A texture is wanted as an <see cref="Lantern.Engine.Image"/>, by somebody who packs it himself.</summary>
    public bool KeepImage { get; set; }

    /// <summary>Wished format of a texture. The device here knows one format, so that every value means the same.</summary>
    public int TextureFormat { get; set; }

    /// <summary>Closes the package when its asset is out.</summary>
    public bool AssetBundleUnloadFalse { get; set; } = true;

    /// <summary>Only requests of equal kind can do with the same result.</summary>
    internal (WWWEnum Type, bool KeepImage) Kind => (Type, KeepImage);
}
