namespace GamePCSDK;

/// <summary>A portal that wants to hear what its players do.</summary>
public static class InterfaceSornsdk
{
    public static string appid = "skabw";

    /// <summary>Ends in a question mark: the report follows directly.</summary>
    public static string reportUrl = "";
    public static Dictionary<string, string> argumentsDic = [];

    public static string GetGameParamByKey(string chKey) => argumentsDic.GetValueOrDefault(chKey, "");
}

/// <summary>A portal that says which server to play on. All of it is reached through <see cref="InterfacePCsdk"/>.</summary>
public static class InterfaceTarnsdk;
