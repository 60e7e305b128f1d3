using System.Collections;
using Lantern;

namespace GamePCSDK;

/// <summary>Tells a portal of chat lines and of the milestones of a character. Nobody reads the answers.</summary>
public sealed class GamePCSornSDkHttpReportedManager : Component
{
    private const int RolesOfServer = 100000;

    private static readonly Dictionary<string, string> ChatCodes = new()
    {
        ["1"] = "4",
        ["2"] = "6",
        ["3"] = "7",
        ["4"] = "8",
        ["5"] = "1",
        ["7"] = "2",
    };

    private static GamePCSornSDkHttpReportedManager? single;

    public static GamePCSornSDkHttpReportedManager instance =>
        single ? single : new Node(nameof(GamePCSornSDkHttpReportedManager)).Add<GamePCSornSDkHttpReportedManager>();

    public void SendSornLogDot(PCSdkLogDotEnum dotType, Dictionary<string, string> paramsDic)
    {
        if (!InterfacePCsdk.sdkInitSucceed)
        {
            LoggerHelper.Error("SendSornLogDot sdk 未初始化成功！");
            return;
        }
        try
        {
            if (Report(dotType, key => paramsDic.GetValueOrDefault(key, "")) is not { } values) return;
            StartRoutine(LogDotCheckUrlValid(InterfaceSornsdk.reportUrl + InterfacePCsdk.Query(values)));
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"SendSornLogDot-->dotType={dotType}StackTrace={error.StackTrace}");
        }
    }

    public IEnumerator LogDotCheckUrlValid(string url)
    {
        LoggerHelper.Debug("SendSornLogDot-->" + url);
        var request = new WebRequest(url).Send();
        while (!request.Done) yield return null;
    }

    protected override void OnCreate() => single = this;

    /// <summary>The order of the values is the portal's.</summary>
    private static (string Name, string Value)[]? Report(PCSdkLogDotEnum kind, Func<string, string> given)
    {
        var (user, server, role) = (InterfaceSornsdk.GetGameParamByKey("uid"), $"{config.serverThisID}", GameSdkManager.GetRoleID());
        var (name, level) = (GameSdkManager.instance.GetRoleNameBase64(true, false), $"{GameSdkManager.GetRoleLv()}");
        var (time, ip) = ($"{TimerManager.GetCurrentTime()}", NetworkHelper.GetPlayerIp());
        (string, string)[] who = [("gkey", InterfaceSornsdk.appid), ("uid", user), ("server_id", server)];
        return kind switch
        {
            PCSdkLogDotEnum.PcSornChat =>
            [
                ("push_type", "chat"), .. who, ("name", name), ("type", ChatCodes.GetValueOrDefault(given("type"), "9")),
                ("touid", given("touid")), ("toname", Encoded("toname")), ("content", Encoded("content")), ("time", time), ("ip", ip),
            ],
            PCSdkLogDotEnum.PcSornRoleInfo =>
            [
                ("push_type", "player"), .. who, ("playid", $"{role}"), ("level", level), ("name", name), ("toptype", ""), ("topvalue", ""),
                ("gender", given("gender") switch { "200" => "m", "201" => "w", _ => "" }),
                ("head", ""), ("marry", ""), ("job", Encoded("job")), ("rank", ""),
            ],
            PCSdkLogDotEnum.PcSornCreateRole =>
                [.. Step("create_role", given("roleid")), ("rolename", Encoded("rolename")), ("ip", ip), ("prof", "")],
            PCSdkLogDotEnum.PcSornLoginGame => [.. Step("login", $"{role}"), ("level", level), ("ip", ip), ("map_id", "")],
            PCSdkLogDotEnum.PcSornLogotGame => [.. Step("logout", $"{role}"), ("level", level), ("ip", ip), ("map_id", "")],
            _ => null,
        };

        string Encoded(string key) => Base64.PercentEncode(given(key));
        (string, string)[] Step(string what, string id) =>
            [("push_type", "log"), ("interface", what), .. who, ("oldsid", $"{role / RolesOfServer}"), ("roleid", id), ("time", time)];
    }
}
