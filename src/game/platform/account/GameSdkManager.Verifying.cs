using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Our own service confirms what the channel says, before a game server hears of the account.</summary>
public sealed partial class GameSdkManager
{
    private const string Tag = "[AgentAdapter.VerifyLogin]";

    /// <summary>Signs the question for servers with characters; comes with the channel's settings.</summary>
    public static string RoleQuerySalt = "";

    public bool LoginVerifying;
    public bool LoginVerifySucceed;
    public Action<bool, object>? LoginVerifyAction;
    public LoginUser login_user = new();

    private int question;

    public void LoginVerify(Action<bool, object>? loginVerifyAction)
    {
        LoginVerifying = true;
        var number = ++question;
        GameHttpReportedManager.instance.ReportedVerifyPHPLogBeging();
        LoginVerifyAction = loginVerifyAction;
        var proof = GameConfigManager.IS_QX_DEMO() ? GetUserDevID() : StringMiniB64(loginSucceedData);
        var address = $"{config.serverVerify}?plat_id={GetChannel()}&data={proof}&device_id={DeviceTool.GetDeviceID()}";
        Global.netload.LoadUrl(address, (text, _) =>
        {
            if (number != question) return;
            LoginVerifying = false;
            SendLoginMsgToGame(TakeVerification(text as string));
        }, address);
    }

    /// <summary>It has taken too long and the player has been told: an answer that comes yet changes nothing.</summary>
    public void GiveUpVerifying()
    {
        question++;
        LoginVerifying = false;
    }

    public bool CheckNeedUpdate() =>
        GameHttpManager.instance.CheckApkVersionUpdateByVerifyLogin(login_user.version)
        || GameHttpManager.instance.CheckResVersionUpdateByVerifyLogin(login_user.res_version);

    public void ShowBackLoginTip() => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        isSystemTip = true,
        Width = 640,
        Height = 360,
        Title = Global.GetTip("A_U_G_P_L_10119"),
        Text = Global.GetTip("N_L_L_10831"),
        isOneButton = true,
        MButtonFont = Global.GetTip("UIM_R_10502"),
        MCallBack = () =>
        {
            DisplayMap.mIsAutoLogin = false;
            MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, true, true);
            SwitchAccount(true);
        },
    });

    private void SendLoginMsgToGame(bool state)
    {
        // First: whoever waits for the answer may look here.
        LoginVerifySucceed = state;
        LoginVerifyAction?.Invoke(state, login_user);
    }

    private bool TakeVerification(string? text)
    {
        var (answer, why) = Read(text);
        if (why is not null)
        {
            LoggerHelper.Error(Tag + why);
            ShowBackLoginTip();
            return false;
        }
        var data = answer!["data"];
        ReqRoleIds(data);
        login_user = new LoginUser
        {
            user_id = QXJsonUtil.GetString(data, "user_id"),
            channelId = QXJsonUtil.GetString(data, "plat_id"),
            user_type = QXJsonUtil.GetInt(data, "user_type"),
            login_time = QXJsonUtil.GetInt(data, "login_time"),
            login_sign = QXJsonUtil.GetString(data, "login_sign"),
            version = QXJsonUtil.GetString(data, "version"),
            res_version = QXJsonUtil.GetString(data, "res_version"),
        };
        CheckNeedUpdate();
        GameHttpReportedManager.instance.ReportedVerifyPHPLogEnd();
        return true;
    }

    private static (JsonObject? Answer, string? Why) Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return (null, "failed: ");
        if (QXJsonUtil.ObjectOf(text) is not { } answer) return (null, "json format failed");
        var code = QXJsonUtil.GetInt(answer, "ret", 1);
        return code == 0 ? (answer, null) : (null, $"failed with code: {code} msg:{QXJsonUtil.GetString(answer, "msg")}");
    }

    /// <summary>On which servers the account has characters; the server list marks them.</summary>
    private static void ReqRoleIds(JsonNode? data)
    {
        var manager = GameHttpManager.instance;
        if (manager.server_record_url.Length == 0) return;
        var (user, channel) = (QXJsonUtil.GetString(data, "user_id"), QXJsonUtil.GetString(data, "plat_id"));
        var sign = FileHelper.GetMD5HashHex(channel + user + RoleQuerySalt);
        var address = $"{manager.server_record_url}?spid={Uri.EscapeDataString(channel)}&uid={Uri.EscapeDataString(user)}&sign={sign}";
        Global.netload.LoadUrl(address, (text, _) =>
        {
            if (text is not string { Length: > 0 } list) return;
            manager.roleServerIdList.Clear();
            var answer = QXJsonUtil.ObjectOf(list);
            if (QXJsonUtil.GetInt(answer, "code") != 0 || answer?["data"] is not JsonArray servers) return;
            manager.roleServerIdList.AddRange(servers.Select(server => (server?.ToString() ?? "").QXToInt()));
        }, address);
    }
}
