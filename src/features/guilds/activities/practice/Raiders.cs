namespace Lantern.Practice;

/// <summary>
/// Somebody of another guild sets upon what a guild looks after, until one of its people drives him off: a player, or one of those whom
/// the server leads.
/// </summary>
public sealed class Raiders : Service
{
    /// <summary>Steps at which he begins, and at which defenders are ready to fight players.</summary>
    private const float Approach = 7, About = 20;

    /// <summary>He fights as somebody of this share of the level.</summary>
    private const int Strength = 60;

    /// <summary>So long a ward lasts that nobody looks after.</summary>
    private const int SecondsUnguarded = 600;

    /// <summary>Milliseconds: until the fallen is gone, one who is led returns to the ward, and a player has given it up.</summary>
    private const int Mourning = 3000, Distraction = 6000, Truce = 60_000;

    private const int Quietly = 0;

    private readonly Dictionary<Ward, Player> raids = [];

    /// <summary>Peaceful people who are ready to fight as long as a raid lasts.</summary>
    private readonly Dictionary<Player, Ward> roused = [];

    public bool IsRaiding(Player player) => raids.ContainsValue(player);

    /// <summary>False while nobody is free for it.</summary>
    public bool Send(Ward ward)
    {
        if (ward.Dead || ward.Place is not { } place || raids.ContainsKey(ward)) return false;
        var company = World.Get<Company>();
        var free = company.With("raider").Find(one =>
            ward.IsFoeOf(one) && company.IsFree(one) && !raids.Values.Any(busy => busy.Role == one.Role));
        if (free is null) return false;
        var raider = company.Call(free, place, ward.X + Approach, ward.Y);
        company.FightAt(raider, Math.Max(1, ward.Level * Strength / 100));
        company.Attack(raider, ward);
        Begin(ward, raider);
        return true;
    }

    /// <summary>Whoever is led goes home.</summary>
    public void CallOff(Ward ward)
    {
        if (!raids.Remove(ward, out var raider)) return;
        foreach (var (player, _) in roused.Where(entry => entry.Value == ward).ToArray()) Calm(player);
        if (!raider.IsCompany) return;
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
            if (ward.Place is not { } place || raider.Place != place || HasGivenUp(raider, ward)) CallOff(ward);
            else if (!raider.Dead) GoOn(ward, raider, isSeen: place.Players.Any(player => !player.IsCompany));
        }
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (by.Master is not { } striker) return;
        if (who is Ward ward) Struck(ward, striker);
        else if (who is Player { Dead: true } raider) Beaten(raider, striker);
    }

    private void GoOn(Ward ward, Player raider, bool isSeen)
    {
        if (!isSeen)
        {
            // The company stands still where no player looks.
            World.Get<Wounds>().Strike(raider, ward, ward.MostLife / SecondsUnguarded);
            return;
        }
        Rouse(ward);
        if (World.Now - ward.HurtAt > Distraction) World.Get<Company>().Attack(raider, ward);
    }

    private void Begin(Ward ward, Player raider)
    {
        var others = raids.Keys.Where(other => other.Guild == ward.Guild);
        ward.RaidedSince = others.Select(other => other.RaidedSince).DefaultIfEmpty(World.Now).Min();
        raids[ward] = raider;
        ward.Threatened(raider);
    }

    private void Struck(Ward ward, Player foe)
    {
        ward.Note(foe);
        if (ward.Dead)
        {
            CallOff(ward);
            ward.Fell(foe);
        }
        else if (!foe.IsCompany && !raids.ContainsKey(ward)) Begin(ward, foe);
    }

    /// <summary>His fall counts where one of those whom he had set upon brought it about.</summary>
    private void Beaten(Player raider, Player by)
    {
        foreach (var ward in raids.Where(raid => raid.Value == raider && !raid.Key.IsFoeOf(by)).Select(raid => raid.Key).ToArray())
        {
            ward.Rescued(by);
            // He is seen to fall.
            World.After(Mourning, () =>
            {
                if (raids.GetValueOrDefault(ward) == raider) CallOff(ward);
            });
        }
    }

    private bool HasGivenUp(Player raider, Ward ward) => !raider.IsCompany && World.Now - ward.HurtAt > Truce;

    private static void ShowWards(Player player)
    {
        foreach (var ward in player.Place?.Things.OfType<Ward>() ?? []) ward.Show(player);
    }

    /// <summary>Nobody defends anything in a peaceful mood.</summary>
    private void Rouse(Ward ward)
    {
        if (!AttackModes.Allowed(ward.Place!).Contains(AttackModes.Guild)) return;
        var modes = World.Get<AttackModes>();
        foreach (var player in ward.Place!.Around<Player>(ward.X, ward.Y, About))
        {
            if (player.IsCompany || ward.IsFoeOf(player) || player.Role.AttackMode != AttackModes.Peace) continue;
            // Whoever has gone back to peace meanwhile means it.
            if (modes.HasChosen(player, ward.RaidedSince)) continue;
            roused[player] = ward;
            modes.Set(player, AttackModes.Guild);
            player.Alert(Starter.Say("RAID_ROUSED", ward.Guild.Name));
        }
    }

    /// <summary>Unless he has chosen another mode himself.</summary>
    private void Calm(Player player)
    {
        if (!roused.Remove(player) || player.Role.AttackMode != AttackModes.Guild) return;
        World.Get<AttackModes>().Set(player, AttackModes.Peace);
        player.Alert(Starter.Say("RAID_CALMED"));
    }
}
