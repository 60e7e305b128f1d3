namespace Lantern;

/// <summary>The fields that reports have in common.</summary>
internal static class ReportText
{
    public static string Device => DeviceTool.GetDeviceID();

    public static string System => Application.Machine.OperatingSystem;

    public static string Model => Application.Machine.Model;

    public static string User => GameSdkManager.instance.GetUserDevID();

    public static int Server => GameSdkManager.GetPlatServerID();

    /// <summary>What every report of the start begins with.</summary>
    /// <param name="assets">Their version; without one the current.</param>
    public static object[] Start(int code, string? assets = null) =>
    [
        code, GameSdkManager.instance.GetChannel(), Device, DeviceTool.GetVersion(), assets ?? config.assetsVersion,
        NetworkHelper.GetNetworkState(), TimerManager.GetCurrentTime(),
    ];

    public static string Encoded(string text) => text.Length == 0 ? "" : Base64.EncodeBase64(text, true, true)!;
}
