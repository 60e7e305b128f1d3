namespace Lantern;

/// <summary>The camps of the shared server's wars.</summary>
public static class UtilPlayer3DData
{
    public const int CROSS_SERVER_TEAMID_MO = 100000001;
    public const int CROSS_SERVER_TEAMID_YAO = 100000002;
    public const int CROSS_SERVER_TEAMID_SHENG = 100000003;
    public const int CROSS_SERVER_TEAMID_SHEN = 100000004;
}
