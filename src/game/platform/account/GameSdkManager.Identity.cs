/*
 * Collects who plays from three sources: DisplayMap for the server, login_user for the account,
 * and the client's main character for the role. The role, server and account getters look these up
 * on each call, so they follow a change of character or account at once. GetUserInfo packs the
 * values into the object that the channel calls take. The remaining methods mostly hand on to
 * ChannelAgent, DeviceTool or Base64.
 */
using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>Who plays where, for the channel and for reports. Without a character everything is 0 or empty.</summary>
public sealed partial class GameSdkManager
{
    /// <summary>
    /// Null without a client or a main character; the getters below turn that into 0 or an empty
    /// text.
    /// </summary>
    private static InterCharacter? Character => Global.mInterClient.OrNull()?.mMainCharacter;

    public static int isChild => mIsChild.QXToInt();

    public string GetChannel()
    {
        var channel = ChannelAgent.GetChannelID();
        // An id that is set wins even in demo mode; "dev" only fills in for an empty one.
        return channel.Length == 0 && GameConfigManager.IS_QX_DEMO() ? "dev" : channel;
    }

    public string GetUserID() => GameConfigManager.IS_QX_DEMO() ? DisplayMap.mLoginName : login_user.user_id;

    /// <summary>
    /// In demo mode the channel is put before the name, which GetUserID leaves out: "dev" and
    /// "player1" give "dev_player1".
    /// </summary>
    public string GetUserDevID() => GameConfigManager.IS_QX_DEMO() ? $"{GetChannel()}_{DisplayMap.mLoginName}" : login_user.user_id;

    /// <summary>1 is one of our own people: every server is open to him.</summary>
    public int GetUserType() => GameConfigManager.IS_Intranet() ? 1 : login_user.user_type;

    /// <summary>
    /// The server id is kept as text and may be null before a server is chosen, hence the empty
    /// text before the conversion.
    /// </summary>
    public static int GetPlatServerID() => (DisplayMap.mServerId ?? "").QXToInt();

    public static string GetPlatServerName() => DisplayMap.mServerName ?? "";

    public static long GetRoleID() => Character?.roleID ?? 0;

    public static long GetRolePower() => Character?.mAllce ?? 0;

    public static int GetRoleLv() => Character?.mLevel ?? 0;

    public static int GetRolemDiamond() => Character?.mDiamond ?? 0;

    public static int GetRoleJob() => Character?.mJob ?? 0;

    public static int GetRoleGender() => Character?.mGender ?? 0;

    public string GetRoleName() => Character?.mName ?? "";

    public string GetRoleNameBase64(bool urlEncode, bool base64) => Encoded(GetRoleName(), urlEncode, base64);

    public static string GetRoleJobStrBase64(bool urlEncode, bool base64) =>
        Character is { } role ? Encoded(Global.GetJobString(role.mJob), urlEncode, base64) : "";

    public static string GetSdkInfoByKey(string key) => ChannelAgent.GetSdkInfo(key);

    public static string GetGameReportUrl() => GetSdkInfoByKey("gamereporturl");

    public static bool GetIsUseObb() => ChannelAgent.CheckUseObb();

    public static string GetObbDecoPath() => ChannelAgent.GetObbDecoPath();

    public static string LoadFileForPackage(string filepath) => ChannelAgent.LoadFileForPackage(filepath);

    public string GetVersion() => DeviceTool.GetVersion();

    public float getBatteryPercent() => DeviceTool.BatteryLevel;

    /// <summary>
    /// Null or empty data is logged and gives an empty text. Everything else is encoded as Base64
    /// and for use in an address, so callers must not escape the result again.
    /// </summary>
    public string StringMiniB64(string? data)
    {
        if (!string.IsNullOrEmpty(data)) return Base64.EncodeBase64(data, true, true)!;
        LoggerHelper.Info("StringMiniB64---->>data is null!");
        return "";
    }

    public static string UrlEncode(string str) => Base64.PercentEncode(str);

    /// <summary>The channel logs in with the name as it is; reports and payments leave out the server number before it.</summary>
    public ChannelUserInfo GetUserInfo(bool needRoleNameWithZoneName)
    {
        // The product fields are general defaults that SDK_Pay overwrites. UserID comes from
        // login_user in demo mode too, unlike in GetUserID.
        var info = new ChannelUserInfo
        {
            ZoneID = GetPlatServerID(),
            ZoneName = GetPlatServerName(),
            ServerThisID = config.serverThisID,
            RoleID = GetRoleID(),
            Power = GetRolePower().ToString(),
            UserID = login_user.user_id,
            ProductName = Global.GetTip("G_S_M_10380"),
            ProductDesc = Global.GetTip("G_S_M_10381"),
            Ratio = Global.GetGlobalConfig("RECHARGE_PROPORTION"),
        };
        // Without a character the names stay null, which GetJson writes as empty texts, and the
        // numbers stay 0.
        if (Character is not { } role) return info;
        // Only a number in brackets at the very start is cut: "(12)Anna" becomes "Anna", while
        // "Anna(12)" stays as it is.
        info.RoleName = needRoleNameWithZoneName ? role.mName : Regex.Replace(role.mName, @"^\(\d+\)", "");
        info.RoleLevel = role.mLevel;
        info.Currency = role.mGold;
        info.Diamond = role.mDiamond;
        info.BindDiamond = role.mDiamondBind;
        info.VIP = role.mVipLevel;
        info.GuildName = role.mGuildName;
        info.CreateTime = role.mCreatTime;
        return info;
    }

    /// <summary>Names and numbers of the game only: what proves the account stays out of logs.</summary>
    public void PrintLog(string msgHead, ChannelUserInfo user_info) => LoggerHelper.Debug($"{msgHead}   user_info=={user_info.GetJson()}");

    /// <summary>
    /// Empty text is returned before the encoder is asked, so a missing name stays empty.
    /// </summary>
    private static string Encoded(string text, bool urlEncode, bool base64) =>
        text.Length == 0 ? "" : Base64.EncodeBase64(text, urlEncode, base64)!;
}
