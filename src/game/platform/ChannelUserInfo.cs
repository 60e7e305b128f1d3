/*
 * Holds the player, role and purchase data handed to the channel and writes them as one JSON
 * object. GameSdkManager.GetUserInfo fills it, and SDK_Pay then replaces the product fields.
 * GetJson names each property by hand, so a new one stays out of the text until it is added there.
 * CreateTime, RechargeType and ServerThisID are numbers here but stand in quotes in the text.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Lantern;

/// <summary>Who plays, as the channel is told with almost every call.</summary>
public sealed class ChannelUserInfo
{
    public int ZoneID { get; set; }
    public int ServerThisID { get; set; }
    public string? ZoneName { get; set; }
    public long RoleID { get; set; }
    public string? RoleName { get; set; }
    public int RoleLevel { get; set; }
    public int Currency { get; set; }
    public int Diamond { get; set; }
    public int BindDiamond { get; set; }
    public int VIP { get; set; }
    public string? GuildName { get; set; }
    public string? UserID { get; set; }
    public long CreateTime { get; set; }
    public string? ProductName { get; set; }
    public string? ProductDesc { get; set; }
    public string? Ratio { get; set; }
    public int RechargeType { get; set; }
    public string? Power { get; set; }

    /// <summary>Order, quotes and blanks are fixed: channels read this text by their own means.</summary>
    public string GetJson() => "{"
        + $"\"ZoneID\": {ZoneID}, \"ZoneName\": {Quote(ZoneName)}, \"RoleID\": {RoleID}, \"RoleName\": {Quote(RoleName)}, "
        + $"\"RoleLevel\": {RoleLevel}, \"Currency\": {Currency}, \"Diamond\": {Diamond}, \"VIP\": {VIP}, "
        + $"\"GuildName\": {Quote(GuildName)}, \"UserID\": {Quote(UserID)}, \"CreateTime\": \"{CreateTime}\","
        + $"\"ProductName\": {Quote(ProductName)}, \"ProductDesc\": {Quote(ProductDesc)}, \"Ratio\": {Quote(Ratio)}, "
        + $"\"RechargeType\": \"{RechargeType}\", \"ServerThisID\": \"{ServerThisID}\", \"Power\": {Quote(Power)}, "
        + $"\"BindDiamond\": {BindDiamond}}}";

    /// <summary>
    /// Null becomes an empty text in quotes. Quotes, backslashes and control characters are
    /// escaped, so a name like a"b cannot end its value early, while the relaxed encoder leaves
    /// most non-Latin letters readable.
    /// </summary>
    private static string Quote(string? text) =>
        $"\"{JsonEncodedText.Encode(text ?? "", JavaScriptEncoder.UnsafeRelaxedJsonEscaping)}\"";
}
