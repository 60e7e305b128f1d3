namespace Lantern;

/// <summary>Where panels come from: their packages, or whatever a test or the layout preview puts in place.</summary>
public static class PanelTemplates
{
    /// <summary>Calls back with the sleeping panel, at once when it is in memory, with none when it cannot be had.</summary>
    public static Action<string, Action<Node?>> Load { get; set; } = Global.netload.LoadPanelTemplate;

    /// <summary>Whether there is a panel of that name at all, here or on the server.</summary>
    public static Func<string, bool> Has { get; set; } = Global.netload.HasPackage;
}
