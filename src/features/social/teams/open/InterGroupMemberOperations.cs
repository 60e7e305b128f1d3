namespace Lantern;

/// <summary>What everybody asks about the player's own team, as operations of its record: <c>InterGroupMember.hasTeam()</c>.</summary>
/// <remarks>The record itself only travels. Scripts find these under its name, too.</remarks>
public static class InterGroupMemberOperations
{
    private const int ListWindow = 1182;
    private const int Leader = 1, Offline = 1, Far = 3;

    extension(InterGroupMember)
    {
        public static InterGroupMember CopyTeamMember(InterGroupMember member) => new()
        {
            rollid = member.rollid, name = member.name, type = member.type, job = member.job, level = member.level, curHp = member.curHp,
            maxHp = member.maxHp, compat = member.compat, clothId = member.clothId, weaponId = member.weaponId, status = member.status,
            isFriend = member.isFriend, headIconID = member.headIconID, frameID = member.frameID, sex = member.sex,
            guildName = member.guildName, country = member.country, site = member.site,
        };

        public static bool hasTeam() => My.Character.mGroupID > 0;

        /// <summary>The player leads his team.</summary>
        public static bool mIsCommder() => Members.Exists(member => member.name == My.Character.mName && member.type == Leader);

        public static bool IsGroupCommder(long rollid) => Members.Exists(member => member.rollid == rollid && member.type == Leader);

        /// <summary>Somebody is on another map than the leader.</summary>
        public static bool hasFarMember() => Members.Exists(member => member.status == Far);

        public static bool hasOfflineMember() => Members.Exists(member => member.status == Offline);

        /// <param name="bigname">The name of its category.</param>
        public static string ActivityName(int type, bool bigname) =>
            JsonDB.Get_Group_configDB(type) is { } target ? bigname ? target._big_type_name : target._name : "";

        public static string ActivityNPC(int type) => JsonDB.Get_Group_configDB(type)?._npc ?? "";

        public static int SmallTypeToBigType(int type) => JsonDB.Get_Group_configDB(type)?._big_type ?? 0;

        public static int LimitLevel(int type) => JsonDB.Get_Group_configDB(type)?._min_level ?? 0;

        public static int LimitPower(int type) => JsonDB.Get_Group_configDB(type)?._min_compat ?? 0;

        public static int LimitNum(int type) => JsonDB.Get_Group_configDB(type)?._min_member ?? 0;

        public static int GetFBKey(int type) => JsonDB.Get_Group_configDB(type)?._fb_index ?? 0;

        /// <summary>The player's team, or the list of teams when he has none.</summary>
        public static void OpenTeam(object? param = null) => SystemOpenUtil.OpenPanel(Functions.Team);

        /// <param name="param">The name of one panel; else everything about teams is closed.</param>
        public static void CloseTeam(object? param = null)
        {
            var panels = UIManager.GetInstance();
            if (param is string panel)
            {
                panels.Close(panel);
                return;
            }
            if (IsOpen(Functions.Team))
            {
                var shell = Global.uiMsgReceive!;
                panels.Close(UIManager.WindowName);
                // He came from a dungeon to find companions: on to whatever suits him now.
                if (shell.mAutoGroupTypeID != 0) OpenTeam();
                shell.mAutoGroupTypeID = 0;
            }
            else if (IsOpen(ListWindow)) panels.Close(UIManager.WindowName);
            foreach (var name in new[] { "teaminvitorpanel", "teamreqlist", "teamsetpanel" }) panels.Close(name);
        }
    }

    private static bool IsOpen(int window) => QxWindowMgrView.Instance is { Destroyed: false } windows && windows.isOpen($"{window}");

    private static List<InterGroupMember> Members => My.HasSession ? My.Session.mGroupMemberList : [];
}
