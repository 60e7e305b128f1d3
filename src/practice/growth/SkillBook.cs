namespace Lantern.Practice;

/// <summary>Skills open with levels or are read from books, get better for potential and silver, and have places on the wheel.</summary>
public sealed class SkillBook : Service
{
    private const int Window = 23, Upgraded = 1, Learnt = 2, Forgotten = 3, Reset = 4;
    private const int Places = 8;
    private const int Skills = 1036;

    /// <summary>Opens every skill of the school that the level allows and puts new ones into free places.</summary>
    public void FillWheel(Role role)
    {
        if (JsonDB.Get_jobskilldefDB(role.Job) is not { } school) return;
        // What the player took off the wheel stays off; a new character has nothing on it yet.
        var fresh = role.Skills.Values.All(learnt => learnt.Slot == 0);
        foreach (var skill in Wheel(school).Where(skill => Terms(skill, 1) is { } terms && terms[0] <= role.Level))
        {
            if (!role.Skills.TryAdd(skill, new LearntSkill()) && !fresh) continue;
            var taken = role.Skills.Values.Select(learnt => learnt.Slot).ToHashSet();
            role.Skills[skill].Slot = Enumerable.Range(1, Places).FirstOrDefault(place => !taken.Contains(place));
        }
    }

    /// <summary>What all upgrades have cost.</summary>
    public static Pile[] Spent(Role role) =>
    [
        .. role.Skills.SelectMany(skill => Enumerable.Range(2, skill.Value.Level - 1).SelectMany(level => Price(Terms(skill.Key, level)!)))
            .GroupBy(pile => pile.Item).Select(same => new Pile(same.Key, same.Sum(pile => pile.Count))),
    ];

    /// <summary>For a new school: all upgrades are paid back, and of the old skills only books that still fit stay known.</summary>
    public void BeginAnew(Player player)
    {
        var role = player.Role;
        player.Reward(Spent(role).Where(pile => pile.Count > 0));
        var books = Books(player).Select(book => book._skill_id).Where(role.Skills.ContainsKey).ToArray();
        role.Skills.Clear();
        foreach (var skill in Starter.Starts[role.Job].Skills.Union(books)) role.Skills[skill] = new LearntSkill();
        FillWheel(role);
        Greet(player);
    }

    /// <summary>How many skills the player could raise by a level, each taken alone. Plain blows have no place in his window.</summary>
    public int Raisable(Player player) => Raised(player).Count(skill => Terms(skill, player.Role.Skills[skill].Level + 1) is { } terms
        && player.Level >= terms[0] && Price(terms).All(pile => World.Get<Bags>().Count(player, pile.Item) >= pile.Count));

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

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var skill in player.Role.Skills.Keys)
        {
            if (Starter.Strikes.GetValueOrDefault(skill) is not { Lands: Lands.Always } strike) continue;
            if (Starter.Blessings.GetValueOrDefault(strike.Buff) is not { Trait: { } trait } does) continue;
            if (Casting.RowOf(player, skill) is { } row) traits[trait] += (long)does.Points * strike.Strength(row);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Skills] = Raisable(player) + Readable(player);

    protected internal override void AddIdeas(Player player, IDictionary<int, string> ideas)
    {
        if (Raisable(player) is > 0 and var count && ideas.ContainsKey(Skills)) ideas[Skills] = Starter.Say("HINT_SKILLS", count);
        else ideas.Remove(Skills);
    }

    protected internal override void Furnish(Player player)
    {
        const int Practised = 2;
        foreach (var (skill, learnt) in player.Role.Skills)
        {
            if (Terms(skill, Practised)?[0] <= player.Level) learnt.Level = Math.Max(learnt.Level, Practised);
        }
    }

    [Answer("SkillUpgrade", 100)]
    private void Upgrade(Player player, Skillupgrade.c_s_upgrade_skill ask)
    {
        if (!player.Role.Skills.TryGetValue(ask.skillTypeId, out var learnt)) return;
        if (Terms(ask.skillTypeId, learnt.Level + 1) is not { } terms || !Pay(player, terms)) return;
        learnt.Level++;
        player.Renew();
        Tell(player, ask.skillTypeId);
        player.Tell(Window, Upgraded, new Skillupgrade.s_c_upgrade_skill { skillTypeId = ask.skillTypeId });
    }

    /// <summary>Of the books of one level only one can be known at a time.</summary>
    [Answer("SkillUpgrade", 101)]
    private void Learn(Player player, Skillupgrade.c_s_learn_skill ask)
    {
        var books = Books(player).ToArray();
        if (Array.Find(books, book => book._skill_id == ask.skillTypeId) is not { } wanted) return;
        if (Terms(ask.skillTypeId, 1) is not { } terms) return;
        if (books.Any(book => book._role_level_min == wanted._role_level_min && player.Role.Skills.ContainsKey(book._skill_id)))
        {
            player.Refuse("SKILL_PLACE_TAKEN");
            return;
        }
        if (!Pay(player, terms)) return;
        player.Role.Skills[ask.skillTypeId] = new LearntSkill();
        player.Renew();
        Tell(player, ask.skillTypeId);
        player.Tell(Window, Learnt, new Skillupgrade.s_c_learn_skill { skillTypeId = ask.skillTypeId });
    }

    [Answer("SkillUpgrade", 102)]
    private void Forget(Player player, Skillupgrade.c_s_forget_skill ask)
    {
        if (!Books(player).Any(book => book._skill_id == ask.skillTypeId) || !player.Role.Skills.Remove(ask.skillTypeId)) return;
        player.Renew();
        player.Tell(Window, Forgotten, new Skillupgrade.s_c_forget_skill { skillTypeId = ask.skillTypeId });
    }

    /// <summary>Gives back what all upgrades cost, for a fee.</summary>
    [Answer("SkillUpgrade", 103)]
    private void Unlearn(Player player)
    {
        var spent = Spent(player.Role);
        var scale = Parse.Number(JsonDB.Get_global_configDB("skill_reset_cost_silver_scale")?._var ?? "");
        var fee = new Pile(Money.Silver, spent.Where(pile => pile.Item == Money.Potential).Sum(pile => pile.Count)) * scale;
        if (spent.Length == 0 || !player.Pay(fee)) return;
        player.Reward(spent);
        foreach (var (skill, learnt) in player.Role.Skills)
        {
            learnt.Level = 1;
            Tell(player, skill);
        }
        player.Renew();
        player.Tell(Window, Reset);
    }

    /// <summary>Clients send their whole wheel again and again; what has not changed needs no answer.</summary>
    [Answer("SkillUpgrade", 104)]
    private void Place(Player player, ArraySegment<byte> ask)
    {
        // After two skills have changed places, each is told once more as a bare cell, which begins with a number.
        if (ask is [0x08, ..]) return;
        foreach (var cell in ModelSerializer.FromBytes<Skillupgrade.c_s_change_skill_quickPos>(ask).list)
        {
            if (cell.pos is < 0 or > Places) continue;
            if (!player.Role.Skills.TryGetValue(cell.skillTypeId, out var learnt) || learnt.Slot == cell.pos) continue;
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

    private bool Pay(Player player, int[] terms)
    {
        if (player.Level >= terms[0]) return player.Pay(Price(terms));
        player.Alert(Starter.Say("SKILL_NEEDS_LEVEL", terms[0]));
        return false;
    }

    private static IEnumerable<optional_skillDB> Books(Player player) =>
        JsonDB.optional_skillDBDict.Values.Where(book => book._job_type == 0 || book._job_type == player.Role.Job);

    /// <summary>How many places are free for a book that he has.</summary>
    private static int Readable(Player player) => Books(player).GroupBy(book => book._role_level_min)
        .Where(place => !place.Any(book => player.Role.Skills.ContainsKey(book._skill_id)))
        .Count(place => place.Any(book => Terms(book._skill_id, 1) is { } terms && player.Level >= terms[0] && player.Has(Price(terms))));

    private static void Tell(Player player, int skill)
    {
        var learnt = player.Role.Skills[skill];
        player.Tell(new cNotifySkillChange { skill_type = skill, skill_Level = learnt.Level, skill_pos = learnt.Slot });
    }

    private static IEnumerable<int> Raised(Player player) =>
        (JsonDB.Get_jobskilldefDB(player.Role.Job) is { } school ? Wheel(school) : [])
            .Union(Books(player).Select(book => book._skill_id)).Where(player.Role.Skills.ContainsKey);

    private static int[] Wheel(jobskilldefDB school) =>
        [school._skill1, school._skill2, school._skill3, school._skill4, school._skill5, school._skill6, school._skill7, school._skill8];

    /// <summary>
    /// Level, potential, silver and perhaps a book and its number that a level of a skill asks for; none when there is no such level.
    /// </summary>
    private static int[]? Terms(int skill, int level) =>
        JsonDB.Get_skilldefDB(skill * 100 + level) is { } row ? Parse.Numbers(row._t_upgrade_limit) : null;

    private static Pile[] Price(int[] terms) =>
    [
        new(Money.Potential, terms.ElementAtOrDefault(1)), new(Money.Silver, terms.ElementAtOrDefault(2)),
        .. terms is [_, _, _, var book, var count] ? new Pile[] { new(book, count) } : [],
    ];
}
