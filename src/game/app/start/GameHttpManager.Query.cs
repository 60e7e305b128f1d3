using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Step two: the start-up service tells where everything is.</summary>
public sealed partial class GameHttpManager
{
    private const string ErrorMark = "HttpError:";
    private const int ErrorFontSize = 36;

    public string default_url = "";
    public string init_url = "";
    public string server_record_url = "";
    public string? merge_spid;

    /// <summary>Servers where the account has characters.</summary>
    public List<int> roleServerIdList = [];

    private StartAnswer answer = new();

    /// <summary>By platform; none after an answer without servers.</summary>
    public static List<ServerInfo>? ServerInfoList { get; private set; } = [];

    public JsonNode serverAllJson => answer.serverAllJson;

    public JsonNode? param_listJson => answer.param_listJson;

    public JsonNode? switch_listJson => answer.switch_listJson;

    public JsonNode? server_infoJson => answer.server_infoJson;

    public JsonNode? version_infoJson => answer.version_infoJson;

    public JsonNode? package_infoJson => answer.package_infoJson;

    public JsonNode? assets_infoJson => answer.assets_infoJson;

    public JsonNode? pay_infoJson => answer.pay_infoJson;

    /// <summary>Purchases are announced to a web service first.</summary>
    public bool PaysOnTheWeb => answer.Switch("gamewp");

    public JsonNode? page_server_infoJson => answer.page_server_infoJson;

    public Dictionary<string, ServerPageData> serverPageDic => answer.Pages;

    public GamePackageInfo? packageInfo => answer.Package;

    public static string GetDomainName()
    {
        if (config.configDomainName.Length > 0) return config.configDomainName;
        var parts = StringHelper.SplitString(ChannelAgent.GetInitUrl(), ',');
        if (parts.Length >= 2) config.useHttps = parts[0].Contains("https");
        return config.configDomainName = parts.Length >= 2 ? parts[1] : config.domainName;
    }

    public string GetInitHttpUrl()
    {
        default_url = $"http://query.{GetDomainName()}/{GameSdkManager.instance.GetChannel()}/query.php";
        var parts = StringHelper.SplitString(ChannelAgent.GetInitUrl(), ',');
        if (parts.Length == 0) LoggerHelper.Warning("使用默认HTTP地址-->" + default_url);
        init_url = parts.Length == 0 ? default_url : parts[0];
        config.useHttps = init_url.Contains("https");
        config.baseAssetsVersion = config.assetsVersion;
        // A device or version text must not bring in parameters of its own.
        string[] values =
        [
            GameSdkManager.instance.GetChannel(), DeviceTool.GetVersion(), config.assetsVersion, DeviceTool.GetDeviceID(),
            GameConfigManager.GetOs(),
        ];
        return string.Format("{0}?plat={1}&pkg={2}&asset={3}&device={4}&os={5}", [init_url, .. values.Select(Uri.EscapeDataString)]);
    }

    public void Get_Http_InitInfo()
    {
        GameHttpReportedManager.instance.ReportedFirstPHPLogBegin();
        Global.netload.LoadUrl(GetInitHttpUrl(), (text, _) => Http_InitInfo_Callback(text as string), null);
    }

    /// <summary>Only the lists: the login asks now and then, and when a server turns out to be closed.</summary>
    public void Get_Http_InitInfoAgain() => Global.netload.LoadUrl(GetInitHttpUrl(), (text, _) =>
    {
        if (text is not string { Length: > 0 } news || ShowError(news)) return;
        ParseHttpInitJson(news);
    }, null);

    public bool ParseHttpInitJson(string text)
    {
        try
        {
            // The old answer stays until the new one is known to be good.
            answer = StartAnswer.Parse(text);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"{error.Message}   {text}");
            return false;
        }
        ServerInfoList = answer.Servers ?? ServerInfoList;
        if (answer.param_listJson is { } addresses) TakeAddresses(addresses);
        if (answer.assets_infoJson is { } assets) Assets.SetAssetsCacheDir(QXJsonUtil.GetString(assets, "version"));
        if (answer.serverAllJson["merge_spid"] is { } merged) merge_spid = merged.ToString();
        GameConfigManager.SaveLoaderPath();
        return true;
    }

    public bool GetPHPSwitchListState(string key) => answer.Switch(key);

    public bool CheckIsOpenLoadingProgress() => answer.Switch("update_assets") && !answer.Switch("hide_loading");

    /// <summary>A build that an application store is looking at.</summary>
    public bool CheckIsIosAuditing() => answer.Switch("audit_version");

    public bool CheckIosAuditShowConfirm() => CheckIsIosAuditing() && answer.Switch("audit_version_confirm");

    public bool CheckIosAuditShowPercent() => CheckIsIosAuditing() && answer.Switch("audit_version_percent");

    private void Http_InitInfo_Callback(string? text)
    {
        GameTimeWatchLog.GameUpdateLoadWatchPrint("start-up answer");
        if (text is not null && ShowError(text)) return;
        if (string.IsNullOrEmpty(text))
        {
            LoggerHelper.Error("Http_InitInfo_Callback retValue is null!");
            StartNotice.Show("Network_Error", "Failed_To_Get_Server_List", "Retry", Get_Http_InitInfo);
            return;
        }
        if (ParseHttpInitJson(text))
        {
            GameHttpReportedManager.instance.ReportedFirstPHPLogEnd();
            HttpInitSucceed();
            return;
        }
        LoggerHelper.Error("Http_InitInfo_Callback retValue parse failed!   jsonStr: " + text);
        StartNotice.Show("Network_Error", "Server_List_Data_Format_Error", "Retry", Get_Http_InitInfo);
    }

    /// <summary>The service may answer with words for the player.</summary>
    private bool ShowError(string text)
    {
        if (!text.StartsWith(ErrorMark, StringComparison.Ordinal)) return false;
        LoggerHelper.Debug(text);
        StartNotice.Post(new TipParam { isSystemTip = true }, StartNotice.Text("Title_Tip"), text.Replace(ErrorMark, ""),
            StartNotice.Text("Retry"), Get_Http_InitInfo, ErrorFontSize);
        return true;
    }

    private void TakeAddresses(JsonNode list)
    {
        string Address(string key) => QXJsonUtil.GetString(list, key);
        config.assetsURL = Address("update_url");
        config.assetsURL2 = Address("update_url2");
        config.serverVerify = Address("verify_url");
        // Web services without an address of their own lie beside the login's.
        if (Uri.TryCreate(config.serverVerify, UriKind.Absolute, out var web))
        {
            (config.defaultIP, config.defaultPort) = (web.Host, $"{web.Port}");
        }
        config.giftFetchUrl = Address("gift_fetch_url");
        config.logReportUrl = Address("report_url");
        config.event_url = Address("event_url");
        config.webPay_Url = Address("webpay_url");
        config.noticeQueryUrl = Address("notice_query_url");
        config.gmReportUrl = Address("gm_report_url");
        config.gmActUrl = Address("gm_issue_url");
        config.uploadUrl = Address("upload_url");
        config.rank_info_url = Address("rank_info_url");
        if (JsonCastHelper.JsonDataContainsKey(list, "server_record_url")) server_record_url = Address("server_record_url");
        if (GameConfigManager.IS_QX_DEMO() && StartNotice.Text("assetsURL") is { Length: > 0 } other)
        {
            config.assetsURL = config.assetsURL.Replace("/v1/", other);
        }
        GameConfigManager.SetServerPath();
        if (config.gmActUrl.Length == 0) return;
        config.gmActIssueUrl = config.gmActUrl + "gm_issue";
        config.gmActIssueDelUrl = config.gmActUrl + "gm_issue_del";
        config.gmActIssueLinkUrl = config.gmActUrl + "gm_link";
    }
}
