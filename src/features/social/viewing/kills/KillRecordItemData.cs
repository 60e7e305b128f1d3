using System.Globalization;

namespace Lantern;

/// <summary>A fight that somebody did not survive.</summary>
public sealed partial class KillRecordItemData : Component
{
    public Misc.KillRecord? Info;

    /// <param name="serverId">The player's own server; names of others keep their mark.</param>
    public void Init(int serverId, Misc.KillRecord? record, int index)
    {
        if (record is null) return;
        Info = record;
        var isOfHere = serverId == record.nServerID;
        label_name_lbl.Text = isOfHere ? Global.GetTip("I_S_this_suit") + StringHelper.GetShortName(record.strName) : record.strName ?? "";
        label_lvl_lbl.Text = Global.GetTotalLevelString(record.nLevel, true, false, false);
        label_time_lbl.Text = TimeFormatHelper.GetDateTimeFrom1970Ticks(record.nTimestamp)
            .ToString(Global.GetTip("K_R_I_D_11421"), CultureInfo.InvariantCulture);
        label_point_lbl.Text = record.strMapName ?? "";
    }
}
