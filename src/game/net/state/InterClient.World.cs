namespace Lantern;

/// <summary>What the session knows of the account, the player's character and the map. Messages fill it, everybody reads it.</summary>
public sealed partial class InterClient
{
    /// <summary>Never missing: before the character has loaded, and after the session has ended, it is an empty one.</summary>
    public InterCharacter mMainCharacter { get; set; } = new();

    public InterMap mMap = new();

    public List<InterChar> mCharList { get; set; } = [];
    public int mCharListChinaLimit;
    public uint mCharListChinaLimitTick;

    /// <summary>The character is in the world; before that, notices of items, attributes and quests stay silent.</summary>
    public bool isEnterGameOver;

    /// <summary>Own object id; it outlives the session.</summary>
    public static uint mTempSrcId;

    public Dictionary<uint, MapItemOwner> mMapItemOwnerIdDic = [];
    public Dictionary<string, List<string>> mMiniMapConn { get; set; } = [];

    /// <summary>Own side in a battle field.</summary>
    public int teamID;
    public int mWarState;
    public string? mKingGuild;
    public int mInpositionReliveLevel;

    /// <summary>Number of the last step, and of the last one that the server answered.</summary>
    public int mMoveStep;
    public int mMoveStepRes;
    public int mRunTag;

    public int mSkillSendTag = 100;
    public int mUseItemSendTag = 100;
    public int godSkillAppearanceType = 1;

    /// <summary>When each skill was last asked for.</summary>
    public Dictionary<int, uint> mSkillTimeRecord = [];

    // The last change of looks, for scripts
    public static uint mBeautySrcId;
    public static int mBeautyFlag;
    public static int mOldCloth;
    public static int mWeapon;
    public static int mTexiao;
    public static int mEquipef;
}

/// <summary>Who may pick up a thing that lies on the ground.</summary>
public sealed class MapItemOwner(int groupId, int teamId, int ownerCountryId, int allyCountryFlag)
{
    public int _groupId = groupId;
    public int _teamId = teamId;
    public int _ownerCountryId = ownerCountryId;
    public int _allyCountryFlag = allyCountryFlag;
}
