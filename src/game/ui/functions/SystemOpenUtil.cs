namespace Lantern;

/// <summary>Which functions are open for the player, and what they open.</summary>
public static partial class SystemOpenUtil
{
    /// <summary>Opens again after the next change of maps; 0 for none.</summary>
    public static int enterOpenUIID;

    public static bool CheckUIDOpen(string uid) => true;

    public static void OpenPanel(int uid, object? param = null, bool skipzhiyin = false, Action? closeCallack = null, int model_z = 0) { }

    /// <summary>Takes part in an activity, or walks to the one who starts it.</summary>
    public static void EnterActivity(int uid, object? param = null) { }
}
