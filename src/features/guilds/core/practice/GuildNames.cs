using System.Text.RegularExpressions;

namespace Lantern.Practice;

/// <summary>What a guild may call itself and write on its flag.</summary>
public static partial class GuildNames
{
    /// <summary>What clients refuse, and what would be read as mark-up or as a mark of the server.</summary>
    private const string Forbidden = "_#:?[]【】;|\\";

    /// <summary>Without the mark of the server that clients put before it.</summary>
    public static string Short(string? name) => Mark().Replace(name ?? "", "").Trim();

    /// <summary>The key of the text that says what is wrong with a name; none when it will do.</summary>
    public static string? Fault(string name) => Fault(name, JsonDB.Get_GuildMiscDB(1)?._nameWordLimit ?? 12, "C_U_L_11069", "u_1");

    public static string? FaultOfFlag(string flag) => Fault(flag, JsonDB.Get_GuildMiscDB(1)?._flagLengthLimit ?? 3, "F_T_2", "F_T_1");

    private static string? Fault(string text, int most, string empty, string tooLong) =>
        string.IsNullOrWhiteSpace(text) ? empty
        : text.Any(letter => Forbidden.Contains(letter) || char.IsControl(letter)) ? "C_U_L_11070"
        : text.Sum(Width) > most ? tooLong
        : null;

    /// <summary>Wide letters count twice, as in the client.</summary>
    private static int Width(char letter) => letter switch
    {
        >= '\u4e00' and <= '\u9fa5' or >= '\u3001' and <= '\u3003' or >= '\u301d' and <= '\u301f' => 2,
        _ => 1,
    };

    [GeneratedRegex("^【.*?】")]
    private static partial Regex Mark();
}
