namespace Lantern;

/// <summary>Tables and servers know more functions than this client has panels for.</summary>
public static partial class SystemOpenUtil
{
    /// <summary>
    /// Whether <see cref="OpenPanel"/> has somewhere to lead, at whatever level. Where it has not, it tells the player so; who
    /// offers functions by himself asks here and leaves those out.
    /// </summary>
    public static bool Exists(int uid)
    {
        if (HubOf(uid) is > 0 and var hub) return PanelTemplates.Has(HubPanel(hub));
        if (!FunctionTable.Opening.TryGetValue(uid, out var function))
        {
            return (IsThirdPartSkipAddrPanelID(uid) ? OutsideAddress : LumoPanel(uid)) is { Length: > 0 } panel && PanelTemplates.Has(panel);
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

    /// <summary>The one answer to a wish for a function or a panel that is not there.</summary>
    public static void TellMissing(int uid = 0) => Global.Alert(JsonDB.Get_system_openDB(uid) is { _t_system_name.Length: > 0 } row
        ? Global.GetTip("FUNCTION_MISSING_NAMED", row._t_system_name)
        : Global.GetTip("FUNCTION_MISSING"));
}
