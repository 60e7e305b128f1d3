namespace Lantern;

/// <summary>Asks for the window with tabs: which one, on which tab, with what for its page.</summary>
public sealed class FullShieldWindowMsg(
    string assetKey,
    string menu = "",
    string menuUid = "",
    object? param = null,
    int panelZ = 1000,
    string? submenu = "")
{
    /// <summary>With a call for when the window closes.</summary>
    public FullShieldWindowMsg(
        string assetKey, string menu, string menuUid, object? param,
        Action<object?>? CloseCallack, object? callackParam, int panelZ = 1000, string? submenu = "")
        : this(assetKey, menu, menuUid, param, panelZ, submenu)
    {
        closeCallack = CloseCallack;
        this.callackParam = callackParam;
    }

    /// <summary>Name of the window's menu definition.</summary>
    public string assetKey = assetKey;

    /// <summary>Name and id of the tab; empty for the first one.</summary>
    public string menu = menu;
    public string menuUid = menuUid;
    public string? submenu = submenu;
    public object? param = param;
    public FullShieldOption option = new();
    public Action<object?>? closeCallack;
    public object? callackParam;
    public int modelZ = panelZ;
}

public sealed class FullShieldOption
{
    public string jsonFileName = "";
    public float scale = 1;

    /// <summary>The bar of tabs; without it only ground and title show.</summary>
    public bool showMainList;
}
