using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>New skills find their place by themselves, and the server is told.</summary>
public sealed partial class RotaryContrillerView
{
    private const int Passive = 2;

    public void LevelChangeSkill()
    {
        if (Me is not { } me) return;
        Adopt();
        var optional = JsonDB.optional_skillDBDict.Values.Where(row => row._job_type == 0 || row._job_type == me.mJob).Select(row => row._skill_id).ToHashSet();
        foreach (var (skill, level) in SkillSort(GetSkillIDList(me.mJob)))
        {
            if (level <= oldLevel || level > me.mLevel || optional.Contains(skill) || skillLists.Contains(skill)) continue;
            if (SkillUtil.GetDefByIDAndLevel(skill, 1) is not { } row || row._t_trigger_type == Passive) continue;
            var place = GetEmptyButtonPos();
            if (place < 0) break;
            var request = new Skillupgrade.c_s_change_skill_quickPos();
            request.list.Add(new Skillupgrade.SkillCell { skillTypeId = skill, pos = place + 1 });
            Global.SendLuaMsg("SkillUpgrade", 104, request);
            ChangeSkill(skill, place, true);
        }
        oldLevel = me.mLevel;
    }

    /// <summary>All skills of a school, in the order in which its table has them.</summary>
    public static List<int> GetSkillIDList(int job) =>
        [.. (JsonDB.Get_jobskilldefDB(job)?._skill_type ?? "").Split('#', ';').Where(text => int.TryParse(text, out _)).Select(int.Parse)];

    /// <summary>By the level that opens them.</summary>
    public static List<(int Skill, int Level)> SkillSort(List<int> idList) =>
        [.. idList.Select(skill => (skill, (SkillUtil.GetDefByIDAndLevel(skill, 1)?._t_upgrade_limit ?? "").Split(';')[0].QXToInt())).OrderBy(entry => entry.Item2)];
}
