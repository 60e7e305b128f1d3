namespace Lantern;

/// <summary>Rows of <c>activity_name_config</c> that code names.</summary>
public static class ActivityID
{
    public const int ACTIVITY_SAUAN = 14;
    public const int ACTIVITY_WEDDING = 18;
}
