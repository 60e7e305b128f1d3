namespace Lantern;

/// <summary>A member of a guild, or somebody who wishes to be one, as lists show him.</summary>
public sealed class GuildMember
{
    public long mRoldId;
    public string mName = "";
    public string mShortName = "";
    public int mTitle;
    public int mOnline;
    public int mSex;
    public int mJob;
    public int mLevel;

    /// <summary>Seconds since he was last seen; 0 for whoever is here.</summary>
    public long mLastTime;
    public int mHeadId;
    public int mHeadBgId;
    public int mHistoryDonation;
    public int weekDonation;
    public int surplusDonation;
    public long mPower;
    public int mNation;
    public int mJoinTime;
    public GuildFacade? mFacade;

    public static GuildMember Of(GuildMemberEntry entry, InterGuild guild) => new()
    {
        mRoldId = entry.rollid,
        mName = entry.nick_name,
        mShortName = StringHelper.GetShortName(entry.nick_name) ?? "",
        mTitle = entry.title,
        mOnline = entry.online,
        mSex = entry.gender,
        mJob = entry.job,
        mLevel = entry.level,
        mLastTime = entry.online != 0 ? 0 : SecondsSince(entry.lasttime),
        mHeadId = entry.headIconID,
        mHeadBgId = entry.frameID,
        mHistoryDonation = entry.historyDonation,
        weekDonation = entry.weekDonation,
        surplusDonation = entry.surplusDonation,
        mPower = entry.power,
        mNation = entry.nation,
        mJoinTime = entry.joinTime,
        mFacade = guild.mFacades?.GetValueOrDefault(entry.nick_name),
    };

    /// <summary>The picture of a school.</summary>
    public static string GetJobSprName(int job) => StringHelper.GetJobIcon(job);

    /// <summary>None for a moment that lies ahead: the clocks of both ends may differ.</summary>
    private static long SecondsSince(long moment) =>
        Math.Max(0, (long)(TimerManager.serverNowTime - TimeFormatHelper.GetDateTimeFrom1970Ticks(moment)).TotalSeconds);
}
