/*
 * Applies what the current map dictates to the player's character, taking id, team and name from
 * the session's ghost. The blocks run from general to strict, so a later one overwrites the names
 * and titles set by an earlier one.
 */
namespace Lantern;

/// <summary>On some maps nobody may know who is who.</summary>
public static partial class DisplayMap
{
    private const int Friend = 0x55EE67;
    private const int FirstState = 0;

    private static readonly string[] Masked = ["lxmk1", "lxmk2", "lxmk3", "lxmk4", "lxmk5", "lxmk6"];

    private static void ApplyMapRules(Player3DMain player, InterGhost ghost)
    {
        player.mID = ghost.mID;
        if (ghost.mStatus.TryGetValue(FirstState, out var status))
        {
            // Sent only when the ghost holds an entry for this state; without one, listeners hear
            // nothing.
            MsgDispatch.SendMsg(InterProtocol.cNotifyStatusChange, new StatusChange(ghost.mID, status));
        }
        var map = Map?.mMap_ID ?? "";
        var masked = Masked.Contains(map);
        // Set on every call, so the team falls back to 0 on any other map.
        mGuildWarMainCTeam = map == Maps.GuildWar ? ghost.mTeamID : 0;
        if (map == Maps.GuildWar)
        {
            player.ShowRoleTitle = false;
            (player.SpecialName, player.SpecialNameColor) = (ghost.mName, Friend);
        }
        if (masked || map == Maps.FlagWar || map.Contains(Maps.PeakFight))
        {
            player.ShowRoleTitle = player.ShowGuildName = player.ShowRealmTitle = player.ShowCoupleName = false;
        }
        if (masked)
        {
            player.ShowCountryIcon = false;
            (player.SpecialName, player.SpecialNameColor) = (Global.GetTip("Masked_men"), Friend);
        }
        Setting3DStatic.EnterMap(masked);
    }
}
