/*
 * Carries calls from the game to the current channel and brings the channel's answers back as
 * events. Calls go through Channel: some have a method of their own there, the others share Tell
 * and differ by a fixed name. Answers enter through ChannelListener, which queues them with
 * Scheduler.PostTask, so handlers run in an update of the scheduler. HouseChannel answers inside
 * the call itself, yet its caller goes on before a handler hears of it.
 */
namespace Lantern;

/// <summary>What the channel answered, always heard on the main thread.</summary>
public static class ChannelAgentEvent
{
    public static Action<bool>? InitializedEvent;
    public static Action<string>? LoginEvent;
    public static Action? LogoutEvent;
    public static Action? ExitEvent;
    public static Action<string, string>? CommonEvent;
}

/// <summary>The client's one way to the channel that it came through.</summary>
public static class ChannelAgent
{
    // From the settings that the client was delivered with.
    public static string mPcChannelID = "";
    public static string mPcReportUrl = "";
    public static string mPcInitUrl = "";

    /// <summary>
    /// Read anew on each call, so a replacement takes effect at once; set it before Initialize, or
    /// the old channel is the one that gets initialized.
    /// </summary>
    public static IChannel Channel { get; set; } = new HouseChannel();

    /// <summary>Where the channel answers, from any thread.</summary>
    public static ChannelListener Answer { get; } = new();

    public static string GetChannelID() => Channel.Id;

    public static string GetAgentID() => Channel.GetSdkInfo("agentid");

    /// <summary>
    /// HouseChannel gives its own Address here when that is set, otherwise mPcInitUrl.
    /// </summary>
    public static string GetInitUrl() => Channel.InitUrl;

    public static void Initialize() => Channel.Initialize();

    public static void Login(ChannelUserInfo userInfo) => Channel.Login(userInfo);

    public static void Logout(ChannelUserInfo userInfo) => Channel.Logout(userInfo);

    public static void Pay(ChannelUserInfo userInfo, string orderID, string productID, double amount) =>
        Channel.Pay(userInfo, orderID, productID, amount);

    public static void ExtrasCallback(ChannelUserInfo userInfo, string extrasParams) =>
        Channel.Tell("extrascallback", userInfo, extrasParams);

    public static void ReportEnterZone(ChannelUserInfo userInfo) => Channel.Tell("reportEnterZone", userInfo);

    public static void ReportCreateRole(ChannelUserInfo userInfo) => Channel.Tell("reportCreateRole", userInfo);

    public static void ReportLoginRole(ChannelUserInfo userInfo) => Channel.Tell("reportLoginRole", userInfo);

    public static void ReportLogoutRole(ChannelUserInfo userInfo) => Channel.Tell("reportLogoutRole", userInfo);

    public static void ReportLevelUp(ChannelUserInfo userInfo) => Channel.Tell("reportLevelUp", userInfo);

    public static void CommonUToS(ChannelUserInfo userInfo, string key, string value) => Channel.Tell("commonUToS", userInfo, key, value);

    /// <summary>Only phones get part of the assets in a file beside the program.</summary>
    public static bool CheckUseObb() => false;

    public static string GetObbDecoPath() => "";

    public static string LoadFileForPackage(string filePath) => "";

    /// <summary>
    /// The call brings no player with it, so the channel gets an empty ChannelUserInfo.
    /// </summary>
    public static void FacebookActive(string type) => Channel.Tell("facebookActive", new ChannelUserInfo(), type);

    public static string GetSdkInfo(string key) => Channel.GetSdkInfo(key);

    public sealed class ChannelListener
    {
        /// <summary>
        /// The event is read when the task runs, not when the answer arrives: a handler added in
        /// between still hears it, and without a handler the answer is lost.
        /// </summary>
        public void onInitialized(bool success) => Scheduler.PostTask(() => ChannelAgentEvent.InitializedEvent?.Invoke(success));

        public void onLogin(string json) => Scheduler.PostTask(() => ChannelAgentEvent.LoginEvent?.Invoke(json));

        public void onLogout() => Scheduler.PostTask(() => ChannelAgentEvent.LogoutEvent?.Invoke());

        public void onExit() => Scheduler.PostTask(() => ChannelAgentEvent.ExitEvent?.Invoke());

        /// <summary>
        /// HouseChannel, for example, answers "reportLoginRole" with the key "CheckAge" and the
        /// value "1|1".
        /// </summary>
        public void onCommonSToU(string key, string value) => Scheduler.PostTask(() => ChannelAgentEvent.CommonEvent?.Invoke(key, value));
    }
}
