namespace Lantern;

/// <summary>Tables and servers know more functions than this client has panels for.</summary>
public static partial class SystemOpenUtil
{
    /// <summary>
    /// Whether <see cref="OpenPanel"/> has somewhere to lead, at whatever level. Who offers functions by himself asks here and leaves
    /// the others out; a script may still lead somewhere.
    /// </summary>
    public static bool Exists(int uid)
    {
        if (HubOf(uid) is > 0 and var hub) return PanelTemplates.Has(HubPanel(hub));
        if (!FunctionTable.Opening.TryGetValue(uid, out var function))
        {
            var panel = IsThirdPartSkipAddrPanelID(uid) ? OutsideAddress : LumoPanel(uid);
            return panel.Length > 0 && PanelTemplates.Has(panel);
        }
        return function.Kind switch
        {
            "panel" => PanelTemplates.Has(function.Target),
            "window" => WindowOf(function) is { Length: > 0 } window && QxWindow.ReadJson(window)?.Contain(TabOf(function)) == true,
            "first tab" => GetQxWindowPanelName(uid).Length > 0,
            "function" => Exists(function.Target.QXToInt()),
            "call" => FeatureCall.Has(function.Target),
            "results" => PanelTemplates.Has(DungeonResults),
            "effect" => JsonDB.Get_system_openDB(uid) is { _effect_t_uiid.Length: > 0 },
            _ => true,
        };
    }

    /// <summary>The one answer to a wish for a panel that is not there.</summary>
    public static void TellMissing() => Global.Alert("FUNCTION_MISSING", true);
}
