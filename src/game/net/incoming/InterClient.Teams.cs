/*
 * Keeps the player's team in mGroupMemberList and passes on the sides of battle fields. The full
 * list replaces the team, and later messages add, update or remove one member; events follow once
 * the list has changed. Sorting happens on a full list, an addition and a removal, but not on an
 * update. Battle field pages are not stored: they are turned into dictionaries from page to
 * members and handed to the listeners.
 */
namespace Lantern;

/// <summary>The player's own team, and the sides of battle fields.</summary>
public sealed partial class InterClient
{
    /// <summary>Leaders first, then by level and by power.</summary>
    public static int TeamMemberCompared(InterGroupMember left, InterGroupMember right) =>
        (right.type, right.level, right.compat).CompareTo((left.type, left.level, left.compat));

    [Incoming]
    private void S_C_Get_Group_Member_List(S_C_Get_Group_Member_List msg)
    {
        mMainCharacter.mGroupID = msg.teamId;
        mGroupMemberList.Clear();
        mGroupMemberList.AddRange(msg.members);
        // The comparison swaps its sides, so high values come first: type 1 at level 10 stands
        // before type 0 at level 90. Members equal in all three values may change places, as this
        // sort is not stable.
        mGroupMemberList.Sort(TeamMemberCompared);
        dispatchMsg(InterProtocol.S_C_Get_Group_Member_List, null);
    }

    [Incoming]
    private void S_C_Add_Group_Member(S_C_Add_Group_Member msg)
    {
        mGroupMemberList.Add(msg.member);
        mGroupMemberList.Sort(TeamMemberCompared);
        dispatchMsg(InterProtocol.S_C_Add_Group_Member, msg.member);
    }

    /// <summary>The member stays the same object, so whoever shows it sees the change.</summary>
    [Incoming]
    private void S_C_Update_Group_Member(S_C_Update_Group_Member msg)
    {
        // An update for someone not in the list is dropped without an event.
        if (mGroupMemberList.Find(member => member.rollid == msg.member.rollid) is not { } known) return;
        // Copies by writing the new member out and reading it into the known one, so Write and
        // Read must handle the same fields in the same order.
        var copy = new ByteArray();
        msg.member.Write(copy);
        known.Read(copy);
        dispatchMsg(InterProtocol.S_C_Update_Group_Member, known);
    }

    [Incoming]
    private void S_C_Del_Group_Member(S_C_Del_Group_Member msg)
    {
        var at = mGroupMemberList.FindIndex(member => member.rollid == msg.rollid);
        // A member not found gives -1 and nothing is removed, yet the sort and the event still
        // follow.
        if (at >= 0) mGroupMemberList.RemoveAt(at);
        // Changes of single members leave their order for later.
        mGroupMemberList.Sort(TeamMemberCompared);
        dispatchMsg(InterProtocol.S_C_Del_Group_Member, msg.rollid);
    }

    [Incoming]
    private void TeamLeft(S_C_Leave_Group msg)
    {
        // The id and the list are reset together, before listeners hear of it, so they see no
        // half-left team.
        mMainCharacter.mGroupID = 0;
        mGroupMemberList.Clear();
        dispatchMsg(InterProtocol.S_C_Leave_Group, null);
    }

    [Incoming]
    private void TeamOfOthers(cNotifyGroupInfo msg)
    {
        if (mMap.Ghost(msg.id) is { } ghost)
        {
            (ghost.mGroupID, ghost.mGroupName, ghost.mGroupLeader) = (msg.group_id, msg.group_name, msg.group_leader);
        }
        dispatchMsg(InterProtocol.cNotifyGroupInfo, msg);
    }

    [Incoming]
    private void netNotifyTeamInfo(cNotifyTeamInfo msg)
    {
        if (mMap.Ghost((uint)msg.id) is not { } ghost) return;
        (ghost.mTeamID, ghost.mTeamName) = (msg.mTeamID, msg.mTeamName);
        dispatchMsg(InterProtocol.cNotifyTeamInfo, ghost);
        // What follows concerns only the player's own side.
        if (ghost.mID != mMainCharacter.mID) return;
        // Sent only on a cross server, and not on maps whose id contains "crossfightwar". The
        // message after it goes out in either case.
        if (Global.IsInCrossServer() && !mMap.mMap_ID.Contains("crossfightwar")) MsgDispatch.SendMsg(LocalMsgType.ZHENYING_SHOW);
        MsgDispatch.SendMsg(LocalMsgType.GUILD_WAR_ROLE_CAMP, ghost);
    }

    [Incoming]
    private void netNotifyTeamNum(S_C_Page_Team_Member msg)
    {
        var pages = new Dictionary<int, List<InterCampMunber>>();
        // A page without members leaves the dictionary empty instead of holding an empty list.
        if (msg.members.Length > 0) pages[msg.page] = [.. msg.members];
        dispatchMsg(InterProtocol.S_C_Page_Team_Member, pages);
    }

    [Incoming]
    private void S_C_Team_Member_Info_Change_Packet(S_C_Team_Member_Info_Change_Packet msg)
    {
        var pages = new Dictionary<int, List<InterCampMunber>>();
        // Here an empty page does get its entry, with an empty list. If a page comes twice, the
        // later one counts.
        foreach (var page in msg.pages) pages[page.page] = [.. page.members];
        dispatchMsg(InterProtocol.S_C_Team_Member_Info_Change_Packet, pages);
    }
}
