using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>What the channel is told about the game.</summary>
public sealed partial class GameSdkManager
{
    public void ReportEnterZone(bool is_succ)
    {
        if (!is_succ)
        {
            LoggerHelper.Debug("[AgentAdapter.ReportEnterZone]--->>false");
            return;
        }
        var user = GetUserInfo(false);
        PrintLog("[AgentAdapter.ReportEnterZone]", user);
        ChannelAgent.ReportEnterZone(user);
    }

    /// <summary>The session knows the new character only after he has entered.</summary>
    public void ReportCreateRole(string charName, long roleID)
    {
        var user = GetUserInfo(false);
        if (user.RoleID < 1) user.RoleID = roleID;
        if (string.IsNullOrEmpty(user.RoleName)) user.RoleName = Regex.Replace(charName, @"^\(\d+\)", "");
        PrintLog("[AgentAdapter.ReportCreateRole]", user);
        if (user.RoleID > 0) ChannelAgent.ReportCreateRole(user);
    }

    public void ReportLevelUp()
    {
        var user = GetUserInfo(false);
        PrintLog("[AgentAdapter.ReportLevelUp]", user);
        ChannelAgent.ReportLevelUp(user);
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
        InterfacePCsdk.PcSendSDKLogDot(PCSdkLogDotEnum.PcSornLogotGame, null);
    }

    /// <summary>Some channels give money back to whoever enters.</summary>
    public void ReportRebateEvent(long roleID)
    {
        if (config.event_url.Length == 0) return;
        const string type = "1";
        string[] values =
            [type, GetChannel(), GetUserID(), $"{roleID}", $"{GetPlatServerID()}", $"{TimerManager.GetCurrentTime()}"];
        var sign = FileHelper.GetMD5HashHex(string.Concat(values));
        var address = string.Format(config.GetRebateUrl(), [.. values.Select(Uri.EscapeDataString), sign]);
        LoggerHelper.Debug("[ReportRebateEvent]Request " + address);
        Global.netload.LoadUrl(address, null, address);
    }
}
