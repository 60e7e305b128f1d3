/*
 * Reports the steps of a start in ascending codes, mostly as pairs of begin and end around a
 * request. Steps kept in sent are posted once a run, and Once gathers their fields only when it
 * really posts. The field lists shared by a pair come from Update, GameServer and Portal.
 */
using static Lantern.ReportText;

namespace Lantern;

/// <summary>From the first frame to the game server.</summary>
public sealed partial class GameHttpReportedManager
{
    public void StartApp()
    {
        // Add is false for a code already present; Once is not used because it posts without the
        // debug line.
        if (sent.Add(10000)) Post([.. Start(10000), GameConfigManager.GetOs(), ReportText.System, Model, Device], log: true);
    }

    public void ReportedFirstPHPLogBegin() => Once(10010, () => Start(10010));

    public void ReportedFirstPHPLogEnd() => Once(10020, () => Start(10020));

    public void ReportedUpdateAssPHPLogBeging() => Once(10030, () => Update(10030));

    public void ReportedUpdateAssPHPLogEnd() => Once(10040, () => Update(10040));

    public void ReportedVerifyPHPLogBeging() => Once(10050, () => Start(10050));

    public void ReportedVerifyPHPLogEnd() => Once(10060, () => [.. Start(10060), User]);

    public void ReportedLoginGameServerLogBegin() => Once(10070, () => GameServer(10070));

    public void ReportedLoginGameServerLogEnd() => Once(10080, () => GameServer(10080));

    public void ReportedOpenWinLog()
    {
        if (sent.Add(30400)) Post([30400, .. Portal(InterfacePCsdk.GetSDKServerID())], log: true);
    }

    /// <summary>
    /// Left out of sent, so each login is posted, with the game's own server id instead of the
    /// portal's.
    /// </summary>
    public void ReportedLoginUserLog() => Post([30500, .. Portal(config.serverThisID)], log: true);

    /// <summary>Both asset versions: the one the update started from, and the current one at the end.</summary>
    private static object[] Update(int code) => [.. Start(code, config.baseAssetsVersion), config.assetsVersion];

    /// <summary>
    /// An unknown address becomes an empty field, which keeps the port in its place.
    /// </summary>
    private static object[] GameServer(int code) => [.. Start(code), User, Server, Global.serverIP ?? "", Global.serverPort];

    private static object[] Portal(object server) =>
    [
        InterfacePCsdk.GetSDKUserID(), server, Device, ReportText.System, NetworkHelper.GetMac(), Model,
        GameSdkManager.instance.GetChannel(),
    ];
}
