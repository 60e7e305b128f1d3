/*
 * Builds the reports about a character and hands them to Post, which joins the fields with tabs
 * into one encoded record. The record carries no field names, so a field is known only by its
 * position, and inserting or reordering one shifts those behind it. Codes from 10090 to 20100 open
 * with the common Start fields, while the 30000 ones end with Machine. Some milestones also go to
 * the PC portal through Dot, with named values.
 */
using static Lantern.ReportText;

namespace Lantern;

/// <summary>Characters: made, entered, grown, talking, paying.</summary>
public sealed partial class GameHttpReportedManager
{
    private const string PrivateTalk = "5";

    private static string RoleName => GameSdkManager.instance.GetRoleNameBase64(true, true);

    public void ReportedCreateRoleLogBegin() => Post([.. Start(10090), User, Server]);

    public void ReportedCreateRoleLogEnd(cResCreateCharacter made)
    {
        var (role, name, job, gender) = (made.ullRoleID, made.resname, made.job, made.gender);
        object[] fields =
        [
            .. Start(10110), User, Server, role, made.country, Encoded(name), job, gender, Device, ReportText.System,
            NetworkHelper.GetMac(), Model,
        ];
        // These two travel as form entries of their own beside the record, although the server is
        // in it as well.
        Post(fields, true, ("channelid", GameSdkManager.instance.GetChannel()), ("serverid", Server.ToString()));
        // The portal gets the name as it is; the record above holds it encoded.
        Dot(PCSdkLogDotEnum.PcSornCreateRole, ("roleid", role), ("rolename", name), ("job", job), ("gender", gender));
    }

    public void ReportedJoinSceneLog()
    {
        ReportedJoinSceneSystemType();
        // Only the first entry of a run is reported, while the system type above is sent at each
        // call.
        Once(10120, () => [.. Start(10120), User, Server, GameSdkManager.GetRoleID()]);
    }

    public void ReportedJoinSceneSystemType() => Global.mInterClient.OrNull()?.LuaMsg("misc", 104, GameConfigManager.GetOs());

    /// <summary>Normal and system lines are not reported; only private talk names the other.</summary>
    public void ChatLog(string chatType, string content, string FriendID, string FriendName)
    {
        if (chatType is "0" or "6") return;
        // The id is blanked for types other than "5"; FriendName goes along with whatever type is
        // reported.
        var target = chatType == PrivateTalk ? FriendID : "";
        object[] fields =
        [
            .. Start(20100), User, config.serverThisID, GameSdkManager.GetRoleID(), RoleName, GameSdkManager.GetRoleLv(),
            GameSdkManager.GetRolemDiamond(), chatType, Encoded(content), target, Encoded(FriendName),
        ];
        Post(fields);
        Dot(PCSdkLogDotEnum.PcSornChat, ("content", content), ("type", chatType), ("touid", target), ("toname", FriendName));
    }

    public void ReportedRoleLoginLog()
    {
        // Not held back by Once, so each login of a role is posted.
        Post([30100, Server, User, GameSdkManager.GetRoleID(), GameSdkManager.GetRoleLv(), .. Machine], log: true);
        Dot(PCSdkLogDotEnum.PcSornLoginGame);
    }

    /// <summary>1 new level or name, 2 entered the game, 3 the program ends.</summary>
    public void ReportedRoleDataUpdateLog(int Updatetype)
    {
        // Without a character there is nothing to describe, as when the program ends before one
        // was entered.
        if (GameSdkManager.GetRoleID() < 1) return;
        object[] fields =
        [
            30200, Server, User, GameSdkManager.GetRoleID(), GameSdkManager.GetRoleLv(), RoleName, GameSdkManager.GetRoleGender(),
            GameSdkManager.GetRoleJobStrBase64(true, true), Updatetype, .. Machine,
        ];
        Post(fields, log: true);
        // The job is fetched again with other flags, since record and portal take it in different
        // forms.
        var job = GameSdkManager.GetRoleJobStrBase64(false, false);
        Dot(PCSdkLogDotEnum.PcSornRoleInfo, ("gender", GameSdkManager.GetRoleGender()), ("job", job));
    }

    public void ReportedRolePayLog(string orderid, string productId, string productName, string productDesc)
    {
        object[] fields =
        [
            30300, User, orderid, TimerManager.GetCurrentTime(), productId, productName, productDesc, Server,
            GameSdkManager.GetRoleID(), RoleName, GameSdkManager.GetRoleLv(), .. Machine,
        ];
        // The extra form entry marks the post as a payment outside the encoded record.
        Post(fields, true, ("is_recharge", "1"));
    }

    /// <summary>
    /// Three reports end with these four, so a change here alters them together.
    /// </summary>
    private static object[] Machine => [Device, ReportText.System, NetworkHelper.GetMac(), Model];

    /// <summary>Portals hear of some milestones in their own way.</summary>
    private static void Dot(PCSdkLogDotEnum kind, params (string Name, object Value)[] parameters) =>
        InterfacePCsdk.PcSendSDKLogDot(kind, parameters.ToDictionary(one => one.Name, one => one.Value.ToString() ?? ""));
}
