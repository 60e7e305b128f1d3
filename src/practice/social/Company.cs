namespace Lantern.Practice;

/// <summary>
/// Other players, led by the server: they stroll, hunt, answer a whisper, and follow whoever asks them into his team. They are
/// characters like any other, kept with them, and keep to the same rules.
/// </summary>
public sealed partial class Company : Service
{
    /// <summary>Percent by which the lowest and the highest attack lie beside the usual one.</summary>
    private const int Spread = 10;

    /// <summary>Of those who stand in the world.</summary>
    private readonly Dictionary<Player, Plan> plans = [];

    /// <summary>Those who have one of the <see cref="Companion.Roles"/>, here or away, as <see cref="World.Reach"/> gives them.</summary>
    public List<Player> With(string role) =>
        [.. Starter.Company.Where(part => part.Roles.Contains(role)).Select(part => World.Reach(part.Id)).OfType<Player>()];

    /// <summary>None for a real player.</summary>
    public Companion? PartOf(Role role) => Starter.Company.Find(part => part.Id == role.Id);

    protected internal override void Start() => World.After(0, () =>
    {
        foreach (var part in Starter.Company) Prepare(part);
        foreach (var part in Starter.Company.Where(part => part.Online)) Enter(part);
        World.Each(service => service.CompanyArrived());
        Think();
        Remark(0);
    });

    protected internal override void Arrived(Player player)
    {
        // Whoever is greeted before he stands anywhere is followed a moment later.
        if (player is not { Client: not null, Place: { } place }) return;
        // In a battle everybody has a side, and comes in by himself.
        if (World.Get<Instances>().Of(player) is Battle battle && battle.Place == place) return;
        foreach (var (friend, plan) in plans.ToArray())
        {
            if (plan.Leader == player && friend.Place != place) Carry(friend, place, player.X + 1, player.Y + 1);
        }
    }

    protected internal override void Left(Player player)
    {
        plans.Remove(player);
        var followers = plans.Where(entry => entry.Value.Leader == player).Select(entry => entry.Key).ToArray();
        foreach (var friend in followers.Where(friend => !Waits(friend, player))) Dismiss(friend);
    }

    /// <summary>The team keeps the place of somebody who lost his line, and sends them home when he does not come back.</summary>
    private bool Waits(Player friend, Player leader) => friend.Place is { IsPrivate: false } && World.Get<Teams>().Together(friend, leader);

    protected internal override void Whispered(Player from, Player to, string text)
    {
        // A clip is answered with a clip.
        if (from.IsCompany || text.Contains(Speech.ClipMark) || !plans.TryGetValue(to, out var plan)) return;
        World.After(1500, () => World.Get<Chat>().ToOne(to, from, Answer(plan, from)));
    }

    protected internal override void Invited(Player by, Player player)
    {
        if (!plans.ContainsKey(player)) return;
        World.After(1000, () =>
        {
            if (by.Place is null || World.Get<Teams>().Find(by) is not { } team) return;
            Act(player, new C_S_Agree_Invite_Group { group_id = team.Id });
            if (World.Get<Teams>().Together(player, by)) World.Get<Chat>().ToNearby(player, Starter.Say("WORLD_COMPANY_JOIN", by.Name));
        });
    }

    /// <summary>Whoever strikes one of them is struck back, unless he is of the same team.</summary>
    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player player || !plans.TryGetValue(player, out var plan) || by.Master is not { } foe) return;
        if (!World.Get<Teams>().Together(player, foe)) plan.Foe = foe;
    }

    /// <summary>Whatever features gave him, he is as strong as is usual: at his level, or in a fight at the one he was given.</summary>
    internal void MakeUsual(Player member, Traits traits, bool fighting)
    {
        var level = (fighting ? plans.GetValueOrDefault(member)?.FightsAt : null) ?? member.Level;
        var young = Starter.Levels[level];
        var scale = Starter.ScaleAt(level);
        var (life, attack, armour, _) = scale.Usual;
        if (level < scale.Level)
        {
            if (PartOf(member.Role) is not { IsGrown: true }) return;
            (life, attack, armour) = (young.Life, young.AttackHigh, young.Armour);
        }
        (traits[Trait.Life], traits[Trait.MostLife], traits[Trait.Armour], traits[Trait.Attack]) = (life, 0, armour, 0);
        (traits[Trait.AttackLow], traits[Trait.AttackHigh]) = (attack * (100 - Spread) / 100, attack * (100 + Spread) / 100);
    }

    [Command("who")]
    private void Who(Player player)
    {
        foreach (var group in Starter.Company.GroupBy(part => plans.Values.Any(plan => plan.Companion == part)))
        {
            var names = string.Join(", ", group.Select(part => $"{part.Name} {part.Id}"));
            player.Tell(Herald.Note(Starter.Say(group.Key ? "WORLD_WHO_HERE" : "WORLD_WHO_AWAY", names)));
        }
    }

    /// <summary>What features keep of him lasts from run to run; who he is follows his row.</summary>
    private void Prepare(Companion part)
    {
        if (World.Characters.Find(part.Id) is not { } role)
        {
            role = World.Get<Newcomers>().Make(part.Name, part.Job, part.Gender, part.Nation);
            role.Id = part.Id;
            World.Characters.Add(role);
        }
        (role.Name, role.Level, role.Map, (role.X, role.Y)) = (part.Name, part.Level, part.Map, part.Way[0]);
        World.Get<SkillBook>().FillWheel(role);
        var member = World.Reach(part.Id)!;
        foreach (var look in part.Wears) World.Get<Wardrobe>().Wear(member, look[0], look[1]);
        World.Get<Openings>().CatchUp(member);
        World.Each(member, service => service.Outfit(member, part));
        member.Renew();
        (member.Life, member.Mana) = (member.MostLife, member.MostMana);
        member.Store();
    }

    /// <summary>His greeting, then one line of <c>smalltalk.csv</c> after the other, and round again.</summary>
    private string Answer(Plan plan, Player player)
    {
        var lines = Starter.Rows("smalltalk.csv").FindAll(row => row["name"] == plan.Companion.Name);
        var said = plan.Answers[player.Role.Id] = plan.Answers.GetValueOrDefault(player.Role.Id, -1) + 1;
        return said % (lines.Count + 1) is > 0 and var line ? lines[line - 1]["text"] : Starter.Say(plan.Companion.Greeting);
    }

    private Player Enter(Companion part)
    {
        var role = World.Characters.Find(part.Id)!;
        var plan = new Plan(part);
        plan.Next = FreePoint(plan, 0);
        (role.Map, role.Line, (role.X, role.Y)) = (part.Map, 1, part.Way[plan.Next]);
        (role.Life, role.AttackMode) = (int.MaxValue, AttackModes.Peace);
        var member = new Player(World, role);
        plans[member] = plan;
        World.Get<Travel>().Enter(member);
        return member;
    }
}
