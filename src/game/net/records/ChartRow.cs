/*
 * Flattens one ranking row, together with the type and number of its page, into fields that are
 * filled once on construction, so a panel can use a row without its page.
 */
namespace Lantern;

/// <summary>One row of a ranking, with the names that its panels know.</summary>
public sealed class ChartRow(chart.S_C_ChartInfo page, chart.SingleChartData row)
{
    public int DDType = page.chart_type;
    public int DDpage = page.page;
    /// <summary>
    /// A missing name becomes an empty text, as do both guild names below, so readers need no null
    /// check.
    /// </summary>
    public string DDName = row.name ?? "";
    public int DDLevel = row.level;
    public int DDJob = row.job;
    public int DDVip = row.vip;
    public long DDParam = row.paramRank;
    /// <summary>
    /// Taken over without copying here, like DDSzParam.
    /// </summary>
    public List<long> SubParamRank = row.subParamRank;
    public List<byte[]> DDSzParam = row.szParam;
    public int DDHeadId = row.nHeadID;
    public int DDHeadBgId = row.nHeadBgID;
    public string DDNewGuildName = row.guildName ?? "";
    public int DDGender = row.nGender;
    public long DDRoleID = row.nUIID;
    public int DDWifeHead = row.nWifeHeadID;
    public int DDWifeHeadBg = row.nWifeHeadBgID;
    public int DDWifeLevel = row.nWifeLevel;
    public int DDWifeJob = row.nWifeJob;
    public int DDWifeVip = row.nWifeVip;
    public string DDWifeGuildName = row.WifeGuildName ?? "";
    public int DDWifeGender = row.nWifeGender;
    public int country = row.country;
    public int DDCmpLastRank = row.nCmpLastRank;
    public int DDCharm = row.nCharm;
}
