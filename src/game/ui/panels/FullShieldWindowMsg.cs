/*
 * Carries the request as fields that can still be changed after it is made. The shorter
 * constructor passes null for the close callback and its parameter.
 */
namespace Lantern;

/// <summary>Asks for a full-screen window with tabs, on one of them.</summary>
public sealed class FullShieldWindowMsg(
    string assetKey, string menu, string menuUid, object? param, Action<object?>? CloseCallack, object? callackParam,
    int panelZ = 1000, string? submenu = null)
{
    public string assetKey = assetKey;
    public string menu = menu;
    public string menuUid = menuUid;
    public string? submenu = submenu;
    public object? param = param;
    /// <summary>
    /// Each message has its own options, with an empty file name where FullShieldOption by itself
    /// leaves null.
    /// </summary>
    public FullShieldOption option = new() { jsonFileName = "" };
    public Action<object?>? closeCallack = CloseCallack;
    public object? callackParam = callackParam;
    public int modelZ = panelZ;

    /// <summary>
    /// Chosen when the fifth argument is a number or left out; a callback there selects the longer
    /// one.
    /// </summary>
    public FullShieldWindowMsg(string assetKey, string menu, string menuUid, object? param, int panelZ = 1000, string? submenu = null)
        : this(assetKey, menu, menuUid, param, null, null, panelZ, submenu)
    {
    }
}

public sealed class FullShieldOption
{
    public string? jsonFileName;
    public float scale = 1;
    public bool showMainList;
}
