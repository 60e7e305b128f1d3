namespace Lantern;

/// <summary>New skills find their place by themselves, and the server is told.</summary>
public sealed partial class RotaryContrillerView
{
    private const string Opened = "jinengkaiqi_effect";

    public void LevelChangeSkill()
    {
        if (Me is not { } me) return;
        Adopt();
        var optional = JsonDB.optional_skillDBDict.Values
            .Where(row => row._job_type == 0 || row._job_type == me.mJob).Select(row => row._skill_id).ToHashSet();
        foreach (var (skill, level) in SkillSort(GetSkillIDList(me.mJob)))
        {
            if (level <= oldLevel || level > me.mLevel || optional.Contains(skill) || skillLists.Contains(skill)) continue;
            if (SkillUtil.GetDefByIDAndLevel(skill, 1) is not { } row || row._t_trigger_type == SkillUtil.Passive) continue;
            var place = GetEmptyButtonPos();
            if (place < 0) break;
            JiNengLan.Send((skill, place + 1));
            ChangeSkill(skill, place, true);
            ButtonTrans[place].ShowParticleEffect(Opened, true);
            if (level == me.mLevel) MsgDispatch.SendMsg(LocalMsgType.ADDACTIVATETIPS, skill);
        }
        oldLevel = me.mLevel;
        ShowComing();
    }

    /// <summary>The skills that are still to come will take the empty places in their order.</summary>
    private void ShowComing()
    {
        if (Me is not { } me || JsonDB.Get_jobskilldefDB(me.mJob) is not { } row) return;
        var coming = new Queue<int>(SkillSort([.. SkillUtil.SkillsOf(row)]).Select(entry => entry.Level).Where(level => level > me.mLevel));
        for (var i = 0; i < Places; i++) ButtonTrans[i].ShowOpensAt(skillLists[i] == 0 && coming.TryDequeue(out var level) ? level : 0);
    }

    /// <summary>All skills of a school, in the order in which its table has them.</summary>
    public static List<int> GetSkillIDList(int job) =>
        [.. (JsonDB.Get_jobskilldefDB(job)?._skill_type ?? "").Split('#', ';').Where(text => int.TryParse(text, out _)).Select(int.Parse)];

    /// <summary>By the level that opens them.</summary>
    public static List<(int Skill, int Level)> SkillSort(List<int> idList) =>
        [.. idList.Select(skill => (skill, SkillCost.Of(SkillUtil.GetDefByIDAndLevel(skill, 1)).Level)).OrderBy(entry => entry.Level)];
}
