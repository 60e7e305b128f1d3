using LogicLibrary;

namespace Lantern;

/// <summary>More of everything in the garden for two, for a price.</summary>
internal static class CoupleGain
{
    private const int Single = 0, Parted = 4;

    /// <summary>Asks whether he buys it, or says why he cannot. Where the setting offers nothing, nothing happens.</summary>
    public static void Offer()
    {
        if (My.Character.GetMarriageStatus() is Single or Parted)
        {
            Global.Alert(Global.GetTip("TIP_MARRYCOPY_DOUBLECLICKTIPS"));
            return;
        }
        var values = StringHelper.SplitString(JsonDB.Get_global_configDB("MARRY_COPY_BUY_SCALE_PARAM")?._var ?? "", ';');
        if (values is not [var scale, var cost, ..] || scale.QXToInt() < 1 || cost.QXToInt() < 1) return;
        Confirm.Ask(
            Global.GetTip("TIP_TEAM_MARRY_BUY_DOUBLE", cost.QXToInt(), scale.QXToInt()), ExperiencePanelLogic.Instance.CoupleBuyScale);
    }
}
