namespace Lantern;

public sealed partial class AssetsManager
{
    public void OnApplicationPause(bool pause)
    {
        if (pause) Save_Local_Assets_Unpack();
    }

    public void OnApplicationQuit()
    {
        LoggerHelper.Debug("OnApplicationQuit---------------->>>>>");
        if (nowExite) return;
        LoggerHelper.Debug("OnApplicationQuit----------------call sdkRelease>>>>>");
        Save_Local_Assets_Unpack();
        if (GameSdkManager.GetRoleID() < 1) return;
        GameSdkManager.instance.ReportLogoutRole();
        GameHttpReportedManager.instance.ReportedRoleDataUpdateLog(3);
    }

    /// <summary>The program may end whenever the player wishes.</summary>
    public bool WantsToQuit()
    {
        LoggerHelper.Debug("OnApplicationQuit WantsToQuit ------------>nowExite=" + nowExite);
        return true;
    }
}
