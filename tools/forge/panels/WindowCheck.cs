using System.Text.Json.Nodes;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Every tab of a window has a page.</summary>
internal sealed class WindowCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        var tables = TableFiles.Read(sources.Root);
        var pages = new LayoutFolder(sources.Root).Panels.Select(panel => panel.Name.ToLowerInvariant() + ".assetbundle").ToHashSet();
        return
            from window in tables.Asset.qxwindow_panelDBPairList
            from tab in Tabs(JsonNode.Parse(WindowText.Decode(window.Value._json_value))!["menus"])
            let page = (string?)tab["Path"] ?? ""
            where tab["SubMenus"] is null && (string?)tab["OpenOther"] is null or "" && !pages.Contains(page.ToLowerInvariant())
            select $"{tables.PlaceOf("qxwindow_panel", window.Value._json_key)}: the tab '{tab["Name"]}' has no page {page}.";
    }

    private static IEnumerable<JsonNode> Tabs(JsonNode? list) =>
        list?.AsArray().SelectMany(tab => Tabs(tab!["SubMenus"]).Prepend(tab)) ?? [];
}
