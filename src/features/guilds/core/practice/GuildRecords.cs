using guildpack;

namespace Lantern.Practice;

/// <summary>How clients are told of guilds and their members.</summary>
internal static class GuildRecords
{
    public const int Applicants = 100, AllMembers = 101;

    /// <summary>What everybody may know of it; funds and notice are for its members.</summary>
    public static cResGetGuildInfo Describe(Guilds guilds, Guild guild, Player viewer)
    {
        var own = guild.Members.GetValueOrDefault(viewer.Role.Id);
        var leader = viewer.World.Reach(guild.Leader);
        return new()
        {
            mName = guild.FullName, mMemberNumber = guild.Members.Count, mDesp = "", mNotice = own is null ? "" : guild.Notice,
            mDonation = guild.Bricks, mMasterName = leader?.Name ?? "", mMasterLevel = leader?.Level ?? 0, mMydonation = own?.Ever ?? 0,
            mLevel = guild.Level, Member_Max = guild.MostMembers, mGuildPower = guilds.PowerOf(guild), guild_set = guild.IsOpen ? 1u : 0,
            mNextLevelDonation = JsonDB.Get_Guild_levelDB(guild.Level)?._upgrade_money ?? 0, mGuildMoney = own is null ? 0 : guild.Funds,
            mGuildDailyCost = guild.Upkeep, mGuildStruction = guild.Bricks, facades = [],
            mRank = guilds.All.OrderByDescending(guilds.PowerOf).ToList().IndexOf(guild) + 1,
        };
    }

    public static cNotifyListGuildItem.Guild Entry(Guilds guilds, Guild guild)
    {
        var leader = guilds.World.Characters.Find(guild.Leader);
        return new()
        {
            mName = guild.FullName, mMasterLevel = leader?.Level ?? 0, mMasterName = leader?.Name ?? "",
            mMemberNumber = guild.Members.Count, Member_Max = guild.MostMembers,
            mDonation = guild.Bricks, mLevel = guild.Level, guild_set = guild.IsOpen ? 1u : 0,
            mGuildPower = guilds.PowerOf(guild), needLevel = guild.NeededLevel, needPower = guild.NeededPower, mGuildId = guild.Id,
            mGuildFlag = guild.Flag, isApplyFull = guild.Applicants.Count >= GuildDoors.MostApplicants ? 1 : 0,
        };
    }

    /// <param name="membership">None for an applicant.</param>
    public static GuildMemberEntry Entry(Player player, Membership? membership)
    {
        var (role, isHere) = (player.Role, player.Place is not null);
        return new()
        {
            rollid = role.Id, nick_name = role.Name, gender = (short)role.Gender, job = (short)role.Job, level = (short)player.Level,
            headIconID = HeadIcons.Worn(role), frameID = Looks.Of(player).GetValueOrDefault(Looks.Frame),
            online = (short)(isHere ? 1 : 0), lasttime = isHere ? player.World.Seconds : membership?.Seen ?? 0,
            title = (short)(membership?.Title ?? 0), joinTime = membership?.Joined ?? 0, historyDonation = membership?.Ever ?? 0,
            weekDonation = membership?.ThisWeek ?? 0, surplusDonation = player.Count(Guilds.Contribution),
            power = player.Power, nation = role.Nation,
        };
    }

    public static S_C_GuildInfo Whole(Guild guild, Player leader)
    {
        var looks = Looks.Of(leader);
        return new()
        {
            sGuildName = guild.FullName, sGuildID = $"{guild.Id}", nGuildFlag = guild.Flag, nGuildLevel = guild.Level,
            nAdminName = leader.Name, sDomain = guild.City, nMaintainMoney = guild.Upkeep,
            nMemberNum = guild.Members.Count, nMemberMaxNum = guild.MostMembers,
            nBonus = guild.Members.Values.Sum(member => member.ThisWeek), sGuildNotice = guild.Notice,
            AdminInfo = new()
            {
                strRoleID = $"{leader.Role.Id}", strRoleName = leader.Name, nGender = leader.Role.Gender, nJob = leader.Role.Job,
                nCloth = Looks.Cloth(leader.Role), nWeapon = Looks.Weapon(leader.Role), nWing = looks.GetValueOrDefault(Looks.Wings),
                nLevel = leader.Level, nCE = leader.Power, nCountry = leader.Role.Nation,
            },
        };
    }
}
