using DataLibrary;

namespace Lantern;

/// <summary>When a war is fought: its day is told, and the hour stands in the tables.</summary>
internal static class WarTimes
{
    private const string AllDay = "00:00";

    /// <summary>The hour from which nations fight.</summary>
    public static string Start => ModelManager.Instance.Get<NationSystemPanelViewData>().GetMiscDB()?._war_time.Split('-')[0] ?? "";

    /// <summary>Where wars are fought all day, the declaration has chosen the hour.</summary>
    public static string HourOf(DateTime war, string start) => start is "" or AllDay ? $"{war:HH:mm}" : start;

    /// <summary>Day and hour of a war of nations or camps.</summary>
    public static string Of(int time)
    {
        var war = TimeFormatHelper.GetDateTimeFrom1970Ticks(time);
        return $"{war:yyyy/MM/dd}  {HourOf(war, Start)}";
    }
}
