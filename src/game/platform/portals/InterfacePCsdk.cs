global using GamePCSDK;
using System.Text.RegularExpressions;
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
        string chUserID, string chSkey, string chAmount, string chRid, string chPid, string strExtscp,
        string ProductName, string ProductDesc) =>
        GameHttpReportedManager.instance.ReportedRolePayLog(strExtscp, chPid, ProductName, ProductDesc);

    public static void PcSendSDKLogDot(PCSdkLogDotEnum dotType, Dictionary<string, string>? paramsDic)
    {
        if (PCSdkType == PCSdkTypeEnum.PcSornSDk) GamePCSornSDkHttpReportedManager.instance.SendSornLogDot(dotType, paramsDic ?? []);
    }

    /// <summary>What the program was started with.</summary>
    public static Dictionary<string, string> Parameters { get; set; } = [];

    public static string GetTarnGameParamByKey(string chKey) => Parameters.GetValueOrDefault(chKey, "");

    /// <summary>The part of an address behind the question mark.</summary>
    internal static string Query(IEnumerable<(string Name, string Value)> values) =>
        string.Join('&', values.Select(one => $"{Escape(one.Name)}={Escape(one.Value)}"));

    /// <summary>Launch parameters come from outside, and some are percent-encoded already.</summary>
    private static string Escape(string text) => Encoded().IsMatch(text) ? text : Uri.EscapeDataString(text);

    [GeneratedRegex(@"^([A-Za-z0-9_.~-]|%[0-9A-Fa-f]{2})*\z")]
    private static partial Regex Encoded();
}
