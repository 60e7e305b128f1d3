/*
 * Keeps the known guilds in mGuildList by name, with their members, enemies and friends, and the
 * player's own membership in mMainCharacter. A guild must be in the list before members or
 * relations can be attached; for an unknown name these are dropped, though most handlers still
 * send their event. The full member list comes in parts: GuildMembers gathers them and
 * GuildMembersEnd makes them visible. Applications to join are a separate list of names.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Guilds, their members, and the player's own standing.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// The two kinds of member list differ in handling: applicants replace their table with each
    /// message, all members are gathered over several.
    /// </summary>
    private const int Applicants = 100;
    private const int AllMembers = 101;

    /// <summary>The title of those who are in no guild.</summary>
    private const int NoGuild = 100;

    [Incoming]
    private void GuildsBegin(cNotifyListGuildBegin msg)
    {
        mMainCharacter.mReqGuildTime = msg.mReqGuildTime;
        // Empties the list ahead of the items, so guilds from an earlier listing are not shown in
        // the meantime.
        mGuildList.Clear();
    }

    /// <summary>The whole list: guilds that it lacks are gone.</summary>
    [Incoming]
    private void Guilds(cNotifyListGuildItem msg)
    {
        // New objects are built for all guilds, so members, notices and relations loaded into the
        // old ones are lost and must be asked for again. No event is sent from here.
        mGuildList.Clear();
        foreach (var told in msg.guilds)
        {
            mGuildList[told.mName] = new InterGuild
            {
                mName = told.mName, mMemberNumber = told.mMemberNumber, mMasterLevel = told.mMasterLevel, mMasterName = told.mMasterName,
                mDonation = told.mDonation, mLevel = told.mLevel, Member_Max = told.Member_Max, guild_set = told.guild_set,
                mGuildPower = told.mGuildPower, needLevel = told.needLevel, needPower = told.needPower, mGuildId = told.mGuildId,
                mGuildFlag = told.mGuildFlag, isApplyFull = told.isApplyFull,
            };
        }
    }

    [Incoming]
    private void Guild(cResGetGuildInfo msg)
    {
        // The details arrive as a new object that takes the old one's place under the same name.
        // Member tables and relations of the old object are not carried over. The nation is the
        // player's own, not one from the message.
        var guild = new InterGuild
        {
            mName = msg.mName, mMemberNumber = msg.mMemberNumber, mDesp = msg.mDesp, mNotice = msg.mNotice, mDonation = msg.mDonation,
            mMasterName = msg.mMasterName, mMydonation = msg.mMydonation, mMasterLevel = msg.mMasterLevel, mLevel = msg.mLevel,
            IsKingGuild = msg.IsKingGuild, Member_Max = msg.Member_Max, mGuildPower = msg.mGuildPower,
            mNextLevelDonation = msg.mNextLevelDonation, guild_set = msg.guild_set, mGuildMoney = msg.mGuildMoney,
            mGuildDailyCost = msg.mGuildDailyCost, mGuildStruction = msg.mGuildStruction, mRank = msg.mRank,
            mNation = mMainCharacter.mNation, mFacades = ByName(msg.facades, facade => facade.name),
        };
        mGuildList[guild.mName] = guild;
        dispatchMsg(InterProtocol.cResGetGuildInfo, guild);
    }

    [Incoming]
    private void GuildMembers(cResListGuildMember msg)
    {
        // Stored even if the guild is unknown, because GuildMembersEnd decides by the last kind
        // that came.
        GuildMemberListType = msg.kind;
        if (mGuildList.TryGetValue(msg.guild_name, out var guild))
        {
            var members = ByName(msg.members, member => member.nick_name);
            if (msg.kind == Applicants) guild.mEnteringMembers = members;
            if (msg.kind == AllMembers)
            {
                // Parts gather beside the visible table, which stays whole until the end is told.
                // A member named in two parts keeps the later entry.
                guild.mRealMembersCeche ??= [];
                foreach (var (name, member) in members) guild.mRealMembersCeche[name] = member;
            }
        }
        dispatchMsg(InterProtocol.cResListGuildMember, null);
    }

    /// <summary>All parts of the member list are there.</summary>
    [Incoming]
    private void GuildMembersEnd(cReqGuildMemberEnd msg)
    {
        // The guild is found through GuildMemberListName, as the end message is not asked for a
        // name. The gathered table then becomes mRealMembers, empty if no part came, and the
        // gathering field returns to null so that the next listing starts afresh.
        if (GuildMemberListType != AllMembers || !mGuildList.TryGetValue(GuildMemberListName, out var guild)) return;
        (guild.mRealMembers, guild.mRealMembersCeche) = (guild.mRealMembersCeche ?? [], null);
        MsgDispatch.SendMsg("GetGuildMemberEnd", "", true);
    }

    [Incoming]
    private void GuildEnemies(cResListGuildEnemy msg)
    {
        // No enemies is stored as null, while no friends below gives an empty table, so readers of
        // mEnemys must allow for null.
        if (mGuildList.TryGetValue(msg.guild_name, out var guild)) guild.mEnemys = msg.name.Length == 0 ? null : Names(msg.name);
        dispatchMsg(InterProtocol.cResListGuildEnemy, null);
    }

    [Incoming]
    private void GuildFriends(cResListGuildFriend msg)
    {
        if (mGuildList.TryGetValue(msg.guild_name, out var guild)) guild.mFriends = Names(msg.name);
        dispatchMsg(InterProtocol.cResListGuildFriend, null);
    }

    /// <summary>Guilds that the player has asked to join: 0 takes names off the list, 1 adds them, 2 brings the whole list.</summary>
    [Incoming]
    private void GuildApplications(cNotApplyGuildChange msg)
    {
        switch (msg.operation)
        {
            // The guarded case has to stand first: without names, 0 empties the list, and with
            // names it removes just those.
            case 0 when msg.name.Length == 0: applyGuildNameList.Clear(); break;
            case 0: applyGuildNameList.RemoveAll(msg.name.Contains); break;
            // With A on the list, the names A, B, B add a single B. ToArray finishes the query
            // before AddRange changes the list that it reads.
            case 1: applyGuildNameList.AddRange(msg.name.Distinct().Except(applyGuildNameList).ToArray()); break;
            // This makes a new list, while the other operations change the present one.
            case 2: applyGuildNameList = [.. msg.name]; break;
        }
        dispatchMsg(InterProtocol.cNotApplyGuildChange, null);
    }

    [Incoming]
    private void GuildState(cNotGuildStateChange msg)
    {
        // State 1 sets the guild's name and 0 clears it; other states are merely passed on.
        if (msg.state == 1) mMainCharacter.mGuildName = msg.name;
        if (msg.state == 0)
        {
            mMainCharacter.mGuildName = "";
            MsgDispatch.SendMsg("Voice_CallChange", 3);
        }
        dispatchMsg(InterProtocol.cNotGuildStateChange, msg.state);
    }

    [Incoming]
    private void OwnGuild(cNotifyGuildInfo msg)
    {
        var me = mMainCharacter;
        // Taken before the fields are overwritten, to tell later whether title or name is
        // different.
        var before = (me.mGuildTitle, me.mGuildName);
        (me.mGuildName, me.mGuildTitle, me.mGuildId) = (msg.mGuildName, msg.mGuildTitle, msg.mGuildId);
        (me.GuildDonation, me.MemberDonation, me.mGuildSet) = (msg.GuildDonation, msg.MemberDonation, msg.mGuildSet);
        (me.mGuildLimitLevel, me.mGuildLimitPower) = (msg.mGuildLimitLevel, msg.mGuildLimitPower);
        var changed = before != (me.mGuildTitle, me.mGuildName);
        if (me.mGuildTitle == NoGuild) me.mGuildName = "";
        // Runs after the fields have their final values, including the name emptied for title 100,
        // and only if title or name differed.
        if (changed) ModelManager.Instance.Get<NationSystemPanelViewData>().ChangeOffice();
        dispatchMsg(InterProtocol.cNotifyGuildInfo, null);
    }

    [Incoming]
    private void netNotifyGuildLevel(cNotifyGuildLevel msg)
    {
        // Only the player's own guild can change level here. If it is not in the list nothing is
        // stored, but listeners are still told.
        if (mGuildList.TryGetValue(mMainCharacter.mGuildName, out var guild))
        {
            (guild.mLevel, guild.mDonation, guild.Member_Max) = (msg.mLevel, msg.mDonation, msg.Member_Max);
        }
        dispatchMsg(InterProtocol.cNotifyGuildLevel, null);
    }

    /// <summary>
    /// Only names are known of these guilds, so each gets a bare GuildName under its own name.
    /// </summary>
    private static Dictionary<string, GuildName> Names(string[] names) =>
        ByName(Array.ConvertAll(names, name => new GuildName(name)), guild => guild.guild_name);

    /// <summary>A name that comes twice keeps what came last.</summary>
    private static Dictionary<string, T> ByName<T>(T[] entries, Func<T, string> name)
    {
        var table = new Dictionary<string, T>();
        foreach (var entry in entries) table[name(entry)] = entry;
        return table;
    }
}
