global using GamePCSDK;
using Lantern;

namespace GamePCSDK;

public enum PCSdkTypeEnum
{
    Defult,
    PcTarnSDk,
    PcSornSDk,
    PcPellSDk,
}

/// <summary>Milestones that a portal hears of.</summary>
public enum PCSdkLogDotEnum
{
    Defult = 0,
    PcSornChat = 11,
    PcSornRoleInfo = 12,
    PcSornCreateRole = 13,
    PcSornLoginGame = 14,
    PcSornLogotGame = 15,
}

/// <summary>Game portals on desktops. This edition belongs to none; one that does sets the type and its launch parameters.</summary>
public static partial class InterfacePCsdk
{
    public static bool sdkInitSucceed;
    public static bool sdkReleaseing;
    public static PCSdkTypeEnum PCSdkType;
    public static Action<bool>? OpenLoginCallback;

    public static void InitSDK() => PCSdkType = PCSdkTypeEnum.Defult;

    public static int ReleaseSDK() => 1;

    /// <summary>Only one portal has a login of its own; elsewhere everybody is logged in already.</summary>
    public static void OpenLogin(Action<bool>? callback)
    {
        OpenLoginCallback = callback;
        if (PCSdkType == PCSdkTypeEnum.PcPellSDk)
        {
            InterfacePellsdk.OpenLogin(success => OpenLoginCallback?.Invoke(success));
            return;
        }
        CloseLogin();
        OpenLoginCallback?.Invoke(true);
    }

    public static void CloseLogin()
    {
    }

    public static void LoginFunctionsCallback(string suc)
    {
    }

    public static void SendWebFunctionsCallback(string funs)
    {
    }

    public static string GetSDKServerID() => "";

    public static string GetSDKUserID() => "";

    /// <summary>The portal takes the money; our own services hear of the order.</summary>
    public static void PcSdkCallPay(
        string chUserID, string chSkey, string chAmount, string chRid, string chPid, string strExtscp, string ProductName, string ProductDesc) =>
        GameHttpReportedManager.instance.ReportedRolePayLog(strExtscp, chPid, ProductName, ProductDesc);

    public static void PcSendSDKLogDot(PCSdkLogDotEnum dotType, Dictionary<string, string>? paramsDic)
    {
        if (PCSdkType == PCSdkTypeEnum.PcSornSDk) GamePCSornSDkHttpReportedManager.instance.SendSornLogDot(dotType, paramsDic ?? []);
    }

    /// <summary>What the program was started with.</summary>
    public static Dictionary<string, string> Parameters { get; set; } = [];

    public static string GetTarnGameParamByKey(string chKey) => Parameters.GetValueOrDefault(chKey, "");

    /// <summary>Launch parameters come from outside, and some are percent-encoded already.</summary>
    internal static string Escape(string text)
    {
        for (var i = 0; i < text.Length; i++)
        {
            if (char.IsAsciiLetterOrDigit(text[i]) || text[i] is '-' or '_' or '.' or '~') continue;
            if (text[i] != '%' || i + 2 >= text.Length || !char.IsAsciiHexDigit(text[i + 1]) || !char.IsAsciiHexDigit(text[i + 2])) return Uri.EscapeDataString(text);
        }
        return text;
    }
}
