using GuildDonate;
using guildpack;
using Lantern;

namespace DataLibrary;

/// <summary>Sends what guild panels ask, and hands them what the server answers. It keeps no state of a panel.</summary>
public sealed partial class GuildSystemViewData : ModelBase
{
    public const string ProtoName = "guild";
    public const string ProtoName_donate = "guild_donate";

    // On the bus
    public const string Guild_OpenInfo = "Guild_OpenInfo";
    public const string Guild_MainInfo = "Guild_MainInfo";
    public const string Guild_ChangeJob = "Guild_ChangeJob";
    public const string Guild_CreateSucc = "Guild_CreateSucc";
    public const string Guild_OnClickAppoint = "Guild_OnClickAppoint";
    public const string Guild_Interior = "Guild_Interior";
    public const string Guild_InteriorUpLv = "Guild_InteriorUpLv";
    public const string Guild_ChangeFlag = "Guild_ChangeFlag";
    public const string Guild_Welfare = "Guild_Welfare";
    public const string Guild_DonateOpen = "Guild_DonateOpen";
    public const string Guild_LvUp = "Guild_LvUp";
    public const string Guild_WagePanel = "Guild_WagePanel";
    public const string Guild_GetWage = "Guild_GetWage";
    public const string JoinGuildBtnChange = "JoinGuildBtnChange";
    public const string Guild_SelectGuildItem = "Guild_SelectGuildItem";

    /// <summary>The whole list of members has come.</summary>
    public const string GetGuildMemberEnd = "GetGuildMemberEnd";

    /// <summary>Lists of members: those who wish to join, and all.</summary>
    public const int Applicants = 100, AllMembers = 101;

    private const int Accepts = 1;

    /// <summary>How often the player may still donate today.</summary>
    public static int remainDonate;

    /// <summary>The list that was asked for or came last.</summary>
    public static int GetGuildMemberType => Session.OrNull()?.GuildMemberListType ?? 0;

    /// <summary>Whose members were asked for last.</summary>
    public static string needGetGuildName => Session.OrNull()?.GuildMemberListName ?? "";

    private static InterClient? Session => Global.mInterClient;

    public void Send_GuildList() => Session.OrNull()?.ListGuild(0);

    public void Send_GuildMember(string guild_name, int list_type) => Session.OrNull()?.ListGuildMember(guild_name, list_type);

    public void Send_MianGuildInfo() => ToServer.guild.HeadlineDataOfOwnGuild();

    public void Send_GuildInfo() => ToServer.guild.FullDataOfOwnGuild();

    /// <summary>A new guild takes in everybody until its leader changes that.</summary>
    public void Send_CreateGuild(string str, string flagStr)
    {
        if (Session is not { Destroyed: false } session) return;
        var name = Global.GetTip("C_U_L_11071", DisplayMap.mGameArea, str);
        session.CreateGuild(name, 0, flagStr);
        session.ChangeGuildSet(name, 1, 0, 0);
    }

    public void Send_OpenInterior() => ToServer.guild.GuildBuildings();

    public void Send_InteriorUpLv(int nType) => ToServer.guild.RaiseGuildBuilding(new() { nType = nType });

    public void Send_ChangeFlag(string sFlag) => ToServer.guild.ChangeGuildFlag(new() { sFlag = sFlag });

    public void Send_Welfare() => ToServer.guild.GuildWelfare();

    /// <summary>Direction 1 gives a title (201 accepts an applicant); 0 with title 0 refuses or removes him.</summary>
    public void Send_ChangeTitle(string sRoleID, int nDir, int nToTitle) =>
        ToServer.guild.ChangeTitleOfMember(new() { sRoleID = sRoleID, nDir = nDir, nToTitle = nToTitle });

    public void Admit(string sRoleID) => Send_ChangeTitle(sRoleID, Accepts, GuildUtil.Member);

    /// <summary>Refuses an applicant, or puts a member out.</summary>
    public void TurnAway(string sRoleID) => Send_ChangeTitle(sRoleID, 0, 0);

    public void Send_dissolveBtn() => ToServer.guild.DissolveGuild();

    public void Send_InviteJoin(string sRoleID) => ToServer.guild.InvitePlayerIntoGuild(new() { sRoleID = sRoleID });

    /// <param name="nFlag">1 accepts, 2 refuses.</param>
    public void Send_InviteResult(int nFlag, string sGuildName) =>
        ToServer.guild.AcceptOrRefuseGuildInvitation(new() { nFlag = nFlag, sGuildName = sGuildName });

    public void Send_GuildDonationOpen() => ToServer.guild_donate.GuildDonationState();

    /// <param name="nType">A row of <c>Guild_upgrade</c>.</param>
    public void Send_GuildDonation(int nType) => ToServer.guild_donate.DonateToGuild(new() { nType = nType, nCount = 1 });

    public void Result_CreateSucc(S_C_CreateGuildSucc? news) => Post(Guild_CreateSucc, news);

    public void Result_MainGuildInfo(S_C_GuildMainPanel? news) => Post(Guild_MainInfo, news);

    public void Result_GuildInfo(S_C_GuildInfo? news) => Post(Guild_OpenInfo, news);

    public void Result_ChangeJob(C_S_ChangeMemberTitle? news) => Post(Guild_ChangeJob, news);

    public void Result_Interior(S_C_InteriorPanel? news) => Post(Guild_Interior, news);

    public void Result_InteriorUpLv(S_C_InteriorUpLevelResult? news) => Post(Guild_InteriorUpLv, news);

    public void Result_ChangeFlag(S_C_ChangeGuildFlagResult? news) => Post(Guild_ChangeFlag, news);

    public void Result_Welfare(S_C_GuildWelfarePanel? news) => Post(Guild_Welfare, news);

    public void Result_WagePanel(S_C_GuildBonusPanel? news) => Post(Guild_WagePanel, news);

    public void Result_GetWage(S_C_GetBonusSucc? news) => Post(Guild_GetWage, news);

    public void ResultDissolveSucc() { }

    public void Result_InviteJointNode(S_C_UpdateInviteJoinGuildData? news) => Post(JoinGuildBtnChange, news);

    public void Result_DonateOpen(Msg_S2C_GuildDonateInfo? news)
    {
        remainDonate = news?.nGoldDonationTimes ?? 0;
        Post(Guild_DonateOpen, news);
    }

    public string GetTitleName(int id)
    {
        if (JsonDB.Get_GuildTitleDB(id) is { } title) return title._name;
        LoggerHelper.Info("GuildTitle      不存在 KEY  ----> " + id);
        return "";
    }

    /// <summary>His title lets him speak in the guild's voice room.</summary>
    public bool isCanGrabMicrophone() => GuildUtil.Rights is { _guildXiangYingLing: 1 };

    /// <summary>The player has asked to join that guild.</summary>
    public bool IsReqing(string guildName) => GuildUtil.IsApplyingGuild(guildName);

    private static void Post(string id, object? news) => MsgDispatch.SendMsg(id, news);
}
