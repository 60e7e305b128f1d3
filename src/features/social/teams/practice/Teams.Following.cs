namespace Lantern.Practice;

// Walking behind the leader, and to where the team wants to go.
public sealed partial class Teams
{
    /// <summary>The leader calls everybody to follow him; a member sets out behind the leader.</summary>
    [Answer]
    private void Follow(Player player, C_S_Group_Leader_Follow ask)
    {
        if (Find(player) is not { } team) return;
        if (team.Leader == player)
        {
            foreach (var other in Here(team).Where(other => other != player)) other.Tell(new S_C_Group_Leader_Follow());
            CompanyFollows(team);
        }
        else SetFollowing(team, player, true);
    }

    [Answer]
    private void StopFollowing(Player player, C_S_Group_Cancel_Follow ask)
    {
        if (Find(player) is not { } team) return;
        foreach (var other in team.Leader == player ? Here(team).Where(other => other != player).ToArray() : [player])
        {
            SetFollowing(team, other, false);
        }
    }

    /// <summary>A follower has lost sight of his leader.</summary>
    [Answer]
    private void WhereIsTheLeader(Player player, C_S_Group_FindRoadAndGoTo ask)
    {
        if (Find(player) is not { } team || team.Members.Find(member => member.Player == player) is not { Follows: true }) return;
        if (team.Leader.Place is not { IsPrivate: false } place || player.Place?.IsPrivate != false || !HasRoad(player, place))
        {
            SetFollowing(team, player, false);
            // Whoever has come along into a dungeon fights there for himself.
            if (player.Place != team.Leader.Place) player.Refuse("TEAM_LEADER_INSIDE", team.Leader.Name);
            return;
        }
        // A follower asks every second, and each answer would put the question anew whether he leaves.
        if (player.Place != place && player.Place.Row._autoRoadNeedLeave == 1)
        {
            SetFollowing(team, player, false);
            player.Refuse("TEAM_LEAVE_FIRST", team.Leader.Name);
            return;
        }
        player.Tell(new cNotifyFindRoadGotoNotify { map = place.Id, x = team.Leader.X, y = team.Leader.Y, target = "", walk = 1 });
    }

    /// <summary>Without one he would be stopped each second in whatever he does, to hear that he cannot go there.</summary>
    private bool HasRoad(Player player, Place place)
    {
        if (player.Place!.Id == place.Id) return player.Place == place;
        if (player.Level < place.Row._need_level) return false;
        // Members fly to the land of guilds, and the ferryman rows to the hot spring.
        if (place.Id == Maps.GuildLand) return World.Get<Guilds>().Of(player) is not null;
        return place.Id == Maps.HotSpring || Journeys.IsWithinReach(player, place.Id);
    }

    /// <summary>The grounds where a team hunts: its leader walks there.</summary>
    [Answer("group", 100)]
    private void GoToTarget(Player player)
    {
        if (LedBy(player) is not { } team) return;
        if (JsonDB.Get_Group_configDB(team.Target)?._npc.Split('_') is not [_, _, var map, var x, var y, ..]) return;
        player.Tell(new cNotifyFindRoadGotoNotify { map = map, x = Parse.Number(x), y = Parse.Number(y), target = "", walk = 1 });
    }

    public bool IsFollowing(Player player) => Find(player)?.Members.Exists(member => member.Player == player && member.Follows) == true;

    private void SetFollowing(Team team, Player player, bool follows)
    {
        if (team.Members.Find(member => member.Player == player) is not { } member) return;
        member.Follows = follows;
        player.Tell(new S_C_Group_Update_Follow_OBJ_ID { id = follows ? team.Leader.Id : 0 });
        EverySecond();
    }
}
