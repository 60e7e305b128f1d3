namespace Lantern;

/// <summary>Codes that players type in for a gift.</summary>
public sealed partial class GameSdkManager
{
    /// <summary>A floating tip says how it went. The code is worth something, so the request stays out of the log.</summary>
    public void GetGiftBag(string giftBagKey)
    {
        (string Name, string Value)[] values =
        [
            ("spid", GetChannel()), ("server", $"{GetPlatServerID()}"), ("user", GetUserID()), ("role", $"{GetRoleID()}"),
            ("level", $"{GetRoleLv()}"), ("card", giftBagKey), ("time", $"{TimerManager.GetCurrentTime()}"), ("role_name", GetRoleName()),
        ];
        var sign = FileHelper.GetMD5HashHex(string.Concat(values.Select(one => one.Value)) + config.giftFetchKey);
        var query = string.Join('&', values.Select(one => $"{one.Name}={Uri.EscapeDataString(one.Value)}"));
        var address = $"{config.giftFetchUrl}?{query}&sign={sign}";
        Global.netload.LoadUrl(address, (answer, _) => Global.Alert(Global.GetTip(GiftTip(answer as string))));
    }

    private static string GiftTip(string? answer) => QXJsonUtil.GetInt(QXJsonUtil.ObjectOf(answer), "ret", -1) switch
    {
        0 => "p_10201",
        1 or 2 or 3 => "p_10202",
        4 => "p_10203",
        5 => "Duihuanma_Tip_1",
        6 => "p_10205",
        7 => "p_10204",
        -4 => "p_10206",
        -5 or -10 => "p_10207",
        -11 => "p_10208",
        _ => "p_10200",
    };
}
