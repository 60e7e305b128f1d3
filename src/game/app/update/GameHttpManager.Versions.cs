/*
 * Decides whether the program or its assets are out of date, and tells the player when the program
 * is. HttpInitSucceed asks CheckApkVersionUpdate first and goes no further when it returns true;
 * otherwise CheckAssetsVersionUpdate chooses between fetching a new list and using the one on the
 * disk. That second check also sets phpAssetsVersion, which goes into the list's address and which
 * UpdateFinish stores as config.assetsVersion once a list was fetched. The login checks compare
 * against a version handed to them and show their own notice when they return true.
 */
namespace Lantern;

/// <summary>Step three: is the program itself new enough, are its assets?</summary>
public sealed partial class GameHttpManager
{
    /// <summary>The asset version that this start works towards.</summary>
    public string phpAssetsVersion = "";

    private bool HasSwitches => answer.switch_listJson is not null;

    /// <summary>For the program: part by part, so that 1.2.10 comes before 1.3.0; a part that is missing or no number is 0.</summary>
    public static bool CheckVersion(string currentVersion, string serverVersion)
    {
        var current = currentVersion.Split('.');
        var newest = serverVersion.Split('.');
        // Runs to the longer of the two: "1.2" against "1.2.1" compares 0 with 1 in the last round
        // and is older, while "1.2" and "1.2.0" are equal.
        for (var i = 0; i < Math.Max(current.Length, newest.Length); i++)
        {
            var difference = Part(current, i).CompareTo(Part(newest, i));
            // The first part that differs decides: 2.0 against 1.9 ends at 2 and 1 with false, and
            // the 0 and 9 are not looked at.
            if (difference != 0) return difference < 0;
        }
        return false;

        // A number too large for an int fails to parse and counts as 0 too.
        static int Part(string[] parts, int i) => i < parts.Length && int.TryParse(parts[i], out var number) ? number : 0;
    }

    /// <summary>For the assets: any other text is another version, also an older one.</summary>
    public static bool CheckAssetsVersion(string currentVersion, string serverVersion) => currentVersion != serverVersion;

    public bool CheckApkVersionUpdate()
    {
        if (!answer.Switch("update_package") || packageInfo is not { } newest) return false;
        if (!CheckVersion(DeviceTool.GetVersion(), newest.version)) return false;
        ShowPackageNotice(newest.msg, newest.version);
        return true;
    }

    public bool CheckAssetsVersionUpdate()
    {
        if (!HasSwitches)
        {
            LoggerHelper.Warning("The start-up answer has no switches: no update.");
            return false;
        }
        StartNotice.Progress(StartNotice.Text("Check_Local_Res_Ing"));
        // Without asset information the client's own version stands in, so the comparison below
        // finds no difference.
        phpAssetsVersion = assets_infoJson is { } assets ? QXJsonUtil.GetString(assets, "version") : config.assetsVersion;
        // The first reason that applies is logged; null means that an update is due.
        var why = !answer.Switch("update_assets") ? "updates are off"
            : !CheckAssetsVersion(config.assetsVersion, phpAssetsVersion) ? "the version is the newest"
            : config.assetsURL.Length == 0 ? "no address to load from"
            : null;
        if (why is not null) LoggerHelper.Info("No asset update: " + why);
        return why is null;
    }

    // The login check reports versions too.

    public bool CheckApkVersionUpdateByVerifyLogin(string? serverVersion)
    {
        // "0" is not newer than 1.0 or even 0.0, so a missing version brings no notice.
        if (string.IsNullOrEmpty(serverVersion)) serverVersion = "0";
        if (!answer.Switch("update_package") || !CheckVersion(DeviceTool.GetVersion(), serverVersion)) return false;
        ShowPackageNotice(StartNotice.Text("Download_Game"), serverVersion);
        return true;
    }

    public bool CheckResVersionUpdateByVerifyLogin(string? serverVersion)
    {
        // Nothing is fetched here: the notice has one button, and it ends the program.
        if (!answer.Switch("update_assets") || string.IsNullOrEmpty(serverVersion) || serverVersion == config.assetsVersion) return false;
        StartNotice.Show("Version_Update", "Download_Res", "Sure", Application.Quit);
        return true;
    }

    private void ShowPackageNotice(string text, string version)
    {
        var outside = answer.Switch("update_package_external");
        // Nothing comes after it, so it stays while the browser does the work.
        StartNotice.Post(new TipParam { isSystemTip = true, isAutoClose = !outside }, StartNotice.Text("Version_Update"), text,
            StartNotice.Text(outside ? "Download" : "DownloadPanel_Title"),
            outside ? () => Application.Machine.OpenAddress(packageInfo?.url ?? "") : () => DownloadPackage(version));
    }

    private void DownloadPackage(string version)
    {
        if (!NetworkHelper.isNetworkReachable())
        {
            // Retry comes back through this method, so the network is checked again each time.
            StartNotice.Show("Version_Update", "Network_Error", "Retry", () => DownloadPackage(version));
            return;
        }
        // The dots go because the version becomes part of a file name: 1.3.0 is saved as
        // obrix-130.apk. With an empty url the panel shows an error text and does not begin.
        void Open() => UIManager.GetInstance().Open("downloadpackagepanel", new Dictionary<string, string>
        {
            ["version"] = version.Replace(".", ""),
            ["url"] = packageInfo?.url ?? "",
            ["md5"] = packageInfo?.md5 ?? "",
        });
        // Only on another kind of connection is the player asked first; Cancel there leads back to
        // the package notice, not into the game.
        if (NetworkHelper.isLocalAreaNetwork())
        {
            Open();
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Width = 640,
            Height = 360,
            mustAnswer = true,
            Title = Global.GetTip("Title_Tip"),
            Text = StartNotice.Text("NotWifi_Tips"),
            LButtonFont = StartNotice.Text("Cancel"),
            LCallBack = () => ShowPackageNotice(StartNotice.Text("Download_Game"), version),
            RButtonFont = StartNotice.Text("Sure"),
            RCallBack = Open,
        });
    }
}
