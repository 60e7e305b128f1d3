/*
 * Saves the list of cached files when the program is paused or ends, and at the end also reports
 * the logout and the role data. WantsToQuit is only asked after RunOnStart has subscribed it.
 */
namespace Lantern;

public sealed partial class AssetsManager
{
    public void RunOnStart() => Application.WantsToQuit += WantsToQuit;

    public void OnApplicationPause(bool pause)
    {
        // Coming back from a pause saves nothing.
        if (pause) Save_Local_Assets_Unpack();
    }

    public void OnApplicationQuit()
    {
        LoggerHelper.Debug("OnApplicationQuit---------------->>>>>");
        // When nowExite is set, both the save and the reports are skipped.
        if (nowExite) return;
        LoggerHelper.Debug("OnApplicationQuit----------------call sdkRelease>>>>>");
        Save_Local_Assets_Unpack();
        GameSdkManager.instance.ReportLogoutRole();
        GameHttpReportedManager.instance.ReportedRoleDataUpdateLog(3);
    }

    /// <summary>The program may end whenever the player wishes; a script can keep it.</summary>
    public bool WantsToQuit()
    {
        Log.Plain("OnApplicationQuit WantsToQuit ------------>nowExite=" + nowExite);
        return true;
    }
}
