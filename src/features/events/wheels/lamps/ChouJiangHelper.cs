using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using InterSource;
using Lantern;

namespace ChouJiang;

/// <summary>Writes and signs the requests of the draws that go over the web.</summary>
public sealed class ChouJiangHelper
{
    /// <summary>These three stay with the server that was chosen when they were first used.</summary>
    public static string URL_CJ => field ??= Host + "/choujiang/cj.php";

    public static string URL_NEW => field ??= Host + "/choujiang/new.txt";

    public static string URL_MY => field ??= Host + "/choujiang/my.php";

    /// <summary>Shared with the server; comes with the settings of the channel.</summary>
    public static string KEY => AssetsManager.instance.GetChannelAssetsConfig("DrawKey")?.path ?? "";

    public static string WheelAddress => Host + "/client/choujiang/cj";

    private static string Host => config.GetHttpsUrlTitle() + NetworkHelper.GetBestIP();

    /// <summary>Every byte, letters too.</summary>
    public string UrlEncode(string str) => string.Concat(Encoding.UTF8.GetBytes(str).Select(one => $"%{one:x2}"));

    /// <param name="flag">In seconds, and else in milliseconds.</param>
    public string GetTimeStamp(bool flag)
    {
        var passed = Clock.Wall.GetUtcNow() - DateTimeOffset.UnixEpoch;
        return Math.Round(flag ? passed.TotalSeconds : passed.TotalMilliseconds).ToString("0", CultureInfo.InvariantCulture);
    }

    public string GetMD5(string source) => Convert.ToHexString(MD5.HashData(Encoding.UTF8.GetBytes(source)));

    public string OwnRecords() =>
        $"{URL_MY}?account={Uri.EscapeDataString(DisplayMap.mLoginName)}&playername={UrlEncode(My.Character.mName)}";

    public string Draw()
    {
        var (account, name, zone, time) = (DisplayMap.mLoginName, My.Character.mName, DisplayMap.mServerId, GetTimeStamp(true));
        var sign = GetMD5(account + name + zone + time + KEY);
        return $"{URL_CJ}?account={Uri.EscapeDataString(account)}&playername={UrlEncode(name)}&zoneid={zone}&tstamp={time}&sign={sign}";
    }

    public Dictionary<string, string> WheelForm(int times)
    {
        var (account, server) = (DisplayMap.mLoginName, DisplayMap.mServerId);
        var (role, name) = (My.Character.roleID.ToString(), My.Character.mName);
        var (time, multi) = (GetTimeStamp(true), times < 2 ? "0" : "1");
        return new()
        {
            ["account"] = account, ["roleid"] = role, ["chrname"] = name, ["serverid"] = server, ["tstamp"] = time,
            ["sign"] = GetMD5(account + role + name + server + multi + time + KEY), ["multi"] = multi,
        };
    }
}
