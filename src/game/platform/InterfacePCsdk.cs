namespace Lantern;

public enum PCSdkTypeEnum
{
    Defult,
    PcTarnSDk,
    PcSornSDk,
    PcPellSDk,
}

/// <summary>Game portals on desktops. This edition belongs to none; a script may bring one.</summary>
public static partial class InterfacePCsdk
{
    public static bool sdkInitSucceed;
    public static bool sdkReleaseing;
    public static PCSdkTypeEnum PCSdkType;

    public static void InitSDK() => PCSdkType = PCSdkTypeEnum.Defult;

    public static string GetSDKUserID() => "";

    public static string GetSDKServerID() => "";

    public static void PcSendSDKLogDot(int dotType, Dictionary<string, string>? parameters) { }
}
