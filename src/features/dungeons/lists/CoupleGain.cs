using LogicLibrary;

namespace Lantern;

/// <summary>More of everything in the garden for two, for a price.</summary>
internal static class CoupleGain
{
    private const int Single = 0, Parted = 4;

    /// <summary>Tells whoever is not married that it is for couples.</summary>
    public static bool IsForHim()
    {
        if (My.Character.GetMarriageStatus() is not (Single or Parted)) return true;
        Global.Alert(Global.GetTip("TIP_MARRYCOPY_DOUBLECLICKTIPS"));
        return false;
    }

    /// <summary>Asks whether he buys it. Where the setting offers nothing, nothing happens.</summary>
    public static void Offer()
    {
        var (scale, cost) = CellPair.Of(JsonDB.Get_global_configDB("MARRY_COPY_BUY_SCALE_PARAM")?._var);
        if (scale < 1 || cost < 1) return;
        Confirm.Ask(Global.GetTip("TIP_TEAM_MARRY_BUY_DOUBLE", cost, scale), ExperiencePanelLogic.Instance.CoupleBuyScale);
    }
}
