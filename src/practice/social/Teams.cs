namespace Lantern.Practice;

/// <summary>Players who travel together: what one slays counts for all who are near.</summary>
public sealed class Teams : Service
{
    private readonly Dictionary<Player, Team> teams = [];
    private int lastId;

    public IReadOnlyList<Player> Of(Player player) => teams.TryGetValue(player, out var team) ? team.Members : [player];

    public bool Has(Player player) => teams.ContainsKey(player);

    public bool Together(Player one, Player other) => one == other || (teams.TryGetValue(one, out var team) && team.Members.Contains(other));

    /// <summary>The team of a player, himself included, as far as it is on his map.</summary>
    public IEnumerable<Player> Around(Player player) => Of(player).Where(friend => friend.Place == player.Place).ToArray();

    protected internal override void Left(Player player) => Quit(player);

    protected internal override IEnumerable<BinaryMessage> Present(Player player) => teams.ContainsKey(player) ? [Badge(player)] : [];

    [Answer]
    private void Members(Player player, C_S_Get_Group_Member_List ask) => Tell(player);

    [Answer]
    private void Found(Player player, C_S_Create_Group ask)
    {
        if (teams.ContainsKey(player)) return;
        teams[player] = new Team { Id = ++lastId, Members = { player } };
        player.Tell(new S_C_Create_Group());
        player.Place?.Tell(Badge(player));
        Tell(player);
    }

    [Answer]
    private void Invite(Player player, C_S_Invite_Group ask)
    {
        if (World.Players.Find(other => other.Role.Id == ask.rollid) is not { } other || teams.ContainsKey(other)) return;
        if (Shields.Blocks(other, Shields.Teams)) return;
        if (!teams.ContainsKey(player)) Found(player, new C_S_Create_Group());
        player.Tell(new S_C_Invite_Group { value = ask.rollid });
        other.Tell(new S_C_Be_Invite_Group { rollid = player.Role.Id, groupId = teams[player].Id });
        World.Each(service => service.Invited(player, other));
    }

    [Answer]
    private void Accept(Player player, C_S_Agree_Invite_Group ask)
    {
        if (teams.Values.FirstOrDefault(team => team.Id == ask.group_id) is { } team) Join(player, team.Members[0]);
    }

    [Answer]
    private void Leave(Player player, C_S_Leave_Group ask) => Quit(player);

    public void Join(Player player, Player friend)
    {
        if (teams.ContainsKey(player) || !teams.TryGetValue(friend, out var team)) return;
        foreach (var member in team.Members) member.Tell(new S_C_Add_Group_Member { member = Entry(player) });
        team.Members.Add(player);
        teams[player] = team;
        player.Place?.Tell(Badge(player));
        player.Tell(new S_C_Agree_Invite_Group { value = team.Id });
        Tell(player);
    }

    private void Quit(Player player)
    {
        if (!teams.Remove(player, out var team)) return;
        team.Members.Remove(player);
        player.Tell(new S_C_Leave_Group());
        player.Place?.Tell(Badge(player));
        foreach (var member in team.Members) member.Tell(new S_C_Del_Group_Member { rollid = player.Role.Id });
    }

    private void Tell(Player player) => player.Tell(new S_C_Get_Group_Member_List
    {
        teamId = teams.TryGetValue(player, out var team) ? team.Id : 0,
        members = team is null ? [] : [.. team.Members.Select(Entry)],
    });

    /// <summary>Shows everybody to which team a player belongs.</summary>
    private cNotifyGroupInfo Badge(Player player) => teams.TryGetValue(player, out var team)
        ? new() { id = player.Id, group_id = team.Id, group_name = team.Members[0].Name, group_leader = team.Members[0].Role.Id }
        : new() { id = player.Id };

    private static InterGroupMember Entry(Player player) => new()
    {
        rollid = player.Role.Id, name = player.Name, job = player.Role.Job, level = player.Level, curHp = player.Life, maxHp = player.MostLife,
        compat = player.Power, clothId = Looks.Cloth(player.Role), weaponId = Looks.Weapon(player.Role), sex = player.Role.Gender,
        country = player.Role.Nation, site = player.Place?.Id ?? "",
    };

    private sealed class Team
    {
        public int Id { get; init; }

        public List<Player> Members { get; } = [];
    }
}
