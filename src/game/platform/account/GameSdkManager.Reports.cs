namespace Lantern;

/// <summary>What the channel is told about the game.</summary>
public sealed partial class GameSdkManager
{
    private const int LogoutDot = 15;

    public void CommonUToS(string key, string value)
    {
        var user = GetUserInfo(false);
        PrintLog("[CommonUToS]" + key, user);
        ChannelAgent.CommonUToS(user, key, value);
    }

    public void ReportLoginRole()
    {
        var user = GetUserInfo(false);
        PrintLog("[AgentAdapter.ReportLoginRole]", user);
        ChannelAgent.ReportLoginRole(user);
    }

    public void ReportLogoutRole()
    {
        var user = GetUserInfo(false);
        PrintLog("[AgentAdapter.ReportLogoutRole]", user);
        ChannelAgent.ReportLogoutRole(user);
        InterfacePCsdk.PcSendSDKLogDot(LogoutDot, null);
    }
}
