using System.Text.Json.Nodes;

namespace Lantern;

/// <summary>Our own: no shop around the game. Its settings come with the client, its accounts are names.</summary>
public sealed partial class HouseChannel : IChannel
{
    /// <summary>Whoever plays; the start program may say another name.</summary>
    public string Account { get; set; } = "player1";

    /// <summary>In place of the addresses that came with the client.</summary>
    public string Address { get; set; } = "";

    public string Reports { get; set; } = "";

    public string Id => ChannelAgent.mPcChannelID;

    public string InitUrl => Address.Length > 0 ? Address : ChannelAgent.mPcInitUrl;

    public void Initialize() => ChannelAgent.Answer.onInitialized(true);

    public void Login(ChannelUserInfo userInfo) => ChannelAgent.Answer.onLogin(new JsonObject { ["uid"] = Account }.ToJsonString());

    public void Logout(ChannelUserInfo userInfo) => ChannelAgent.Answer.onLogout();

    /// <summary>What the client was delivered with; only the address of the reports may be another one.</summary>
    public string GetSdkInfo(string key) => key != "gamereporturl" ? AssetsManager.instance.GetChannelAssetsConfig(key)?.path ?? ""
        : Reports.Length > 0 ? Reports : ChannelAgent.mPcReportUrl;

    /// <summary>Nobody counts here, so it is only noted. Whoever enters is of age: the channel has no papers to look at.</summary>
    public void Tell(string what, ChannelUserInfo userInfo, params object[] details)
    {
        LoggerHelper.Info($"[HouseChannel] {what} {string.Join(' ', details)}");
        if (what == "reportLoginRole") ChannelAgent.Answer.onCommonSToU("CheckAge", "1|1");
    }
}
