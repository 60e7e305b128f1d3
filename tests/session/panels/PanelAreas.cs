using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>
/// The panels and sheets by the area that holds their layouts. <c>./test mounts</c> leaves only those of one folder, if it has any: tests of all panels
/// lie in folders without.
/// </summary>
internal static class PanelAreas
{
    /// <summary>All that is no feature.</summary>
    public const string Game = "game";

    public static ILookup<string, string> Panels { get; } =
        Find(Environment.GetEnvironmentVariable("LANTERN_FOLDER")) is { Count: > 0 } some ? some : Find(null);

    private static ILookup<string, string> Find(string? folder)
    {
        var shown = PanelPreview.Names().Where(PanelPreview.IsSheet).Concat(PanelPreview.OfTheGame()).ToHashSet();
        return new LayoutFolder(TableFiles.Root!).Panels
            .Where(panel => shown.Contains(panel.Name) && (folder is null || panel.Path.Contains($"/{folder}/", StringComparison.Ordinal)))
            .OrderByDescending(panel => PanelPreview.IsSheet(panel.Name)).ThenBy(panel => panel.Name, StringComparer.Ordinal)
            .ToLookup(panel => folder ?? (panel.Path.Split('/') is ["src", "features", var area, ..] ? area : Game), panel => panel.Name);
    }
}
