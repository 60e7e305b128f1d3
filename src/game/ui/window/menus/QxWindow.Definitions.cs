using System.Text.Json;
using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Reads what the windows offer. Each definition is read once.</summary>
public sealed partial class QxWindow
{
    public static readonly Dictionary<string, Menu?> cacheMenuDic = [];

    /// <summary>From the tables, else from a text that comes with the program; none when it is no definition.</summary>
    public static Menu? ReadJson(string name)
    {
        if (cacheMenuDic.TryGetValue(name, out var known)) return known;
        var text = DisplayGround.qxwindowPanelJsonDic.GetValueOrDefault(name) ?? Resources.Load<string>("QxMenu/" + name);
        return cacheMenuDic[name] = CreateMenuNew(text ?? "");
    }

    public static Menu? CreateMenuNew(string text)
    {
        if (text.Length == 0 || JsonNode.Parse(text) is not JsonObject json) return null;
        var menu = new Menu
        {
            title = JsonDataGetString(json, Menu.KEY_TITLE) ?? "",
            titleDisplayName = JsonDataGetString(json, Menu.KEY_TITLE_DISPLAY_NAME) ?? "",
            nolist = json[Menu.KEY_NOLIST]?.GetValue<bool>() ?? throw new JsonException($"'{Menu.KEY_NOLIST}' is missing."),
            panelType = json[Menu.KEY_PANELTYPE]?.GetValue<int>() ?? 0,
        };
        ProcessMenuItem(ref menu.menus, json[Menu.KEY_MENUS], menu);
        return menu;
    }

    /// <summary>Tabs take the title of their window when they have none; sub tabs go without.</summary>
    public static void ProcessMenuItem(ref QxMenuItem?[]? target, JsonNode? value, Menu? menu)
    {
        if (value is null) target = null;
        if (value is JsonArray entries) target = [.. entries.Select(entry => entry is JsonObject json ? ReadItem(json, menu) : null)];
    }

    public static string? JsonDataGetString(JsonObject json, string key) => json[key]?.ToString();

    private static QxMenuItem ReadItem(JsonObject json, Menu? menu)
    {
        var item = new QxMenuItem
        {
            Name = Text(QxMenuItem.KEY_NAME),
            UID = Text(QxMenuItem.KEY_UID),
            DisplayName = Text(QxMenuItem.KEY_DISPLAY_NAME),
            Path = Text(QxMenuItem.KEY_PATH),
            OpenOther = Text(QxMenuItem.KEY_OPEN_OTHER),
            Style = Text(QxMenuItem.KEY_STYLE),
            Size = Text(QxMenuItem.KEY_SIZE),
            ShowCoinBar = Flag(QxMenuItem.KEY_COIN_BAR),
            ShowBG = Flag(QxMenuItem.KEY_SHOW_BG),
            Kuafu = Flag(QxMenuItem.KEY_KUAFU),
            TipCount = Text(QxMenuItem.KEY_TIP_COUNT).QXToInt(),
            activityKey = Text(QxMenuItem.KEY_ACTIVITY_KEY).QXToInt(),
            title = Text(QxMenuItem.KEY_TITLE),
            titleDisplayName = Text(QxMenuItem.KEY_TITLE_DISPLAY_NAME),
        };
        ProcessMenuItem(ref item.SubMenus, json[QxMenuItem.KEY_SUB_MENUS], null);
        if (menu is null) return item;
        if (item.title.Length == 0) item.title = menu.title;
        if (item.titleDisplayName.Length == 0) item.titleDisplayName = menu.titleDisplayName;
        return item;

        string Text(string key) => JsonDataGetString(json, key) ?? "";

        bool Flag(string key) => json[key]?.GetValue<bool>() ?? false;
    }
}
