namespace Lantern;

/// <summary>More of everything in the garden for two, for a price.</summary>
internal static class CoupleGain
{
    /// <summary>How many times the gain, and what that costs; none where the setting offers nothing.</summary>
    public static (int Scale, int Cost)? Offered
    {
        get
        {
            var values = StringHelper.SplitString(JsonDB.Get_global_configDB("MARRY_COPY_BUY_SCALE_PARAM")?._var ?? "", ';');
            return values is [var scale, var cost, ..] && scale.QXToInt() >= 1 && cost.QXToInt() >= 1 ? (scale.QXToInt(), cost.QXToInt()) : null;
        }
    }
}
