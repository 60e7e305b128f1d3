namespace Lantern;

/// <summary>The player's session and his own character.</summary>
public static class My
{
    /// <summary>There is none before the first connection; a panel of the world always has one.</summary>
    public static bool HasSession => Global.mInterClient;

    public static InterClient Session => Global.mInterClient.OrNull() ?? throw new InvalidOperationException("There is no session yet.");

    /// <summary>Without a session it is nobody: no name, no level, no things.</summary>
    public static InterCharacter Character => HasSession ? Session.mMainCharacter : new InterCharacter();
}
