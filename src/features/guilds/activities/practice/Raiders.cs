namespace Lantern.Practice;

/// <summary>Members of other guilds, led by the server, set upon what a guild looks after, until one of its people drives them off.</summary>
public sealed class Raiders : Service
{
    /// <summary>Steps at which he begins, and at which defenders are ready to fight players.</summary>
    private const float Approach = 7, About = 20;

    /// <summary>He fights as somebody of this share of the level.</summary>
    private const int Strength = 60;

    /// <summary>So long a ward lasts that nobody looks after.</summary>
    private const int SecondsUnguarded = 600;

    private const int Mourning = 3000, Distraction = 6000, Quietly = 0;

    private readonly Dictionary<Ward, Player> raids = [];

    /// <summary>Peaceful people who are ready to fight as long as a raid lasts.</summary>
    private readonly Dictionary<Player, Ward> roused = [];

    public bool IsRaiding(Player player) => raids.ContainsValue(player);

    /// <summary>False while nobody is free for it.</summary>
    public bool Send(Ward ward)
    {
        if (ward.Dead || ward.Place is not { } place || raids.ContainsKey(ward)) return false;
        var company = World.Get<Company>();
        if (company.With("raider").Find(one => ward.IsFoeOf(one) && !raids.Values.Any(busy => busy.Role == one.Role)) is not { } raider) return false;
        raider = company.Call(raider, place, ward.X + Approach, ward.Y);
        company.FightAt(raider, Math.Max(1, ward.Level * Strength / 100));
        company.Attack(raider, ward);
        raids[ward] = raider;
        ward.Threatened(raider);
        return true;
    }

    /// <summary>Whoever raids it goes home.</summary>
    public void CallOff(Ward ward)
    {
        if (!raids.Remove(ward, out var raider)) return;
        foreach (var (player, _) in roused.Where(entry => entry.Value == ward).ToArray()) Calm(player);
        if (raider.Dead) World.Get<Revivals>().Rise(raider, Quietly);
        World.Get<Company>().Dismiss(raider);
    }

    protected internal override void Arrived(Player player) => ShowWards(player);

    protected internal override void JoinedGuild(Player player, Guild guild) => ShowWards(player);

    protected internal override void LeftGuild(Player player, Guild guild) => ShowWards(player);

    protected internal override void Left(Player player) => Calm(player);

    protected internal override void EverySecond()
    {
        foreach (var (ward, raider) in raids.ToArray())
        {
            if (ward.Place is not { } place || raider.Place != place) CallOff(ward);
            else if (raider.Dead) continue;
            // The company stands still where no player looks.
            else if (place.Players.All(player => player.IsCompany)) World.Get<Wounds>().Strike(raider, ward, ward.MostLife / SecondsUnguarded);
            else
            {
                Rouse(ward);
                if (World.Now - ward.HurtAt > Distraction) World.Get<Company>().Attack(raider, ward);
            }
        }
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is Ward ward && by.Master is { } foe)
        {
            ward.Note(foe);
            if (!ward.Dead) return;
            CallOff(ward);
            ward.Fell(foe);
        }
        else if (who is Player { Dead: true } raider && by.Master is { } saviour && raids.FirstOrDefault(raid => raid.Value == raider).Key is { } saved && !saved.IsFoeOf(saviour))
        {
            saved.Rescued(saviour);
            // He is seen to fall.
            World.After(Mourning, () => CallOff(saved));
        }
    }

    private static void ShowWards(Player player)
    {
        foreach (var ward in player.Place?.Things.OfType<Ward>() ?? []) ward.Show(player);
    }

    /// <summary>Nobody defends anything in a peaceful mood.</summary>
    private void Rouse(Ward ward)
    {
        foreach (var player in ward.Place!.Around<Player>(ward.X, ward.Y, About))
        {
            if (!player.IsCompany && !ward.IsFoeOf(player) && player.Role.AttackMode == AttackModes.Peace)
            {
                roused[player] = ward;
                World.Get<AttackModes>().Set(player, AttackModes.Guild);
            }
        }
    }

    /// <summary>Unless he has chosen another mode himself.</summary>
    private void Calm(Player player)
    {
        if (roused.Remove(player) && player.Role.AttackMode == AttackModes.Guild) World.Get<AttackModes>().Set(player, AttackModes.Peace);
    }
}
