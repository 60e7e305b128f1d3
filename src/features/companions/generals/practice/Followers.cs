/*
 * Keeps at most one general out for each player and makes him walk, fight and change maps with his
 * master. Send alone adds to and removes from the dictionary of followers; arriving brings a known
 * follower along or asks Generals to send one, and leaving takes him away. Wounded only picks his
 * foe. Think, which books itself again each time, passes everyone who is not busy to Decide, and
 * that one fetches him, walks him or lets him Strike.
 */
namespace Lantern.Practice;

/// <summary>Generals who are out: they keep beside their masters on every map, and help them fight.</summary>
public sealed class Followers : Service
{
    /// <summary>
    /// The skill that clients are told of when he has none ready to cast.
    /// </summary>
    private const int Claw = 1;

    /// <summary>Where he stands beside his master: not between that one and his player's eyes.</summary>
    private const float Aside = 1.9f, Ahead = 0.6f;

    /// <summary>Steps: how far he may be from his place, how far he goes for a foe, and from where on he gives up walking.</summary>
    private const float Near = 0.8f, Watch = 12, Lost = 20;

    /// <summary>
    /// A share of his reach: with a reach of 2 he is sent to within 1.8, inside the distance from
    /// which Decide lets him strike.
    /// </summary>
    private const float Stand = 0.9f;

    private readonly Dictionary<Player, Follower> followers = [];

    public Follower? Of(Player player) => followers.GetValueOrDefault(player);

    /// <summary>None sends whoever is out home.</summary>
    public void Send(Player master, pet_baseDB? general)
    {
        // Whoever was out goes first, so a master never has two. A master without a place gets
        // nobody, as Bring needs one.
        if (followers.Remove(master, out var before)) before.Place?.Remove(before);
        if (general is null || master.Place is null) return;
        followers[master] = new Follower(master, general);
        Bring(followers[master]);
    }

    protected internal override void Start() => World.After(Minds.Thought, Think);

    protected internal override void Arrived(Player player)
    {
        if (Of(player) is { } general) Bring(general);
        else World.Get<Generals>().SendOut(player);
    }

    protected internal override void Left(Player player) => Send(player, null);

    /// <summary>Whom his master strikes he strikes too, and whoever strikes his master.</summary>
    protected internal override void Wounded(Fighter who, Fighter by)
    {
        // A new target of the master replaces the old one, but being struck only gives a foe to a
        // general who has none. For a blow by someone's general, the foe is that general's master,
        // since generals themselves are nobody's foes.
        if (by is Player master && Of(master) is { } general) general.Foe = who;
        else if (who is Player struck && Of(struck) is { Foe: null } guard) guard.Foe = by.Master ?? by;
    }

    /// <summary>A tap on one's own general.</summary>
    [Answer]
    private void Calm(Player player, cReqSwithSlaveAIMode ask)
    {
        if (Of(player) is not { } general) return;
        general.IsCalm = !general.IsCalm;
        player.Alert(Starter.Say(general.IsCalm ? "GENERALS_CALM" : "GENERALS_FIGHTS", general.Name));
    }

    private static (float X, float Y) SpotBeside(Player master) =>
        master.Place!.Footing.Stop(master.X, master.Y, master.X + Aside, master.Y + Ahead);

    /// <summary>
    /// The master must stand on a place. The general leaves his old place before he is moved and
    /// added again, which also serves for the same map when he has fallen too far behind. His foe
    /// is forgotten.
    /// </summary>
    private static void Bring(Follower general)
    {
        var master = general.Master;
        var place = master.Place!;
        general.Place?.Remove(general);
        (general.X, general.Y) = SpotBeside(master);
        (general.Direction, general.Foe) = (master.Direction, null);
        place.Add(general);
    }

    private void Think()
    {
        // Booked before the work, so that trouble with one general does not end the thinking for
        // good.
        World.After(Minds.Thought, Think);
        // A copy is walked through, so followers may come and go during the round.
        foreach (var general in followers.Values.Where(IsWithMaster).ToArray())
        {
            if (general.BusyUntil <= World.Now) Decide(general);
        }

        static bool IsWithMaster(Follower general) => general.Place is not null && general.Place == general.Master.Place;
    }

    private void Decide(Follower general)
    {
        var master = general.Master;
        // This comes before any fight: beyond 20 steps he is put beside his master at once, even
        // if he has a foe.
        if (general.Distance(master) > Lost)
        {
            Bring(general);
            return;
        }
        // A foe that may no longer be fought is forgotten, not kept for later, and he goes back to
        // his place unless he is within 0.8 of it.
        if (general.Foe is not { } foe || general.IsCalm || !IsFair(master, foe))
        {
            general.Foe = null;
            var (x, y) = SpotBeside(master);
            if (general.Distance(x, y) > Near) Minds.Stride(general, x, y, 0);
            return;
        }
        // Big monsters are struck from further away: a Bulk of 1 adds one step. Other foes add
        // nothing.
        var reach = Rules.MonsterReach + ((foe as Monster)?.Bulk ?? 0);
        if (general.Distance(foe) > reach) Minds.Stride(general, foe.X, foe.Y, reach * Stand);
        else Strike(general, foe);
    }

    /// <summary>
    /// The distance is taken from the master, not from the general, so a foe cannot draw him away
    /// from that one.
    /// </summary>
    private bool IsFair(Player master, Fighter foe) =>
        !master.Dead && foe.Place == master.Place && foe.Distance(master) <= Watch && World.Get<AttackModes>().Allows(master, foe);

    private void Strike(Follower general, Fighter foe)
    {
        // A skill is only asked for once the last one has cooled down. Without one he claws, and
        // the cooldown is left alone; the pause after a blow applies to both.
        var cast = general.CastsAt <= World.Now ? World.Get<Generals>().CastOf(general) : null;
        if (cast is not null) general.CastsAt = World.Now + cast._t_cd;
        (general.Direction, general.BusyUntil) = (general.DirectionTo(foe.X, foe.Y), World.Now + Rules.MonsterPause);
        general.Place!.Tell(new cNotifyUseSkill
        {
            srcid = general.Id, skill_type = cast?._skill_id ?? Claw, paramX = foe.X, paramY = foe.Y, paramID = foe.Id,
            godSkillAppearType = 1,
        });
        // A cast scales his share: a Strength of 40 with a skill of 150 percent strikes with 60.
        var strength = cast is null ? general.Strength : general.Strength * Practice.Strike.Percent(cast) / 100;
        World.Get<Wounds>().Blow(general, foe, strength, Rules.BlowDelay);
    }
}
