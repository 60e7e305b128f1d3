using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>
/// Windows and their tabs as features write them, one a line, in <c>windows.csv</c> and <c>tabs.csv</c>; the client gets a
/// row of <c>qxwindow_panel</c> for each window. A tab may lie in another feature than its window.
/// </summary>
internal sealed class WindowFiles(Func<string, CsvRow, qxwindow_panelDB?> addRow)
{
    private readonly Dictionary<string, Window> windows = [];

    /// <summary>Columns: window, title, type, functions.</summary>
    public void AddWindows(CsvFile file)
    {
        foreach (var line in file.Rows)
        {
            if (addRow(line["window"], line) is not { } row) continue;
            var window = Find(line["window"]);
            row._json_key = line["window"];
            row._belong_id = [.. line["functions"].Split('|', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
            (window.Row, window.Title, window.Type) = (row, line["title"], line["type"]);
            window.Write();
        }
    }

    /// <summary>Columns: window, order, uid, name, panel, and if needed: under, opens, coins, cross, picture.</summary>
    public void AddTabs(CsvFile file)
    {
        foreach (var group in file.Rows.GroupBy(line => line["window"]))
        {
            var window = Find(group.Key);
            window.Tabs.AddRange(group);
            window.Write();
        }
    }

    private Window Find(string name)
    {
        if (!windows.TryGetValue(name, out var window)) windows[name] = window = new Window();
        return window;
    }

    private sealed class Window
    {
        public qxwindow_panelDB? Row;
        public string Title = "";
        public string Type = "";
        public readonly List<CsvRow> Tabs = [];

        public void Write()
        {
            if (Row is null) return;
            var definition = new JsonObject
            {
                ["title"] = Title,
                // Without tabs the page has the window for itself.
                ["nolist"] = Type == "0",
                ["panelType"] = Type.Length > 0 ? int.Parse(Type) : 1,
                ["menus"] = List(""),
            };
            Row._json_value = WindowText.Encode(definition.ToJsonString());
        }

        private JsonArray List(string under) =>
            [.. Tabs.Where(tab => tab["under"] == under).OrderBy(tab => tab.Number("order")).Select(Tab)];

        private JsonNode Tab(CsvRow tab)
        {
            var item = new JsonObject
            {
                ["Name"] = tab["name"],
                ["UID"] = tab["uid"],
                ["DisplayName"] = tab["picture"],
                ["Path"] = tab["panel"] + ".assetbundle",
                ["OpenOther"] = tab["opens"],
                ["ShowCoinBar"] = tab["coins"] == "1",
                ["Kuafu"] = tab["cross"] == "1",
            };
            if (Tabs.Any(sub => sub["under"] == tab["uid"])) item["SubMenus"] = List(tab["uid"]);
            return item;
        }
    }
}
