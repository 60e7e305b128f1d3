namespace Lantern;

internal static class TeamEvents
{
    /// <summary>Hears whatever changes the members of the own team, its end included.</summary>
    public static void ListenToTeam(this Component owner, Action changed)
    {
        foreach (var change in new[] { InterProtocol.S_C_Get_Group_Member_List, InterProtocol.S_C_Add_Group_Member,
            InterProtocol.S_C_Update_Group_Member, InterProtocol.S_C_Del_Group_Member, InterProtocol.S_C_Leave_Group })
        {
            owner.Listen(change, changed);
        }
    }
}
