namespace Lantern;

/// <summary>Leads from the start button to the character in the world.</summary>
public partial class LoginController
{
    /// <summary>Whom to enter without asking after the change to another server; empty for nobody.</summary>
    public static string crossPlayName = "";

    /// <summary>The server to change to; 0 for none.</summary>
    public static int crossPlayiMasterCrossServerID;

    /// <summary>Role ids of the account's characters, in the order of their list.</summary>
    public static List<long> ullRoleIDList => Global.mInterClient is { Destroyed: false } session
        ? session.mCharList.ConvertAll(character => character.roleId)
        : [];
}
