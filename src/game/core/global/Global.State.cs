namespace Lantern;

/// <summary>
/// What the whole client shares, with the values it begins with; <see cref="Reset"/> brings them back. Texts without a
/// value here come from the tables.
/// </summary>
public static partial class Global
{
    private static readonly StaticState Beginning;

    // The session and the screens

    public static Node? mGameReceive;
    public static Node? mUIReceive;
    public static Node? mRecieve;
    public static Node? mWindowLoginPanel;
    public static Node? SelectItemEffect;
    public static Anchor? mRTAnchor;
    public static UIMsgReceive? uiMsgReceive;

    /// <summary>The session with the game server; none before the first connection.</summary>
    public static InterClient? mInterClient;
    public static GameMsgReceive? mGameMsgReceive;

    /// <summary>Reaches records by their key, for scripts.</summary>
    public static readonly ModelSerializer _ProtobufSerializer = new();

    public static string? server;
    public static string? serverIP;
    public static int serverPort;
    public static string? serverkey;
    public static string DetectCacheParam = "";
    public static readonly Dictionary<string, string> ProductName = [];

    // Shared pictures and letters

    public static readonly Dictionary<string, Font?> FontDic = [];
    public static readonly Dictionary<string, SpriteAtlas> AtlasDic = [];
    public static string liaotkuangDefaultName = "img_liaotkuang_default";

    // Chat

    public static string? saveLastWords;
    public static string? saveLastName;
    public static int lastChatType;

    /// <summary>The channel whose voice messages play by themselves, and where it is.</summary>
    public static NewChatType mAutoChatSoundType = NewChatType.None;
    public static int mAutoSoundChatIndex;

    public static readonly List<ChatItemParam> ZongHeChatList = [];
    public static readonly List<ChatItemParam> ShiJieChatList = [];
    public static readonly List<ChatItemParam> GongHuiChatList = [];
    public static readonly List<ChatItemParam> DuiWuChatList = [];
    public static readonly List<ChatItemParam> FuJinChatList = [];
    public static readonly List<ChatItemParam> ZhuBoChatList = [];
    public static readonly List<ChatItemParam> XiTongChatList = [];
    public static readonly List<ChatItemParam> CountryAllyChatList = [];
    public static readonly List<ChatItemParam> CountryChatList = [];

    /// <summary>Private conversations by the other's role id.</summary>
    public static readonly Dictionary<long, List<FriendChatParam>> FriendChatDic = [];
    public static readonly Dictionary<long, List<FriendChatParam>> PrivateChatDic = [];

    /// <summary>Rows of the chat settings by channel.</summary>
    public static readonly Dictionary<int, string[]> chatLimitInfos = [];
    public static readonly Dictionary<int, string[]> chatIsShow = [];

    // Texts from the tables

    public static string? qdcode1;
    public static string? qdcode2;
    public static string? FindRoadTips1;
    public static string? FindRoadTips2;
    public static string? FindRoadTips3;
    public static string? FindRoadTips4;
    public static string? FindRoadTips5;
    public static string? FindRoadTips6;
    public static string? TIP_ERROE;
    public static string? TIP_ALREADY;

    /// <summary>0 to 20 in words.</summary>
    public static readonly string?[] NumberToCharacter = new string?[21];
    public static readonly Dictionary<int, string> dic_DropTips = [];
    public static readonly Dictionary<int, UtilJobParam> jobDic = [];

    // Character and world

    public static readonly Dictionary<int, int> NationStateDic = [];
    public static readonly List<int> Type0CountryList = [];
    public static double LXGJExp;
    public static int maxLevel;
    public static int eightDiagramsLeftMin;
    public static int hitOutLevel = -1;
    public static string? monsterPigOnlyId;
    public static readonly Dictionary<int, EquipSystem.HardenDataNode> otherPlayerHardenNodeDic = [];
    public static readonly Dictionary<int, EquipSystem.EquipSignatureNode> otherPlayerSignatureNodeDic = [];

    /// <summary>Maps on which bars of life are always shown.</summary>
    public static readonly List<string> mapNeedShowHPBar =
    [
        "mwmk", "zysxzs11", "zysxzs12", "zysxzs13", "zysxzs14", "zysxzs15", "zysxzs16", "zysxzs17", "zysxzs18", "zysxzs19",
        "zysxfs110", "zysxss11", "zysxss12", "zysxss13", "zysxss14", "zysxss15", "zysxss16", "zysxss17", "zysxss18",
        "zysxss19", "zysxss110", "zysxzs2", "zysxfs2", "zysxgjs2", "zysxss2", "dqz", "dfdj", "lxmk1", "lxmk2", "lxmk3",
        "lxmk4", "lxmk5", "lxmk6",
    ];

    // Panels and settings

    public static bool limitSkillEffectPlay;
    public static int limitSkillEffectCount = 20;
    public static bool ReplaceWelcomeName = true;
    public static float menuBtn_barValue;
    public static bool JinJieItemData_Reset_isPopWindow = true;
    public static bool shouChongBtnTipShowState;
    public static string btnName = "";

    /// <summary>Shown for the delay of a good connection.</summary>
    public static readonly string[] WIFITip =
        ["20ms", "21ms", "22ms", "23ms", "24ms", "25ms", "26ms", "27ms", "28ms", "29ms", "30ms"];

    static Global()
    {
        Beginning = new StaticState(typeof(Global));
        Scene.Ended += Reset;
    }

    public static void Reset() => Beginning.Restore();
}
