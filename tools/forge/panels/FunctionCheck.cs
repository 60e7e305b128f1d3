namespace Lantern.Forge;

/// <summary>
/// A tab or icon can open, and so can what code opens by its number; an open function leads somewhere. A function without a row of
/// <c>system_open</c> is closed, and nothing is asked of it.
/// </summary>
internal sealed class FunctionCheck : SilenceCheck
{
    public const string Catalogue = "src/game/ui/functions/functions.csv";

    /// <summary>The server fills these icons with pages, and they are open when one of their pages is.</summary>
    private static readonly string[] IconGroups = ["10067", "10078", "30008"];

    /// <summary>Icons that gather others, and functions that the client holds open by itself.</summary>
    public static readonly string[] NeedNoRow =
    [
        "", "0", "9997", "9998", "9999", "992", "993", "994", "995", "996", "997", "998", "999", .. IconGroups,
    ];

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var files = TableFiles.Find(sources.Root).ToLookup(Path.GetFileName);
        List<CsvRow> Rows(string file) => [.. files[file].SelectMany(path => sources.Rows(path).Rows)];
        var (tabs, windows, icons) = (Rows("tabs.csv"), Rows("windows.csv"), Rows("main_btn_config.csv"));
        var open = Rows("system_open.csv").DistinctBy(row => row["key"]).ToDictionary(row => row["key"], row => row.Place);
        var functions = sources.Rows(Catalogue).Rows.DistinctBy(row => row["function"]).ToDictionary(row => row["function"]);
        var added = Rows("func_dynamic_open.csv").Concat(Rows("lumosys.csv")).ToLookup(row => row["key"], row => row["sourceName"]);
        var inWindows = windows.SelectMany(window => window["functions"].Split('|'))
            .Concat(tabs.Where(tab => tab["opens"] == "").Select(tab => tab["uid"])).ToHashSet();
        var tabbed = inWindows.Concat(tabs.Select(tab => tab["uid"])).Where(id => id != "").ToHashSet();
        var panels = LayoutIndex.Of(sources).Panels;
        bool IsClosed(string id) => !open.ContainsKey(id) && !NeedNoRow.Contains(id);
        bool IsKnown(string id) => functions.ContainsKey(id) || added.Contains(id) || IconGroups.Contains(id) || LeadsOutside(id);

        foreach (var tab in tabs)
        {
            var window = windows.Find(window => window["window"] == tab["window"]);
            if (window is null) yield return new(tab.Place, $"the window {tab["window"]} has no line in a windows.csv");
            if (IsClosed(tab["uid"])) yield return new(tab.Place, $"the tab {tab["uid"]} has no row in system_open");
        }
        foreach (var icon in icons)
        {
            var id = icon["system_id"];
            if (IsClosed(id)) yield return new(icon.Place, $"the icon {id} has no row in system_open");
            else if (open.ContainsKey(id) && !IsKnown(id))
            {
                yield return new(icon.Place, $"there is no function {id}");
            }
        }
        foreach (var (id, place) in open)
        {
            var function = functions.GetValueOrDefault(id);
            if (function?["kind"] == "first tab" && !inWindows.Contains(id))
            {
                yield return new(place, $"the function {id} opens a first tab, but no line of a windows.csv has it under functions");
            }
            if (function?["kind"] == "window" && !tabbed.Contains(id) && !tabbed.Contains(function["target"]))
            {
                yield return new(place, $"the function {id} opens a window, but no tabs.csv and no windows.csv names it");
            }
            var panel = function is null ? added[id].FirstOrDefault() : function["kind"] == "panel" ? function["target"] : null;
            if (panel is null or "" || panels.Contains(panel)) continue;
            yield return new(place, $"the function {id} opens {panel}, which has no layout");
        }
        var code = CodeIndex.Of(sources);
        foreach (var call in code.Calls["OpenPanel"].Where(call => call is { Receiver: "SystemOpenUtil", Arguments.Count: > 0 }))
        {
            if (CodeIndex.MayBeAbsent(call.Node)) continue;
            var place = CodeIndex.PlaceOf(call.Node);
            foreach (var id in code.ValuesOf(call.Arguments[0].Expression).OfType<int>().Select(id => $"{id}"))
            {
                if (IsClosed(id)) yield return new(place, $"the function {id} has no row in system_open");
                else if (functions.GetValueOrDefault(id)?["kind"] == "effect") yield return new(place, $"the function {id} leads nowhere");
            }
        }
    }

    private static bool LeadsOutside(string id) => int.TryParse(id, out var number) && number is >= 30000 and <= 31000;
}
