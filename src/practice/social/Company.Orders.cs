namespace Lantern.Practice;

// How other services make the company act. An order for somebody who does not stand in the world does nothing: call him first.
public sealed partial class Company
{
    private Answers? answers;

    /// <summary>Whether he has time for an event. He leaves no fight for it, and no player's team, even if that player is away.</summary>
    public bool IsFree(Player member) => member is { Dead: false, Place: not { IsPrivate: true } }
        && World.Get<Teams>().Find(member)?.Members.Exists(mate => !mate.Player.IsCompany) != true;

    /// <summary>Has him stand in the world, also one who was away. Go on with the player that is returned.</summary>
    public Player Call(Player member) => plans.Keys.FirstOrDefault(here => here.Role == member.Role)
        ?? Enter(PartOf(member.Role) ?? throw new ArgumentException($"{member.Name} is a real player."));

    /// <summary>Brings him to a point, where he waits for orders.</summary>
    public Player Call(Player member, Place place, float x, float y)
    {
        member = Call(member);
        Send(member, x, y);
        Carry(member, place, x, y);
        return member;
    }

    /// <summary>He goes wherever the leader goes and fights what that one fights, at that one's level.</summary>
    public void Follow(Player member, Player leader)
    {
        if (!plans.TryGetValue(member, out var plan)) return;
        (plan.Leader, plan.Goal) = (leader, null);
        FightAt(member, leader.Level);
        Arrived(leader);
    }

    /// <summary>He walks to a point of his map and stays; whom he fought he lets go.</summary>
    public void Send(Player member, float x, float y)
    {
        if (plans.TryGetValue(member, out var plan)) (plan.Leader, plan.Foe, plan.Goal) = (null, null, (x, y));
    }

    /// <summary>He goes for somebody on his map until that one falls or leaves.</summary>
    public void Attack(Player member, Fighter foe)
    {
        if (plans.TryGetValue(member, out var plan)) (plan.Foe, plan.Pursues) = (foe, true);
    }

    /// <summary>He strikes nobody until he is dismissed, not even whoever strikes him.</summary>
    public void KeepPeace(Player member)
    {
        if (plans.TryGetValue(member, out var plan)) plan.KeepsPeace = true;
    }

    /// <summary>
    /// Gives him the values of another level, none for his own, and full life. His level and power stay as they are shown.
    /// </summary>
    public void FightAt(Player member, int? level)
    {
        if (!plans.TryGetValue(member, out var plan) || plan.FightsAt == level) return;
        plan.FightsAt = level;
        member.Renew();
        World.Get<Healing>().Give(member, member.MostLife, member.MostMana);
    }

    /// <summary>Where he was sent, and whom he went for, is over; whoever leads him still does.</summary>
    public void LetGo(Player member)
    {
        FightAt(member, null);
        if (plans.TryGetValue(member, out var plan)) (plan.Foe, plan.Pursues, plan.Goal) = (null, false, null);
    }

    /// <summary>
    /// Ends all orders: he goes back to the player with whom he travels; else home, or away if that is where he came from.
    /// </summary>
    public void Dismiss(Player member)
    {
        if (!plans.TryGetValue(member, out var plan)) return;
        LetGo(member);
        (plan.Leader, plan.KeepsPeace) = (null, false);
        var leader = World.Get<Teams>().Find(member)?.Leader;
        if (leader is { IsCompany: false } && World.Players.Contains(leader))
        {
            Follow(member, leader);
            return;
        }
        var (part, (x, y)) = (plan.Companion, plan.Companion.Way[plan.Next]);
        if (World.Find(part.Map) is { } home && member.Place != home) Carry(member, home, x, y);
        // Whoever leaves the world leaves his team, but a leader who has lost his line may come back to it.
        if (!part.Online && leader is not { IsCompany: false }) World.Get<Travel>().Leave(member);
    }

    /// <summary>He sends a request as a client would, with all its checks and costs. He may be away.</summary>
    public void Act(Player member, BinaryMessage request) =>
        (answers ??= new Answers(World.Services)).Answer(new Client(new Nowhere()) { Player = member }, request);

    public void Act(Player member, string system, int id, ProtoRecord? record = null) => Act(member, new cReqCommonLuaMsg
    {
        sysname = system, msgid = id, payload = record is null ? [] : ModelSerializer.ToBytes(record), end = record is not null,
    });

    private void Carry(Player member, Place place, float x, float y) => World.Get<Travel>().Go(member, place, x, y);

    private sealed class Nowhere : ILink
    {
        public bool IsOpen => false;

        public int Receive(Span<byte> into) => 0;

        public void Send(ReadOnlySpan<byte> bytes)
        {
        }

        public void Close()
        {
        }
    }
}
