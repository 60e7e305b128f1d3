using System.Text.Json.Nodes;
using Lantern;

namespace GamePCSDK;

/// <summary>A portal with a login and a payment page on the web. Its addresses and keys are settings of the channel.</summary>
public static class InterfacePellsdk
{
    private const int Accepted = 200;

    /// <summary>What the portal said of the player who has logged in.</summary>
    public static Dictionary<string, object> webargumentsDic = [];
    public static Dictionary<string, string> argumentsDic = [];
    public static string loginUrl = "";
    public static string payUrl = "";
    public static string getPaySignUrl = "";
    public static string gkey = "prum";
    public static string strPayKey = "";
    public static string? winid;
    public static Action<bool>? mLoginCallback;

    public static string GetWebGameParamByKey(string chKey) => webargumentsDic.GetValueOrDefault(chKey)?.ToString() ?? "";

    public static string GetGameParamByKey(string chKey) => argumentsDic.GetValueOrDefault(chKey, "");

    /// <summary>Called once, when the channel's settings are read.</summary>
    public static void TakeSettings(Func<string, string> setting)
    {
        loginUrl = setting("PellLoginUrl");
        payUrl = setting("PellPayUrl");
        getPaySignUrl = setting("PellPaySignUrl");
        strPayKey = setting("PellPayKey");
    }

    public static void OpenLogin(Action<bool>? loginCallback)
    {
        mLoginCallback = loginCallback;
        // The parameters prove who plays, so the address stays out of the log.
        var address = loginUrl + InterfacePCsdk.Query(argumentsDic.Select(one => (one.Key, one.Value)).Prepend(("gkey", gkey)));
        Global.netload.LoadUrl(address, (answer, _) => TakeLogin(answer as string), address);
    }

    public static void LoginFailExitGame() => DeviceTool.Quit();

    /// <summary>Each payment has a page of its own.</summary>
    public static void OpenPayPanel(WebPellPayInfo info)
    {
        if (!int.TryParse(info.money, out var money)) return;
        ClosePayPanel();
        (string Name, string Value)[] values =
        [
            ("gkey", gkey), ("server_id", info.serverid), ("uid", info.uid), ("money", $"{money}"), ("product_name", info.product_name),
            ("ext", info.ext), ("callback_info", info.callback_info), ("sign", info.sign),
        ];
        WebView.Open(payUrl + InterfacePCsdk.Query(values));
    }

    public static void CloseLoginPanel()
    {
    }

    public static void ClosePayPanel()
    {
    }

    private static void TakeLogin(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            Fail(StartNotice.Text("Title_Tip"), StartNotice.Text("Exit_Game"));
            return;
        }
        var answer = QXJsonUtil.ObjectOf(text);
        var (status, message) = (QXJsonUtil.GetInt(answer, "status"), QXJsonUtil.GetString(answer, "message"));
        if (status != Accepted || answer?["data"] is not JsonObject data)
        {
            LoggerHelper.Error($"status={status} message={message}");
            Fail($"{status}", message);
            return;
        }
        foreach (var number in (string[])["uid", "server_id", "is_adult", "vip_level"])
        {
            webargumentsDic[number] = QXJsonUtil.GetInt(data, number);
        }
        foreach (var word in (string[])["platform", "gkey", "callback_info"])
        {
            webargumentsDic[word] = QXJsonUtil.GetString(data, word);
        }
        mLoginCallback?.Invoke(true);
    }

    private static void Fail(string title, string text)
    {
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Width = 640,
            Height = 360,
            Title = title,
            Text = text,
            isOneButton = true,
            MButtonFont = StartNotice.Text("Sure"),
            MCallBack = LoginFailExitGame,
        });
        mLoginCallback?.Invoke(false);
    }
}

/// <summary>A payment on the portal's page; its sign comes with it.</summary>
public sealed class WebPellPayInfo
{
    public string getPaySignUrl = "";
    public string money = "";
    public string product_name = "";
    public string ext = "";
    public string sign = "";
    public string uid = "";
    public string serverid = "";
    public string callback_info = "";
}
