/*
 * Names the charts by number and translates between the charts that nations have for themselves.
 * `ByNation` holds one row for each such chart and one column for each of four nations, the first
 * nation's number leading. `GetNameNum` goes from that leading number to a nation's own, `BaseOf`
 * from any number of a row back to the leading one. They differ on a chart outside the table: the
 * first gives 0, the second the chart itself.
 */
namespace Lantern;

/// <summary>The numbers of the charts: keys of <c>chart_info</c>, and what is asked of the server.</summary>
public static class Ranking3DUtil
{
    /// <summary>
    /// `CommonCharts` ranks levels under this number, and power decides between equals.
    /// </summary>
    public const int CHART_TYPE_LEVEL_ALL = 100;
    /// <summary>
    /// Ranked by power alone in `CommonCharts`; equals then follow by role id.
    /// </summary>
    public const int CHART_TYPE_ComatEffectiveness = 101;
    public const int CHART_TYPE_MOUNT_CE = 102;
    public const int CHART_TYPE_Realm = 103;
    public const int CHART_TYPE_Vein = 104;
    public const int CHART_TYPE_Card = 105;
    public const int CHART_TYPE_MeiRen_CE = 106;
    public const int CHART_TYPE_CHARM = 107;
    public const int CHART_TYPE_TalismanLevel = 108;
    public const int CHART_TYPE_ForceLevel = 109;
    public const int CHART_TYPE_Achievement = 110;
    public const int CHART_TYPE_GuoGuanZhanJiang = 111;
    /// <summary>
    /// Fed with the count of bosses slain.
    /// </summary>
    public const int CHART_TYPE_BUSTER = 112;
    public const int CHART_TYPE_TodayRed = 113;
    public const int CHART_TYPE_OverallRed = 114;
    /// <summary>
    /// Its rows are nations, not players: `nUIID` is the nation, and the king's id and name travel
    /// in the extra fields. This chart and the next make `NationalityRankSpecialDealWitch` true.
    /// </summary>
    public const int CHART_TYPE_ComprehensiveStrength = 115;
    public const int CHART_TYPE_Destiny = 116;
    public const int CHART_TYPE_CountryCombat = 117;
    /// <summary>
    /// Leads a row of `ByNation`, followed by 132, 136 and 140. `GetNameNum(118, 3)` gives 136 and
    /// `BaseOf(136)` gives 118; for nation 0 or 5 the result is 0.
    /// </summary>
    public const int CHART_TYPE_OwnCountryCombat = 118;
    /// <summary>
    /// Leads 133, 137 and 141 in `ByNation`.
    /// </summary>
    public const int CHART_TYPE_Guarder = 119;
    /// <summary>
    /// Leads 134, 138 and 142 in `ByNation`.
    /// </summary>
    public const int CHART_TYPE_RTodayGuarder = 120;
    public const int CHART_TYPE_WorldFaction = 121;
    /// <summary>
    /// Leads 135, 139 and 143. The chart before it, 121, is not in `ByNation` and so is the same
    /// for all nations.
    /// </summary>
    public const int CHART_TYPE_CountryFaction = 122;
    public const int CHART_TYPE_PET = 123;
    public const int CHART_TYPE_TodayFlower = 125;
    public const int CHART_TYPE_HistoryFlower = 126;
    public const int CHART_TYPE_ProtectFlowerr = 127;
    public const int CHART_TYPE_Athletics = 128;
    public const int CHART_TYPE_HistoryProtectFlowerr = 128;
    public const int CHART_TYPE_TodayCountryAnchor = 129;
    public const int CHART_TYPE_HistoryCountryAnchor = 130;
    public const int CHART_TYPE_DATI = 131;
    /// <summary>
    /// From here to 143 run three blocks of four, for nations 2, 3 and 4, each in the order of 118,
    /// 119, 120 and 122. The lookup goes by the table, not by this spacing, so a new number must be
    /// entered there as well.
    /// </summary>
    public const int CHART_TYPE_OwnCountryCombat_2 = 132;
    public const int CHART_TYPE_Guarder_2 = 133;
    public const int CHART_TYPE_RTodayGuarder_2 = 134;
    public const int CHART_TYPE_CountryFaction_2 = 135;
    public const int CHART_TYPE_OwnCountryCombat_3 = 136;
    public const int CHART_TYPE_Guarder_3 = 137;
    public const int CHART_TYPE_RTodayGuarder_3 = 138;
    public const int CHART_TYPE_CountryFaction_3 = 139;
    public const int CHART_TYPE_OwnCountryCombat_4 = 140;
    public const int CHART_TYPE_Guarder_4 = 141;
    public const int CHART_TYPE_RTodayGuarder_4 = 142;
    public const int CHART_TYPE_CountryFaction_4 = 143;
    public const int CHART_TYPE_N1 = 144;
    public const int CHART_TYPE_N2 = 145;
    public const int CHART_TYPE_N3 = 146;
    public const int CHART_TYPE_N4 = 147;
    /// <summary>
    /// The one chart for which `CurIsCrossServer` is true.
    /// </summary>
    public const int CHART_TYPE_ChiBi = 148;
    public const int CHART_TYPE_OFFICIAL = 149;
    public const int CHART_TYPE_STAR = 150;
    public const int CHART_TYPE_MATE = 152;
    public const int CHART_TYPE_GODSTRENGTH = 153;
    public const int CHART_TYPE_PET_CE = 154;
    public const int CHART_TYPE_YINJI = 155;
    public const int CHART_TYPE_HUNHUAN = 156;
    public const int CHART_TYPE_HUDUN = 157;
    public const int CHART_TYPE_PETEmpowermen = 158;
    /// <summary>
    /// This number and those below lie 9900 above a chart of the plain range: 10020 belongs to 120,
    /// 10025 to 125, 10042 to 142. Nothing computes this, so each is written out.
    /// </summary>
    public const int CHART_TYPE_OldGuarder = 10020;
    public const int CHART_TYPE_YesterdayFlower = 10025;
    public const int CHART_TYPE_YesterdayProtectFlowerr = 10027;
    public const int CHART_TYPE_YesterdayCountryAnchor = 10029;
    /// <summary>
    /// With 10038 and 10042 this completes the row that 10020 leads in `ByNation`.
    /// </summary>
    public const int CHART_TYPE_OldGuarder_2 = 10034;
    public const int CHART_TYPE_OldGuarder_3 = 10038;
    public const int CHART_TYPE_OldGuarder_4 = 10042;

    /// <summary>The charts that each nation has for itself, by nation.</summary>
    private static readonly int[][] ByNation =
    [
        [CHART_TYPE_OwnCountryCombat, CHART_TYPE_OwnCountryCombat_2, CHART_TYPE_OwnCountryCombat_3, CHART_TYPE_OwnCountryCombat_4],
        [CHART_TYPE_Guarder, CHART_TYPE_Guarder_2, CHART_TYPE_Guarder_3, CHART_TYPE_Guarder_4],
        [CHART_TYPE_RTodayGuarder, CHART_TYPE_RTodayGuarder_2, CHART_TYPE_RTodayGuarder_3, CHART_TYPE_RTodayGuarder_4],
        [CHART_TYPE_OldGuarder, CHART_TYPE_OldGuarder_2, CHART_TYPE_OldGuarder_3, CHART_TYPE_OldGuarder_4],
        [CHART_TYPE_CountryFaction, CHART_TYPE_CountryFaction_2, CHART_TYPE_CountryFaction_3, CHART_TYPE_CountryFaction_4],
    ];

    /// <summary>A nation's own chart, given that of the first nation; 0 where there is none.</summary>
    public static int GetNameNum(int _value, int _country) =>
        Array.Find(ByNation, charts => charts[0] == _value)?.ElementAtOrDefault(_country - 1) ?? 0;

    /// <summary>The first nation's chart for that of any nation; every other chart stands for itself.</summary>
    public static int BaseOf(int chart) => Array.Find(ByNation, charts => charts.Contains(chart))?[0] ?? chart;

    /// <summary>The medal of the first three places, else "".</summary>
    public static string GetQiSprite(int rank) => Global.GetRankIconStr(rank);
}
