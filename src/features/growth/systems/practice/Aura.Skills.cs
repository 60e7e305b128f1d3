using funcsystem;

namespace Lantern.Practice;

// Skills: the active one comes and rises with the tiers, the others are learned from books.
public abstract partial class Aura
{
    private const int SkillList = 12, LearningWindow = 2;
    private const int Active = 1, BaseAttack = 32;

    private playerSystemSkillDB[] skills = [];

    /// <summary>Whether somebody teaches its skills. Otherwise all of them rise with the tiers.</summary>
    protected virtual bool IsTaught => true;

    protected void Learn(Player player, int skill)
    {
        if (skills.FirstOrDefault(row => row._skill_id == skill && row._skill_type != Active) is not { } row || !IsTaught) return;
        var learned = Step(player).Skills;
        var level = learned.GetValueOrDefault(skill);
        var now = Buff(skill, level);
        if (level > 0 && now is null or { _next_level: 0 })
        {
            player.Refuse("AURA_SKILL_LAST");
            return;
        }
        var tier = level == 0 ? row._active_condition.FirstOrDefault()._value : TierFor(now!);
        if (Grade(player) < tier) player.Refuse("AURA_NEEDS_TIER", tier);
        else if (player.Pay(Parse.Piles(level == 0 ? row._active_consume : now!._consume)))
        {
            learned[skill] = level + 1;
            player.Renew();
            player.Did(Deed.Played, Function);
            // An open card shows the first of them.
            TellSkills(player, LearningWindow, skill);
            TellValues(player);
        }
    }

    [Answer(108)]
    private void Learn(Player player, C_S_UpgradeSkill ask) => Learn(player, ask.nSkillTypeID);

    private void AddSkills(Player player, Traits traits)
    {
        foreach (var row in skills)
        {
            var level = LevelOf(player, row);
            if (level == 0) continue;
            if (row._skill_type == Active) traits.Add(BaseAttack, Parse.Number(Rows(row._skill_id)[level - 1]._t_dec));
            else traits.Add(Buff(row._skill_id, level)!._attributecolumn);
        }
    }

    private void TellSkills(Player player, int window, int first = 0)
    {
        if (skills.Length == 0) return;
        var list = skills.OrderBy(row => row._skill_id != first).Select(row =>
            new S_C_SystemSkill { nSkillTypeID = row._skill_id, nLevel = LevelOf(player, row), nType = row._skill_type });
        player.Tell(window, SkillList, new S_C_SystemSkillInfo { Size = skills.Length, skillList = [.. list] });
    }

    private int LevelOf(Player player, playerSystemSkillDB row)
    {
        if (IsTaught && row._skill_type != Active) return Step(player).Skills.GetValueOrDefault(row._skill_id);
        var grade = Grade(player);
        if (grade < row._active_condition.FirstOrDefault()._value) return 0;
        var level = 1;
        if (row._skill_type == Active)
        {
            var rows = Rows(row._skill_id);
            while (level < rows.Length && Parse.Numbers(rows[level - 1]._t_upgrade_limit)[0] <= grade) level++;
        }
        else while (Buff(row._skill_id, level) is { _next_level: > 0 } now && TierFor(now) <= grade) level++;
        return level;
    }

    private static skilldefDB[] Rows(int skill) =>
        [.. JsonDB.skilldefDBDict.Values.Where(row => row._skill_id == skill).OrderBy(row => row._t_grade)];

    private static bufftriggerDB? Buff(int skill, int level) => JsonDB.Get_bufftriggerDB(skill * 1000 + level);

    private static int TierFor(bufftriggerDB row) => Parse.Groups(row._limit_cond) is [[_, var tier, ..], ..] ? tier : 0;
}
