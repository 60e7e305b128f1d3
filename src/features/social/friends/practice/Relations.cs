namespace Lantern.Practice;

/// <summary>
/// Who is a friend, an enemy or blocked, and how close two are. Friendship is mutual and begins with a request
/// (<see cref="Introductions"/>); the others are one's own matter.
/// </summary>
public sealed class Relations : Service
{
    public const int Friend = 100, Enemy = 50, Blocked = 20;

    /// <summary>What a client hears when a relation has ended.</summary>
    private const int Over = -1;

    /// <summary>0 without any.</summary>
    public static int Of(Player player, Role other) => player.Keep<Friends>().Titles.GetValueOrDefault(other.Id);

    /// <summary>Nothing that the other says or asks reaches the player.</summary>
    public static bool Blocks(Player player, Role other) => Of(player, other) == Blocked;

    public static int Intimacy(Player player, Role other) => player.Keep<Friends>().Intimacy.GetValueOrDefault(other.Id);

    /// <summary>Both grow closer, friends or not. Either may be away.</summary>
    public void AddIntimacy(Player one, Player other, int points)
    {
        Add(one, other);
        Add(other, one);

        void Add(Player to, Player from)
        {
            var all = to.Keep<Friends>().Intimacy;
            all[from.Role.Id] = (int)Math.Clamp((long)all.GetValueOrDefault(from.Role.Id) + points, 0, int.MaxValue);
            if (Of(to, from.Role) != 0) to.Tell(Entry(to, from.Role));
        }
    }

    /// <summary>Two become friends, whatever they were before.</summary>
    public void Befriend(Player one, Player other)
    {
        Set(one, other.Role, Friend);
        Set(other, one.Role, Friend);
        foreach (var player in (Player[])[one, other])
        {
            var friends = player.Keep<Friends>().Titles.Values.Count(title => title == Friend);
            player.Did(Deed.Reached, Functions.Friends, friends);
        }
    }

    /// <param name="title">0 ends the relation.</param>
    public void Change(Player player, Player other, int title)
    {
        var wasFriend = Of(player, other.Role) == Friend;
        Set(player, other.Role, title);
        if (wasFriend && Of(other, player.Role) == Friend) Set(other, player.Role, 0);
    }

    /// <summary>A client asks at its login alone, and a veteran made since then has new friends.</summary>
    protected internal override void Greet(Player player) => Refresh(player, new());

    protected internal override void Arrived(Player player) => Announce(player);

    protected internal override void Left(Player player) => Announce(player);

    protected internal override void Levelled(Player player) => Announce(player);

    [Answer]
    private void Refresh(Player player, cReqFriendFresh ask)
    {
        foreach (var id in player.Keep<Friends>().Titles.Keys)
        {
            if (World.Characters.Find(id) is { } other) player.Tell(Entry(player, other));
        }
        player.Tell(new cResFriendFresh());
    }

    private void Set(Player player, Role other, int title)
    {
        if (title == 0) player.Keep<Friends>().Titles.Remove(other.Id);
        else player.Keep<Friends>().Titles[other.Id] = title;
        player.Tell(Entry(player, other));
    }

    /// <summary>Whoever knows him sees that he has come, gone, or risen a level.</summary>
    private void Announce(Player player)
    {
        foreach (var other in World.Players)
        {
            if (other.Client is not null && other != player && Of(other, player.Role) != 0) other.Tell(Entry(other, player.Role));
        }
    }

    private cResFriendChange Entry(Player player, Role role)
    {
        var other = World.Reach(role.Id)!;
        return new()
        {
            ullRoleID = role.Id, name = role.Name, title = Of(player, role) is > 0 and var title ? title : Over,
            online_state = World.Players.Contains(other) ? 1 : 0, job = role.Job, level = other.Level, gender = role.Gender,
            comat_effectiveness = other.Power, countryId = role.Nation, intimacy = Intimacy(player, role), loveValue = -1,
            mapName = other.Place?.Row._mapname ?? "", guildName = World.Get<Charts>().GuildName(role),
            headIconID = HeadIcons.Worn(role), frameID = Looks.Of(other).GetValueOrDefault(Looks.Frame),
            clothID = Looks.Cloth(role), weaponID = Looks.Weapon(role),
        };
    }
}

/// <summary>Whom a character knows, by role id.</summary>
public sealed class Friends
{
    /// <summary>As what.</summary>
    public SortedDictionary<long, int> Titles { get; set; } = [];

    public Dictionary<long, int> Intimacy { get; set; } = [];

    /// <summary>Who asks to be a friend, oldest first.</summary>
    public List<long> Requests { get; set; } = [];
}
