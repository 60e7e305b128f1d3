namespace InterMsg;

/// <summary>A guild as far as the server has told of it.</summary>
public partial class InterGuild
{
    public string mName = "";
    public int mMemberNumber;
    public string mDesp = "";
    public string mNotice = "";
    public int mDonation;
    public string mMasterName = "";
    public int mMydonation;
    public int mMasterLevel;
    public int mLevel;
    public int IsKingGuild;
    public int Member_Max;
    public long mGuildPower;
    public int mNextLevelDonation;

    /// <summary>1 lets everybody in who asks.</summary>
    public uint guild_set;
    public int needLevel;
    public long needPower;
    public int mGuildMoney;
    public int mGuildDailyCost;
    public int mGuildStruction;
    public int mRank;
    public long mGuildId;
    public string mGuildFlag = "";
    public int isApplyFull;
    public int mNation;

    // By name; null until asked for.

    public Dictionary<string, GuildMemberEntry>? mRealMembers;

    /// <summary>Members gathered so far, while their list arrives in parts.</summary>
    public Dictionary<string, GuildMemberEntry>? mRealMembersCeche;

    /// <summary>Those who wish to join.</summary>
    public Dictionary<string, GuildMemberEntry>? mEnteringMembers;
    public Dictionary<string, GuildName>? mEnemys;
    public Dictionary<string, GuildName>? mFriends;
    public Dictionary<string, GuildFacade>? mFacades;
}

/// <summary>An enemy or a friend of a guild.</summary>
public sealed record GuildName(string guild_name);
