namespace Lantern;

/// <summary>What a character who fights by himself does next.</summary>
public static partial class SkillUtil
{
    private const int NoSkill = -1;
    private const string AutoSkillKey = Setting3DStatic.KEY_PRE_HOOK + "autoskill";

    /// <summary>0 for skills that he must not use by himself.</summary>
    public static readonly Dictionary<int, int> autoSkillStateDic = [];

    /// <summary>Place of the last choice in the list of his school; -1 before the first.</summary>
    public static int bestSkillIndex = NoSkill;

    /// <summary>
    /// The next one of his list that can be used now, -1 for none. A skill waits for the end of a movement; a blow only follows the
    /// one before it.
    /// </summary>
    public static int GetBestSkill(bool canUseSkill, bool isNextSkillState, int nowStateTag, bool isComboSkillNow)
    {
        var job = Own?.mJob ?? 0;
        if (!jobHookSkillList.TryGetValue(job, out var list))
        {
            LoggerHelper.Debug("获取职业优先技能错误:jobSkillDefDic没有key:Job:" + job);
            return NoSkill;
        }
        var index = bestSkillIndex;
        for (var tries = list.Length; tries > 0; tries--)
        {
            if (++index >= list.Length) index = 0;
            var skill = list[index];
            if (!IsReady(skill)) continue;
            var type = GetAttackType(skill);
            if (type == 0 && !FollowsOn(skill % 100, nowStateTag)) continue;
            var free = canUseSkill && !isNextSkillState || nowStateTag == Player3DAnimator.STATE_ATTACK4_TAG;
            if (type == 1 && !free) return NoSkill;
            bestSkillIndex = index;
            return skill;
        }
        return NoSkill;
    }

    /// <summary>Reads which skills the player allows; at first all of them.</summary>
    public static void RefreshAutoSkillSetting()
    {
        autoSkillStateDic.Clear();
        if (JsonDB.Get_jobskilldefDB(Own?.mJob ?? 0) is not { } row) return;
        var fresh = !Preferences.HasKey(AutoSkillKey + 1);
        var slot = 0;
        foreach (var skill in SkillsOf(row))
        {
            var key = AutoSkillKey + ++slot;
            if (fresh) Preferences.SetInt(key, 1);
            if (skill > 0) autoSkillStateDic[skill] = Preferences.GetInt(key);
        }
    }

    /// <summary>A school's eight skills in the order of their slots; 0 where there is none.</summary>
    public static int[] SkillsOf(jobskilldefDB row) =>
        [row._skill1, row._skill2, row._skill3, row._skill4, row._skill5, row._skill6, row._skill7, row._skill8];

    private static bool IsReady(int skill) =>
        autoSkillStateDic.GetValueOrDefault(skill, 1) != 0 && IsEnoughMp(skill) && !SkillCDManager.IsCoolingDown(skill) && HaveSkill(skill);

    private static bool FollowsOn(int step, int state)
    {
        if (step == 1) return true;
        if (state == Player3DAnimator.STATE_ATTACK1_TAG) return step == 2;
        if (state == Player3DAnimator.STATE_ATTACK2_TAG) return step == 3;
        return state != Player3DAnimator.STATE_ATTACK3_TAG || step == 4;
    }
}
