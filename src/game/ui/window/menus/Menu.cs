namespace Lantern;

/// <summary>What a window offers: its title and its tabs.</summary>
public sealed record Menu
{
    public const string KEY_TITLE = "title";
    public const string KEY_MENUS = "menus";
    public const string KEY_NOLIST = "nolist";
    public const string KEY_PANELTYPE = "panelType";
    public const string KEY_TITLE_DISPLAY_NAME = "titleDisplayName";

    public QxMenuItem?[]? menus;

    /// <summary>Without a bar of tabs.</summary>
    public bool nolist;
    public string title = "";

    /// <summary>Which bar of tabs.</summary>
    public int panelType;
    public bool kuafu;
    public string titleDisplayName = "";

    /// <summary>Tabs are asked for by their id.</summary>
    public bool Contain(string? Name) => !string.IsNullOrEmpty(Name) && Find(Name) is not null;

    public QxMenuItem? Get(string? name)
    {
        if (Contain(name)) return Find(name!);
        LoggerHelper.Debug("子菜单===不存在==" + name);
        return null;
    }

    private QxMenuItem? Find(string uid) => menus?.FirstOrDefault(item => item?.UID == uid);
}
