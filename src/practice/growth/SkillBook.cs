namespace Lantern.Practice;

/// <summary>Skills open with levels, get better for potential and silver, and have places on the wheel.</summary>
public sealed class SkillBook : Service
{
    private const int Window = 23, Upgraded = 1, Reset = 4;
    private const int Places = 8;

    /// <summary>Opens every skill of the school that the level allows and puts new ones into free places.</summary>
    public void FillWheel(Role role)
    {
        if (JsonDB.Get_jobskilldefDB(role.Job) is not { } school) return;
        foreach (var skill in Wheel(school).Where(skill => !role.Skills.ContainsKey(skill) && Terms(skill, 1) is { } terms && terms[0] <= role.Level))
        {
            role.Skills[skill] = new LearntSkill();
        }
        foreach (var skill in Wheel(school).Where(skill => role.Skills.TryGetValue(skill, out var learnt) && learnt.Slot == 0))
        {
            var taken = role.Skills.Values.Select(learnt => learnt.Slot).ToHashSet();
            role.Skills[skill].Slot = Enumerable.Range(1, Places).FirstOrDefault(place => !taken.Contains(place));
        }
    }

    protected internal override void Greet(Player player)
    {
        player.Tell(new cNotifySkillChange());
        foreach (var skill in player.Role.Skills.Keys) Tell(player, skill);
    }

    protected internal override void Levelled(Player player)
    {
        var known = player.Role.Skills.Keys.ToHashSet();
        FillWheel(player.Role);
        foreach (var skill in player.Role.Skills.Keys.Where(skill => !known.Contains(skill))) Tell(player, skill);
    }

    [Answer("SkillUpgrade", 100)]
    private void Upgrade(Player player, Skillupgrade.c_s_upgrade_skill ask)
    {
        if (!player.Role.Skills.TryGetValue(ask.skillTypeId, out var learnt) || Terms(ask.skillTypeId, learnt.Level + 1) is not { } terms) return;
        if (player.Level < terms[0] || !World.Get<Bags>().Take(player, Price(terms))) return;
        learnt.Level++;
        Tell(player, ask.skillTypeId);
        player.Tell(Window, Upgraded, new Skillupgrade.s_c_upgrade_skill { skillTypeId = ask.skillTypeId });
    }

    /// <summary>Gives back what all upgrades cost, for a fee.</summary>
    [Answer("SkillUpgrade", 103)]
    private void Unlearn(Player player)
    {
        var spent = player.Role.Skills.SelectMany(skill => Enumerable.Range(2, skill.Value.Level - 1).SelectMany(level => Price(Terms(skill.Key, level)!)))
            .GroupBy(pile => pile.Item).Select(same => new Pile(same.Key, same.Sum(pile => pile.Count))).ToArray();
        var scale = Parse.Number(JsonDB.Get_global_configDB("skill_reset_cost_silver_scale")?._var ?? "");
        var fee = new Pile(Purse.Silver, spent.Where(pile => pile.Item == Purse.Potential).Sum(pile => pile.Count) * scale);
        if (spent.Length == 0 || !World.Get<Bags>().Take(player, fee)) return;
        World.Get<Bags>().Give(player, spent);
        foreach (var (skill, learnt) in player.Role.Skills)
        {
            learnt.Level = 1;
            Tell(player, skill);
        }
        player.Client?.Tell(new cResCommonLuaMsg { windowid = Window, talkid = Reset });
    }

    /// <summary>Clients send their whole wheel again and again; what has not changed needs no answer.</summary>
    [Answer("SkillUpgrade", 104)]
    private void Place(Player player, Skillupgrade.c_s_change_skill_quickPos ask)
    {
        foreach (var cell in ask.list)
        {
            if (cell.pos is < 0 or > Places || !player.Role.Skills.TryGetValue(cell.skillTypeId, out var learnt) || learnt.Slot == cell.pos) continue;
            foreach (var (other, before) in player.Role.Skills)
            {
                if (cell.pos == 0 || before.Slot != cell.pos) continue;
                before.Slot = 0;
                Tell(player, other);
            }
            learnt.Slot = cell.pos;
            Tell(player, cell.skillTypeId);
        }
    }

    private static void Tell(Player player, int skill)
    {
        var learnt = player.Role.Skills[skill];
        player.Tell(new cNotifySkillChange { skill_type = skill, skill_Level = learnt.Level, skill_pos = learnt.Slot });
    }

    private static int[] Wheel(jobskilldefDB school) =>
        [school._skill1, school._skill2, school._skill3, school._skill4, school._skill5, school._skill6, school._skill7, school._skill8];

    /// <summary>Level, potential and silver that a level of a skill asks for; none when there is no such level.</summary>
    private static int[]? Terms(int skill, int level) => JsonDB.Get_skilldefDB(skill * 100 + level) is { } row ? Parse.Numbers(row._t_upgrade_limit) : null;

    private static Pile[] Price(int[] terms) => [new(Purse.Potential, terms.ElementAtOrDefault(1)), new(Purse.Silver, terms.ElementAtOrDefault(2))];
}
