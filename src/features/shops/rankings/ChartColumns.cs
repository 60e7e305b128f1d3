using System.Text;
using static Lantern.GeRenItemView;
using static Lantern.Ranking3DUtil;

namespace Lantern;

/// <summary>What a chart's rows stand for, and how its columns are headed and worded. Titles are keys of texts.</summary>
public sealed record ChartColumns(string ValueTitle)
{
    public const int Player = 0, Nation = 1, Guild = 2;

    private const string RoleName = "A_R_role_name";
    private const int Civil = 1, Military = 2;

    /// <summary>For a chart without columns of its own.</summary>
    public static readonly ChartColumns Plain = new("");

    /// <summary><see cref="Player"/>, <see cref="Nation"/> or <see cref="Guild"/>.</summary>
    public int Entries { get; init; }

    public string NameTitle { get; init; } = "W_J_X_X";

    /// <summary>None: there is no second column.</summary>
    public string? SecondTitle { get; init; }

    public Func<ChartRow, string> Value { get; init; } = row => StringHelper.GetShortNum(row.DDParam);

    public Func<ChartRow, string> Second { get; init; } = FirstNumber;

    /// <summary>Whether a player's nation is shown beside his name.</summary>
    public bool Emblem { get; init; } = true;

    public bool WhiteName => NameTitle == RoleName;

    public bool WhiteValue { get; init; }

    public static ChartColumns Of(int chart) => BaseOf(chart) switch
    {
        CHART_TYPE_LEVEL_ALL => new("PaiHang_29")
        {
            Value = row => Global.GetTotalLevelString(row.DDParam, false),
            SecondTitle = "P&M_R_P_D&1", Second = row => row.SubParamRank is [var power, ..] ? StringHelper.GetShortNum(power) : "",
        },
        CHART_TYPE_ComatEffectiveness => new("P&M_R_P_D&1"),
        CHART_TYPE_MOUNT_CE => new("p_10192")
        {
            SecondTitle = "Ranking_2", Second = row => row.SubParamRank is [var stage, ..] ? Global.GetTip("RANKING_STAGE", stage) : "",
        },
        CHART_TYPE_Realm => new("Ranking_1")
        {
            Value = row => RealmName(row.DDParam) is [var level, var name, _] ? Global.GetTip("RANKING_REALM_STEP", name, level) : "",
            SecondTitle = "PaiHang_30", Second = row => RealmName(row.DDParam) is [_, _, var realm] ? realm : "",
        },
        CHART_TYPE_Vein => new("PaiHang_31"),
        CHART_TYPE_Card => new("PaiHang_32") { SecondTitle = "Ranking_3" },
        CHART_TYPE_MeiRen_CE => new("PaiHang_33") { SecondTitle = "Ranking_4" },
        CHART_TYPE_CHARM => new("PaiHang_34"),
        CHART_TYPE_TalismanLevel => new("PaiHang_35") { Value = row => GetGuanZhi(Civil, row.DDParam) ?? "" },
        CHART_TYPE_ForceLevel => new("PaiHang_36") { Value = row => GetGuanZhi(Military, row.DDParam) ?? "" },
        CHART_TYPE_Achievement => new("PaiHang_37") { SecondTitle = "Ranking_5" },
        CHART_TYPE_GuoGuanZhanJiang => new("PaiHang_38"),
        CHART_TYPE_PETEmpowermen => new("PaiHang_38") { Value = FirstNumber, Emblem = false },
        CHART_TYPE_BUSTER => new("PaiHang_39"),
        CHART_TYPE_TodayRed => new("PaiHang_40"),
        CHART_TYPE_OverallRed => new("PaiHang_41"),
        CHART_TYPE_ComprehensiveStrength => Nations("P&N_H_P&8", "I_S_O_P_D_11627", row => row.LeaderName()),
        CHART_TYPE_Destiny => Nations("Ranking_6", "PaiHang_42", _ => ""),
        CHART_TYPE_CountryCombat or CHART_TYPE_OwnCountryCombat => new("PaiHang_43") { SecondTitle = "Ranking_7" },
        CHART_TYPE_Guarder or CHART_TYPE_RTodayGuarder or CHART_TYPE_OldGuarder => new("PaiHang_43"),
        CHART_TYPE_WorldFaction or CHART_TYPE_CountryFaction => new("PaiHang_45")
        {
            Entries = Guild, NameTitle = "PaiHang_44", SecondTitle = "u_20", Second = row => row.LeaderName(),
        },
        CHART_TYPE_PET => new("A_R_pet_power")
        {
            WhiteValue = true, Emblem = false, SecondTitle = "F_succubus", Second = row => row.FirstText(),
        },
        CHART_TYPE_ChiBi => new("PaiHang_46"),
        CHART_TYPE_MATE => new("R_DP_D_11678") { SecondTitle = "R_DP_D_11677", Second = row => row.LeaderName() },
        CHART_TYPE_GODSTRENGTH => White("GODSTRENGTH"),
        CHART_TYPE_PET_CE => White("R_DP_D_11668"),
        CHART_TYPE_YINJI => White("R_DP_D_11670"),
        CHART_TYPE_HUNHUAN => White("Ranking3D_Tip_1"),
        CHART_TYPE_HUDUN => White("Ranking3D_Tip_2"),
        _ => Plain,
    };

    private static string FirstNumber(ChartRow row) => row.SubParamRank is [var first, ..] ? first.ToString() : "";

    private static ChartColumns Nations(string value, string second, Func<ChartRow, string> king) =>
        new(value) { Entries = Nation, NameTitle = "P&N_H_P&6", SecondTitle = second, Second = king };

    private static ChartColumns White(string value) => new(value) { NameTitle = RoleName, WhiteValue = true, Emblem = false };
}

/// <summary>What the two lists of a row hold.</summary>
public static class ChartRows
{
    /// <summary>Who stands for a guild or a nation; on other charts the pet, the server or the partner. 0 for none.</summary>
    public static long FirstId(this ChartRow row) => row.SubParamRank.FirstOrDefault();

    public static string FirstText(this ChartRow row) => row.DDSzParam is [var text, ..] ? Encoding.UTF8.GetString(text) : "";

    public static string LeaderName(this ChartRow row) => Short(row.FirstText());

    /// <summary>The player who is shown for the row.</summary>
    public static (long Id, string Name) Person(this ChartRow row) =>
        ChartColumns.Of(row.DDType).Entries == ChartColumns.Player ? (row.DDRoleID, row.DDName) : (row.FirstId(), row.FirstText());

    /// <summary>The second of a couple.</summary>
    public static (long Id, string Name) Partner(this ChartRow row) => (row.FirstId(), row.FirstText());

    public static string Short(string name) => StringHelper.GetShortName(name) ?? "";
}
