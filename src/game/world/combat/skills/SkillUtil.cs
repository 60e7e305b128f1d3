namespace Lantern;

/// <summary>What the player's character can do with his skills: their rows, and whether one may be used now.</summary>
public static partial class SkillUtil
{
    // How a skill is set off

    public const int Active = 1;
    public const int Passive = 2;

    private const int CurrentLevel = -1;
    private const int Combo = 4;
    private const int LastSkill = 12;
    private const int MountSkills = 12;

    /// <summary>Rows of a skill may be for all schools (0) or for one; the first that exists counts.</summary>
    public static readonly int[] alljobs = [0, 100, 101, 102, 103, 104, 105];

    /// <summary>By skill, level and school: "5_1_100".</summary>
    public static readonly Dictionary<string, skilldefDB> skillDefDicString = [];
    public static readonly Dictionary<int, string> skillDescDic = [];

    /// <summary>What becomes of a blow or skill on horseback.</summary>
    public static readonly Dictionary<int, int> jobSkillMountDic = [];

    /// <summary>What a character who fights by himself tries in turn, by school.</summary>
    public static readonly Dictionary<int, int[]> jobHookSkillList = [];

    /// <summary>Movements during which a school can walk, by the numbers of their names.</summary>
    public static readonly Dictionary<int, List<int>> canMoveSkillActionDic = [];

    /// <summary>The row that counts, by skill and level.</summary>
    private static readonly Dictionary<(int Skill, int Level), skilldefDB> rows = [];

    static SkillUtil() => Scene.Ended += () =>
    {
        bestSkillIndex = NoSkill;
        autoSkillStateDic.Clear();
    };

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>Builds its lookups when the tables are there.</summary>
    public static void InitDBdata()
    {
        skillDefDicString.Clear();
        rows.Clear();
        foreach (var row in JsonDB.skilldefDBDict.Values) skillDefDicString[$"{row._skill_id}_{row._t_grade}_{row._t_pro_type}"] = row;
        foreach (var row in skillDefDicString.Values.Where(row => alljobs.Contains(row._t_pro_type)).OrderBy(row => row._t_pro_type))
        {
            rows.TryAdd((row._skill_id, row._t_grade), row);
        }
        skillDescDic.Clear();
        foreach (var row in JsonDB.skilldef_descDBDict.Values) skillDescDic[row._skill_id] = row._desc;
        jobSkillMountDic.Clear();
        jobHookSkillList.Clear();
        foreach (var (job, row) in JsonDB.jobskilldefDBDict) Learn(job, row);
    }

    /// <summary>None when the skill has no such level; <c>-1</c> is the level that the character has.</summary>
    public static skilldefDB? GetDefByIDAndLevel(int skillID, int level) =>
        rows.GetValueOrDefault((skillID, level == CurrentLevel ? GetSkillLevelByID(skillID) : level));

    public static int GetSkillLevelByID(int skillID) => Own?.mSkills.GetValueOrDefault(skillID)?.mLevel ?? 1;

    public static bool HaveSkill(int skillID) => Own?.mSkills.GetValueOrDefault(skillID) is { mLevel: > 0 };

    public static bool IsPetSkill(int id) => id is >= 900 and <= 999;

    /// <summary>0 for a blow of the row, 1 for a skill, -1 for anything else.</summary>
    public static int GetAttackType(int skillType) => (skillType % 100) switch
    {
        >= 1 and <= Combo => 0,
        > Combo and <= LastSkill => 1,
        _ => -1,
    };

    public static bool IsEnoughMp(int skillID) =>
        GetDefByIDAndLevel(skillID, CurrentLevel) is not { } row || Own is not { } own || own.mMp >= ManaFor(row);

    /// <summary>Rows name thousandths of all his mana.</summary>
    public static long ManaFor(skilldefDB row) => (long)((Own?.mMaxMp ?? 0) * (float)row._mp_cost / 1000);

    /// <summary>Pictures belong to skills, not to their levels.</summary>
    public static string IconOf(int skillID) =>
        (GetDefByIDAndLevel(skillID, 1) ?? skillDefDicString.Values.FirstOrDefault(row => row._skill_id == skillID))?._t_icon ?? "";

    public static bool IsInDistanceRange(float mX, float mZ, float tX, float tZ, float range) =>
        DisplayMap.CalPointDistance(mX, mZ, tX, tZ) <= range;

    /// <summary>What a skill does, with its numbers filled in: <c>"160,20"</c>.</summary>
    public static string GetSkillDesc(int skillID, string? desc)
    {
        if (skillDescDic.TryGetValue(skillID, out var text)) return desc is null ? text : StringHelper.ReplaceDesc(text, desc.Split(','));
        LoggerHelper.Debug("技能描述生成失败 e:" + skillID);
        return Global.GetTip("G_10444");
    }

    public static bool CanMoveInActionState(int job, int state_tag) =>
        canMoveSkillActionDic.TryGetValue(job, out var states) && states.Contains(state_tag);

    private static void Learn(int job, jobskilldefDB row)
    {
        int[] combo = [row._attack1, row._attack2, row._attack3, row._attack4];
        if (row._mount_skills.Length >= MountSkills)
        {
            foreach (var (skill, mounted) in combo.Concat(SkillsOf(row)).Zip(row._mount_skills)) jobSkillMountDic[skill] = mounted;
        }
        else LoggerHelper.Error("技能坐骑动作配置错误jobskilldef！！！");
        jobHookSkillList[job] = [.. row._hookskilllist, .. combo];
        if (row._can_move_action is "" or "0") return;
        canMoveSkillActionDic.TryAdd(row._job, [.. StringHelper.SplitString(row._can_move_action, ';').Select(NameHash.Of)]);
    }
}
