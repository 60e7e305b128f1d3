namespace Lantern;

/// <summary>A tab of a window, or one of the sub tabs below it.</summary>
public sealed class QxMenuItem
{
    public const string KEY_NAME = "Name";
    public const string KEY_UID = "UID";
    public const string KEY_DISPLAY_NAME = "DisplayName";
    public const string KEY_PATH = "Path";
    public const string KEY_OPEN_OTHER = "OpenOther";
    public const string KEY_STYLE = "Style";
    public const string KEY_SIZE = "Size";
    public const string KEY_COIN_BAR = "ShowCoinBar";
    public const string KEY_SHOW_BG = "ShowBG";
    public const string KEY_KUAFU = "Kuafu";
    public const string KEY_SUB_MENUS = "SubMenus";
    public const string KEY_TIP_COUNT = "TipCount";
    public const string KEY_ACTIVITY_KEY = "activityKey";
    public const string KEY_TITLE = "title";
    public const string KEY_TITLE_DISPLAY_NAME = "titleDisplayName";

    public string Name { get; set; } = "";

    /// <summary>A function id: tabs are chosen by it.</summary>
    public string UID { get; set; } = "";

    public string DisplayName { get; set; } = "";

    /// <summary>The package of the page.</summary>
    public string Path { get; set; } = "";

    /// <summary>The tab opens this function instead of a page.</summary>
    public string OpenOther { get; set; } = "";

    public string Style { get; set; } = "";

    public string Size { get; set; } = "";

    public bool ShowCoinBar { get; set; }

    public bool ShowBG { get; set; }

    /// <summary>For players of several servers.</summary>
    public bool Kuafu { get; set; }

    public QxMenuItem?[]? SubMenus;
    public int TipCount;
    public int activityKey;
    public string title = "";
    public string titleDisplayName = "";

    public bool HasSub() => SubMenus is { Length: > 0 };

    public bool ContainSub(string? name) => GetSub(name) is not null;

    public string? GetSubPath(string name) => GetSub(name)?.Path;

    private QxMenuItem? GetSub(string? name) => SubMenus?.FirstOrDefault(sub => sub?.Name == name);
}
