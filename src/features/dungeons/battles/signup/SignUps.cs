namespace Lantern;

/// <summary>What all ways to sign up have in common.</summary>
public static class SignUps
{
    /// <summary>Teams are drawn, so whoever is in one is asked to leave it, and signs up by himself then.</summary>
    public static void Try(Action signUp)
    {
        if (InterGroupMember.hasTeam()) Confirm.Ask(Global.GetTip("TIP_MATCHING_QUIT_TEAM"), QuitTeam);
        else signUp();
    }

    /// <summary>Nobody but its leader may dissolve a team; a member goes his own way.</summary>
    private static void QuitTeam()
    {
        if (InterGroupMember.mIsCommder()) My.Session.GroupDisband();
        else My.Session.LeaveGroup();
    }
}
