namespace Lantern;

/// <summary>Messages by key between the game and the channel.</summary>
public sealed partial class GameSdkManager
{
    public void CommonUToS(string key, string value)
    {
        LoggerHelper.Debug($"CommonUToS--------------->>>key:{key}    value:{value}");
        ChannelAgent.CommonUToS(GetUserInfo(true), key, value);
    }

    /// <summary>Passes on what the game server wants the channel to know after a purchase, or that the player leaves.</summary>
    public void ExtrasCallback(string? extras)
    {
        if (!string.IsNullOrEmpty(extras)) ChannelAgent.ExtrasCallback(GetUserInfo(true), extras);
    }

    public string GetSDKCommonKey(int index) => index == 0 ? "common|1" : "";

    public void CommonCallBack(string key, string value) => CommonSToU(key, value);

    public void CommonSToU(string key, string value)
    {
        if (key == "CheckAge") TellAge(value);
        else if (key == GetSDKCommonKey(0)) MsgDispatch.SendMsg("CommonSToU_Common_1", value);
        else if (key == "sdkToast" && Toast(value) is { } toast) Global.Alert(toast);
    }

    private static void TellAge(string value)
    {
        if (value.Split('|') is [var first, var second, ..] && int.TryParse(first, out var realName) && int.TryParse(second, out var adult))
        {
            Global.SendPlayerLimitInfo(realName, adult);
        }
        else
        {
            LoggerHelper.Error($"CommonSToU--->>key=CheckAgevalue={value}error=two numbers expected");
        }
    }

    /// <summary>We have words for what went well; why something failed only the channel knows.</summary>
    private static string? Toast(string value)
    {
        foreach (var deed in (string[])["LOOUT", "LOGIN"])
        {
            if (value.Contains(deed + "_SUCCESS")) return Global.GetTip(deed + "_SUCCESS");
            if (value.Contains(deed + "_FAIL")) return value.Replace(deed + "_FAIL:", "");
        }
        return null;
    }
}
