using GuildDomainWar;

namespace Lantern;

/// <summary>A line in the chronicle of a city: when, and which guild took it.</summary>
public sealed partial class cityLogItemView : Component
{
    public void SetInfo(CaptureRecordNode node)
    {
        nation_spr.SpriteName = Global.SetCardNationIcon(node.nCountry);
        time_lbl.Text = Global.GetTip("CITY_LOG_1", TimeFormatHelper.GetDateTimeFrom1970Ticks(node.nTime).ToString("yyyy-MM-dd HH:mm"));
        name_lbl.Text = Global.GetTip("CITY_LOG_2", Global.GetTip("G_N_T", StringHelper.GetShortName(node.sGuildName) ?? ""));
    }
}
