namespace Lantern;

public static partial class HDTSData
{
    public static int HDTSSeed = -1;

    /// <summary>The player hears invitations to fights.</summary>
    public static bool RecPKHDTS = true;
}
