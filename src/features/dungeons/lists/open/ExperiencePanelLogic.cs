using Lantern;

namespace LogicLibrary;

/// <summary>The types of dungeons, which belong together, and which of them the lists show.</summary>
public sealed partial class ExperiencePanelLogic : ModelBase
{
    public const int EXPERIENCE_SELF_TRAIL = 100, EXPERIENCE_SELF_TOWER = 101, EXPERIENCE_SELF_PALACE = 102, EXPERIENCE_SELF_DREAM = 103;
    public const int EXPERIENCE_SELF_Story = 104, OTHER_OLD_STORY = 104, OTHER_OLD_MATERIAL = 105;
    public const int GODSKILL_START = 107, GODSKILL_END = 112, BOSS_SELF_START = 113, BOSS_SELF_END = 143;
    public const int OTHER_AWAKE = 351, OTHER_STAGE = 353, OTHER_REALM = 354;
    public const int EXPERIENCE_SELF_Materials = 356, EXPERIENCE_SELF_Gold = 357, EXPERIENCE_SELF_Exp = 358, EXPERIENCE_SELF_Card = 359;
    public const int EXPERIENCE_TEAM_IMMORTAL = 1000, EXPERIENCE_TEAM_SWORDPOOL = 1001, EXPERIENCE_TEAM_ANCIENTBLOOD = 1002;
    public const int EXPERIENCE_TEAM_COUPLE = 1003, TEAM_KING = 1004, TEAM_THIEF = 1005;

    public const string SELF_EXPERIENCE_PANEL_NAME = "selfexperiencepanel", TEAM_EXPERIENCE_PANEL_NAME = "teamexperiencepanel";
    public const string ExperienceLeftItemData_ItemClick = "ExperienceLeftItemData_ItemClick";

    /// <summary>What its numbers count, in each kind of dungeon.</summary>
    public static string UNIT_DEFAULT = "", UNIT_PALACE = "", UNIT_DREAM = "";

    /// <summary>The functions of the types, in the order of their lists.</summary>
    public readonly OrderedDictionary<int, int> selfLeftDic = new()
    {
        [EXPERIENCE_SELF_Story] = 113101, [EXPERIENCE_SELF_Materials] = 1002, [EXPERIENCE_SELF_Gold] = 113105,
        [EXPERIENCE_SELF_Exp] = 113102, [EXPERIENCE_SELF_Card] = 113106, [EXPERIENCE_SELF_TOWER] = 1170,
    };

    public readonly OrderedDictionary<int, int> teamLeftDic = new()
    {
        [TEAM_KING] = 113111, [TEAM_THIEF] = 113112, [EXPERIENCE_TEAM_COUPLE] = 1174,
    };

    public readonly int[] teamLeftTypeIds =
        [EXPERIENCE_TEAM_IMMORTAL, EXPERIENCE_TEAM_SWORDPOOL, EXPERIENCE_TEAM_ANCIENTBLOOD, EXPERIENCE_TEAM_COUPLE];

    public readonly int[] teamLeftSystemIds = [1172, 1015, 1003, 1174];

    // For scripts: how three dungeons of their own are called and shown.

    public string selfDreamIconName = "img_mjsl", selfDreamCopyName = "";
    public string teamSwordPoolIconName = "img_kljc", teamSwordPoolCopyName = "";
    public string teamAncientBloodIconName = "img_ygxm", teamAncientBloodCopyName = "";

    // For scripts: the solo list in the same form.

    public int[] selfLeftTypeIds => [.. selfLeftDic.Keys];

    public int[] selfLeftSystemIds => [.. selfLeftDic.Values];

    public static ExperiencePanelLogic Instance => ModelManager.Instance.Get<ExperiencePanelLogic>();

    public override void Init()
    {
        base.Init();
        InitOldName();
    }

    /// <summary>Activities of the same number lend them their names.</summary>
    public void InitOldName()
    {
        selfDreamCopyName = NameOf(30, "E_P_L_11343");
        teamAncientBloodCopyName = NameOf(31, "E_P_L_11347");
        teamSwordPoolCopyName = NameOf(32, "E_P_L_11346");

        static string NameOf(int activity, string word) =>
            JsonDB.Get_activity_name_configDB(activity)?._activity_name ?? Global.GetTip(word);
    }

    /// <summary>Those that the common result screen and the requests "copy" serve.</summary>
    public bool CheckIsNormalExperience(int typeId) => CheckIsSelfBoss(typeId) || typeId
        is EXPERIENCE_SELF_TOWER or EXPERIENCE_SELF_Story or OTHER_REALM or (>= EXPERIENCE_SELF_Materials and <= EXPERIENCE_SELF_Card)
        or EXPERIENCE_TEAM_IMMORTAL or (>= EXPERIENCE_TEAM_COUPLE and <= TEAM_THIEF);

    public bool CheckIsSelfBoss(int typeId) => typeId is >= BOSS_SELF_START and <= BOSS_SELF_END;

    public bool CheckIsGodSkillCopy(int typeId) => typeId is >= GODSKILL_START and <= GODSKILL_END;

    public bool CheckIsSelf(int typeId) => typeId / 100 == 1;

    public bool CheckIsTeam(int typeId) => typeId / 100 == 2;

    public bool CheckIsAwake(int typeId) => typeId == OTHER_AWAKE;

    public bool FailNeedAgain(int typeId) => CheckIsSelfBoss(typeId) || typeId == EXPERIENCE_SELF_TOWER;

    public bool SuccessNeedNext(int typeId) => FailNeedAgain(typeId);

    /// <summary>1 where the result offers to multiply the rewards.</summary>
    public int AccountNeedSpecial(int typeId) => typeId == EXPERIENCE_SELF_DREAM ? 1 : 0;

    /// <summary>The first function of the solo list that is open; -1 when there is none.</summary>
    public int CheckSelfNormalOpenIndex()
    {
        var listed = Listed(team: false, text => LoggerHelper.Error(text));
        return selfLeftDic.Values.FirstOrDefault(function => IsOpen(function) && listed.Contains(function.ToString()), -1);
    }

    public int CheckTeamNormalOpenIndex()
    {
        var listed = Listed(team: true, text => LoggerHelper.Error(text));
        return teamLeftSystemIds.Where((function, i) => IsOpen(function) && listed.Contains(teamLeftTypeIds[i].ToString()))
            .FirstOrDefault(-1);
    }

    /// <summary>The ids that the setting admits to the solo or the team list; none, with a complaint, when it is malformed.</summary>
    public string[] Listed(bool team, Action<string> complain)
    {
        var parts = JsonDB.Get_global_configDB("FUBEN_TYPE_OPEN_CONTROL")?._var.Split('|');
        var ids = parts is [var solo, var together] ? (team ? together : solo).Split(';') : [];
        if (ids.Length >= 2) return ids;
        complain(parts?.Length switch
        {
            null => "全局杂项表缺少FUBEN_TYPE_OPEN_CONTROL配置用于控制显示副本入口",
            1 => "全局杂项表FUBEN_TYPE_OPEN_CONTROL格式错误，缺少|",
            2 => "全局杂项表FUBEN_TYPE_OPEN_CONTROL格式错误，副本类型之间用;分割，至少填两种副本类型",
            _ => "全局杂项表FUBEN_TYPE_OPEN_CONTROL格式错误，单双人副本用|分割",
        });
        return [];
    }

    public void ShowHelp(int id) => MsgDispatch.SendMsg("PubHelp_ShowHelp", id, true);

    private static bool IsOpen(int function) => SystemOpenUtil.CheckUIDOpen(function.ToString());
}
