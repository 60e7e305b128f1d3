/*
 * Turns guild, team, friend and mail actions into request messages and passes them to Send. The
 * methods return nothing, so a caller learns the outcome elsewhere. Three kinds do more or other
 * than send: ListGuildMember first notes what it asks for, GroupCancelFollow may also halt the
 * character, and the two Button methods at the end only raise a message inside the client.
 */
namespace Lantern;

/// <summary>Requests to guilds, teams, friends and the post.</summary>
public sealed partial class InterClient
{
    /// <summary>Which member list was asked for last, and of whom: the answer comes in parts that do not say it.</summary>
    public int GuildMemberListType { get; private set; }

    /// <summary>
    /// Changes only when the full member list is asked for. After all members of guild A and then
    /// another list of guild B, this still says A while GuildMemberListType has moved on.
    /// </summary>
    public string GuildMemberListName { get; private set; } = "";

    public void ListGuild(int flags) => Send(new cReqListGuild { flags = flags });

    public void GetGuildInfo(string guild_name, int flags) => Send(new cReqGetGuildInfo { guild_name = guild_name, flags = flags });

    public void CreateGuild(string guild_name, int flags, string flagStr) =>
        Send(new cReqCreateGuild { guild_name = guild_name, flags = flags, flagStr = flagStr });

    public void JoinGuild(string guild_name, int flags) => Send(new cReqJoinGuild { guild_name = guild_name, flags = flags });

    /// <summary>
    /// Description and notice travel together, so to change one the caller must pass the present
    /// text of the other as well.
    /// </summary>
    public void SetGuildInfo(string guild_name, string desp, string notice) =>
        Send(new cReqSetGuildInfo { guild_name = guild_name, desp = desp, notice = notice });

    /// <summary>
    /// Remembers the request and then sends it. A second call before the answer has come replaces
    /// the remembered type, as there is room for one only.
    /// </summary>
    public void ListGuildMember(string guild_name, int list_type)
    {
        // Noted before Send, so that it is in place whenever the first part of the answer arrives.
        GuildMemberListType = list_type;
        // Other list types leave the name alone, so it keeps telling whose full list was last
        // requested.
        if (list_type == AllMembers) GuildMemberListName = guild_name;
        Send(new cReqListGuildMember { guild_name = guild_name, list_type = list_type });
    }

    public void ListGuildEnemy(string guild_name) => Send(new cReqListGuildEnemy { guild_name = guild_name });

    public void ListGuildFriend(string guild_name) => Send(new cReqListGuildFriend { guild_name = guild_name });

    public void ChangeGuildMemberTitle(string guild_name, long rollid, int dir, int toTitle) =>
        Send(new cReqChangeGuildMemberTitle { guild_name = guild_name, rollid = rollid, dir = dir, toTitle = toTitle });

    /// <summary>
    /// One request serves more than one change; action tells which, and is passed on as it comes.
    /// ChangeFriendGuild works the same way.
    /// </summary>
    public void ChangeEnemyGuild(string guild_name, string enemy_guild_name, int action) =>
        Send(new cReqChangeEnemyGuild { guild_name = guild_name, enemy_guild_name = enemy_guild_name, action = action });

    public void ChangeFriendGuild(string guild_name, string friend_guild_name, int action) =>
        Send(new cReqChangeFriendGuild { guild_name = guild_name, friend_guild_name = friend_guild_name, action = action });

    public void LeaveGuild() => Send(new cReqLeaveGuild());

    public void UnapplyGuild(string guildName) => Send(new cReqUnapplyGuild { guildName = guildName });

    public void ReqGuildEvent() => Send(new cReqGuildEventLog());

    public void ChangeGuildSet(string guild_name, uint opera, int limitlevel, int limitpower) =>
        Send(new cReqChangeGuildSet { guild_name = guild_name, opera = opera, limitlevel = limitlevel, limitpower = limitpower });

    public void CreateGroup(int type) => Send(new C_S_Create_Group { type = type });

    /// <summary>
    /// Asks for teams of a type. The overload without an argument sends another message and asks
    /// for applicants, so dropping the argument still compiles but changes the meaning.
    /// </summary>
    public void ReqGroupList(int type) => Send(new C_S_Group_Get_Group_List_By_Type { type = type });

    public void MatchGroup(int type, int operate) => Send(new C_S_Group_Match { type = type, operate = operate });

    public void GetMatchStatus() => Send(new C_S_Group_Get_Match_Status());

    public void JoinGroup(int group_id) => Send(new C_S_Join_Group { group_id = group_id });

    /// <summary>
    /// Answers a player who wants to join, hence the role number; AgreeInviteGroup answers an
    /// invitation and takes the team's number.
    /// </summary>
    public void AgreeJoinGroup(long rollid, int type) => Send(new C_S_Agree_Join_Group { rollid = rollid, type = type });

    public void LeaveGroup() => Send(new C_S_Leave_Group());

    public void ReqGroupMemberList() => Send(new C_S_Get_Group_Member_List());

    public void GroupKickMember(long rollid) => Send(new C_S_Kick_Member_Group { rollid = rollid });

    public void ReqCanJoinGroupPlayer(int type) => Send(new C_S_Group_Get_Can_Join_Player { type = type });

    public void InviteGroup(long rollid) => Send(new C_S_Invite_Group { rollid = rollid });

    public void ReqGroupInviteList() => Send(new C_S_Group_Get_Invite_List());

    /// <summary>
    /// Clears the invitations, with a message ending in GroupInvitor. ClearReqList uses the one
    /// ending in GroupInvite; the two names differ by two letters and are easily swapped.
    /// </summary>
    public void ClearGroupInviteList() => Send(new C_S_Group_Clear_GroupInvitor());

    public void AgreeInviteGroup(int group_id) => Send(new C_S_Agree_Invite_Group { group_id = group_id });

    public void GroupSetLeader(long rollid) => Send(new C_S_Group_Set_Leader { rollid = rollid });

    public void GroupDisband() => Send(new C_S_Group_Disband());

    public void OneKeyGroupTalk(int type) => Send(new C_S_Group_One_Key { type = type });

    public void ReqGroupSet() => Send(new C_S_Group_GET_SET_INFO());

    public void ChangeGroupSet(int groupType, int limitLevel, int limitCompat, int autoAgree) =>
        Send(new C_S_Group_SET { groupType = groupType, limitLevel = limitLevel, limitCompat = limitCompat, autoAgree = autoAgree });

    /// <summary>
    /// Only sends; any walking that follows from it is not started here.
    /// </summary>
    public void GroupReqFollow() => Send(new C_S_Group_Leader_Follow());

    /// <summary>Those who wish to join the own team.</summary>
    public void ReqGroupList() => Send(new C_S_Want_To_Join_List_Group());

    public void ClearReqList() => Send(new C_S_Group_Clear_GroupInvite());

    public void ReqLeaderPos() => Send(new C_S_Group_FindRoadAndGoTo());

    /// <summary>
    /// The server is told in every case, but the local stop depends on a follow target. With
    /// mFollowTargetID at 0 the character goes on with what it was doing.
    /// </summary>
    public void GroupCancelFollow()
    {
        Send(new C_S_Group_Cancel_Follow());
        // The way to a leader on another map would lead on.
        if (DisplayMap.mFollowTargetID != 0) MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION);
    }

    public void FriendChange(long roleid, int title) => Send(new cReqFriendChange { roleid = roleid, title = title });

    public void FriendFresh() => Send(new cReqFriendFresh());

    public void OpenMail() => Send(new cReqMail());

    /// <summary>
    /// Title, text and attached item of a letter are three separate requests, and all take the same
    /// kind of index.
    /// </summary>
    public void GetMailTitle(int index) => Send(new cReqMailTitle { index = index });

    public void GetMailData(int index) => Send(new cReqMailData { index = index });

    public void GetMailItem(int index) => Send(new cReqMailItem { index = index });

    /// <summary>-1 deletes all letters.</summary>
    public void DeletEmail(int iIndex) => Send(new C_S_Delete_Mail { index = iIndex });

    /// <summary>
    /// Nothing goes to the server from here: the button's name is handed to MsgDispatch as a
    /// message without data. Renaming the method is harmless to that message, changing the text is
    /// not.
    /// </summary>
    public void SongHua_Button() => MsgDispatch.SendMsg("Songhua_Button", null, true);

    /// <summary>
    /// Works as SongHua_Button does, under its own message name; the list itself is not changed
    /// here.
    /// </summary>
    public void AddBlackList_Button() => MsgDispatch.SendMsg("AddBlackList_Button", null, true);
}
