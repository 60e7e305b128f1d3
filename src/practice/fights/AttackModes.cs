namespace Lantern.Practice;

/// <summary>Whom a player's blows may hit.</summary>
public sealed class AttackModes : Service
{
    public const int All = AttackMode.All, Peace = AttackMode.Peace, Team = AttackMode.Team, Guild = AttackMode.Guild;
    public const int Evil = AttackMode.Evil, Camp = AttackMode.Camp;

    /// <summary>For so long somebody may strike back, in whatever mode he is.</summary>
    private const int Defence = 30_000;

    /// <summary>Who was struck by whom, and when last.</summary>
    private readonly Dictionary<(Player Victim, Player Attacker), long> blows = [];

    /// <summary>When players last chose a mode themselves.</summary>
    private readonly Dictionary<Role, long> choices = [];

    /// <summary>Where players may not fight each other there is one mode left.</summary>
    public static int[] Allowed(Place place) => place.NoDuels ? [Peace] : [All, Peace, Team, Guild, Evil, Camp];

    protected internal override void Greet(Player player)
    {
        // At a login. What he was in when the server broke off still has him in its mode.
        if (player.Place is null) player.Role.AttackMode = player.Role.OwnMode;
        Tell(player);
    }

    protected internal override void Arrived(Player player)
    {
        if (!Allowed(player.Place!).Contains(player.Role.AttackMode)) player.Role.AttackMode = player.Role.OwnMode = Peace;
        Tell(player);
        foreach (var other in player.Place!.Players.Where(other => IsSpared(other, player))) TellOf(player, other);
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player victim || by.Master is not { } attacker || victim == attacker) return;
        var known = blows.ContainsKey((victim, attacker));
        blows[(victim, attacker)] = World.Now;
        if (known) return;
        TellOf(attacker, victim);
        World.After(Defence, () => Forget(victim, attacker));
    }

    [Answer]
    private void Change(Player player, cReqChangeAttackMode ask)
    {
        if (Allowed(player.Place!).Contains(ask.attack_mode))
        {
            player.Role.AttackMode = ask.attack_mode;
            if (!player.Place!.IsPrivate) player.Role.OwnMode = ask.attack_mode;
            choices[player.Role] = World.Now;
        }
        Tell(player);
    }

    /// <summary>Whether he has chosen his mode himself since that moment.</summary>
    public bool HasChosen(Player player, long since) => choices.TryGetValue(player.Role, out var moment) && moment >= since;

    /// <summary>Some battles begin in a mode of their own.</summary>
    public void Set(Player player, int mode)
    {
        player.Role.AttackMode = mode;
        Tell(player);
    }

    /// <summary>He has joined a team, or left it.</summary>
    public void TeamChanged(Player player)
    {
        Tell(player);
        foreach (var other in player.Place?.Players ?? []) TellOf(player, other);
    }

    /// <summary>With its mode a client lets go of a target that is spared now, so it hears of the others first.</summary>
    public void Tell(Player player)
    {
        foreach (var other in player.Place?.Players ?? []) TellOf(other, player);
        player.Tell(new cResChangeAttackMode { mAttackMode = player.Role.AttackMode });
    }

    /// <summary>Whether one may hurt the other.</summary>
    public bool Allows(Fighter from, Fighter to)
    {
        if (to.Dead || from == to || to.Place is { IsAtPeace: true } || AreAllies(from, to)) return false;
        return (from, to) switch
        {
            (Player { Side: > 0 }, Player { Side: > 0 }) => true,
            (Player player, Player other) => AllowsDuel(player, other),
            (Monster, Monster) => false,
            (Player player, _) => to.IsFoeOf(player),
            _ => true,
        };
    }

    /// <summary>Both fight on one side of a battle.</summary>
    public static bool AreAllies(Fighter one, Fighter other) => one.Side > 0 && one.Side == other.Side;

    private bool AllowsDuel(Player player, Player other)
    {
        if (player.Place!.NoDuels || IsSpared(player, other)) return false;
        return !World.Services.Any(service => service.Spares(player, other));
    }

    /// <summary>In a battle friends may stand on two sides.</summary>
    private bool IsSpared(Player player, Player other)
    {
        if (player.Side > 0 && other.Side > 0) return AreAllies(player, other);
        return !MayStrike(player, other) || SparesTeam(player) && World.Get<Teams>().Together(player, other);
    }

    /// <summary>
    /// Whoever chooses to strike anybody means it, and his automatic battle goes for friends too. In a run they share the foes, but
    /// behind masks nobody knows his friends.
    /// </summary>
    private static bool SparesTeam(Player player)
    {
        if (player.Role.AttackMode != All) return true;
        return player.Place is { IsMasked: false } place && (player.IsCompany || place.IsPrivate);
    }

    private bool MayStrike(Player player, Player other) => player.Role.AttackMode != Peace || blows.ContainsKey((player, other));

    private void Forget(Player victim, Player attacker)
    {
        var left = blows[(victim, attacker)] + Defence - World.Now;
        if (left > 0)
        {
            World.After(left, () => Forget(victim, attacker));
            return;
        }
        blows.Remove((victim, attacker));
        TellOf(attacker, victim);
    }

    /// <summary>Automatic battle strikes at friends, and at strangers in peace, for ever, unless it hears that they are spared.</summary>
    private void TellOf(Player stranger, Player player)
    {
        if (stranger == player || player.Client is null) return;
        player.Tell(new BossMeet.S_C_CanbeDamage { id = (int)stranger.Id, canBeDamaged = IsSpared(player, stranger) ? 0 : 1 });
    }
}
