/*
 * Keeps the numbers and texts from which an object's figure, titles, guild and team are shown.
 * Nothing here computes: the fields wait to be filled, and GetAppearanceID and HasMountAvata in
 * the same class read mPlayerSystem.
 */
namespace InterMsg;

/// <summary>How it looks and what is written over its head.</summary>
public partial class InterGhost
{
    public int mCloth;
    public int mWeapon;
    public int mGodWeapon;
    public int mWing;

    /// <summary>For a trigger item, how near one must walk to set it off.</summary>
    public int mHair;

    public int mTeXiao;
    public int mEquipEffect;
    public int hardenEffectId;
    public int mGemStone;
    public int mInsignia;
    public int mShipID;
    public int godPowerLevel;

    /// <summary>Looks by growth system.</summary>
    public Dictionary<int, int> mPlayerSystem = [];
    /// <summary>
    /// GetAppearanceID and HasMountAvata look only into mPlayerSystem. An entry put into this
    /// dictionary or the level one alone still gives 0 and false there.
    /// </summary>
    public Dictionary<int, int> mPlayerSystemDic = [];
    public Dictionary<int, int> mPlayerSystemLevelDic = [];
    public Dictionary<int, EquipGemInfo> mEquipGemInfoDic = [];
    public DoubleMountFollowInfo mDoubleMountFollowInfo = new();

    public string mNamePre = "";
    public string mNamePro = "";
    public int mIconAdd;
    public int mNameColor;
    /// <summary>
    /// Starts at 108 and not at 0, so a height is there before any message sets one.
    /// </summary>
    public int mNameHeight = 108;
    public int mShowFlags;
    public int mNpcShowFlags;

    public int mTitleID;
    /// <summary>
    /// Three places, as in mCustomTitles; both arrays exist from the start, so index 0 to 2 can be
    /// read at once.
    /// </summary>
    public short[] mUsedTitles = new short[3];
    public string[] mCustomTitles = ["", "", ""];
    public Dictionary<string, object> mTitleAttributeDic = [];

    /// <summary>
    /// Null until set, unlike the guild, group and team names, which start as empty text.
    /// </summary>
    public string? mCoupleName;
    public string mGuildName = "";
    public int mGuildTitle;
    public long mGuildId;
    public int GuildDonation;
    public int MemberDonation;
    public uint mGuildSet;
    public int mReqGuildTime;
    public int mGuildLimitLevel;
    public long mGuildLimitPower;
    public string mGroupName = "";
    public int mGroupID;
    public long mGroupLeader;
    public string mTeamName = "";
    public int mTeamID;
    public int mSumCharm;
    public int mWeekCharm;
}
