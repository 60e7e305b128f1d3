namespace Lantern;

public static partial class SystemOpenUtil
{
    private const int EventTabs = 1331;

    /// <summary>Function id to the window that shows it on a tab.</summary>
    private static readonly Dictionary<int, string> qxWindowPanelNameDic = [];

    public static void ClearQxWindowPanelNameDic() => qxWindowPanelNameDic.Clear();

    public static void SetSpecialQxWindowPanelNameDic(string key, int[] ids)
    {
        foreach (var id in ids) qxWindowPanelNameDic[id] = key;
    }

    /// <summary>Its tabs open in that window.</summary>
    public static void SetQxWindowPanelNameDic(string key, Menu? menu)
    {
        if (key == "menu_nolist" || menu?.menus is null) return;
        foreach (var item in menu.menus)
        {
            if (item is { OpenOther.Length: 0 } && int.TryParse(item.UID, out var function)) qxWindowPanelNameDic[function] = key;
        }
    }

    /// <summary>Reads a definition and takes its tabs in; one that cannot be read costs only its own window.</summary>
    internal static void AddWindow(string name)
    {
        try
        {
            SetQxWindowPanelNameDic(name, QxWindow.ReadJson(name));
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException or FormatException)
        {
            LoggerHelper.Error($"The window '{name}' cannot be read: {error.Message}");
        }
    }

    public static string GetQxWindowPanelName(int uid) => qxWindowPanelNameDic.GetValueOrDefault(uid, "");

    /// <summary>The tab to open for a function; several may share one.</summary>
    public static string GetQxWindowPanelId(int uid) =>
        uid == EventTabs ? CheckID1331Open() : FunctionTable.Tabs.GetValueOrDefault(uid) ?? uid.ToString();

    /// <summary>The first tab of the events that is open.</summary>
    public static string CheckID1331Open() =>
        Global.GetGlobalConfig("ACTIVITY_BTN_ID").Split('|', StringSplitOptions.RemoveEmptyEntries)
            .FirstOrDefault(tab => CheckSystemOpen(tab.QXToInt()) && CheckUIDOpen(tab)) ?? "133101";
}
