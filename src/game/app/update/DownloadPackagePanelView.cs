using System.Collections;
using System.Globalization;
using System.Security.Cryptography;

namespace Lantern;

/// <summary>
/// Fetches a new version of the program itself, with a pause whenever the player likes. What has arrived stays on the disk and
/// is continued, also after a restart.
/// </summary>
public sealed partial class DownloadPackagePanelView : CustomBehavior
{
    private const string DefaultVersion = "101";
    private const float InstallDelay = 3;

    public string packagePath = "";
    public string savePath = "";

    /// <summary>One request fetches no more than this; the next one goes on from there.</summary>
    public double loadedBytes = 1_000_000_000;
    public bool isDownloading;
    public bool isDownloadDone;
    public Routine? downloadCor;
    public WebRequest? webRequest;

    /// <summary>None when the server did not say it.</summary>
    private string? sum;

    /// <summary>"url", "version" and, where it is known, "md5".</summary>
    public override void Init(object? param)
    {
        if (param is not Dictionary<string, string> wanted) return;
        packagePath = wanted.GetValueOrDefault("url", packagePath);
        sum = wanted.GetValueOrDefault("md5");
        // The version comes from outside and must not lead elsewhere.
        var version = Path.GetFileName(wanted.GetValueOrDefault("version", DefaultVersion));
        savePath = $"{Application.Machine.PersistentFolder}/obrix-{version}.apk";
        LoggerHelper.Error("packagePath====" + packagePath);
        if (packagePath.Length > 0) BeginClick(begin_go);
        else Show(0, StartNotice.Text("Config_Error"));
        title_lbl.Text = StartNotice.Text("DownloadPanel_Title");
    }

    public void BeginClick(Node go)
    {
        downloadCor?.Stop();
        if (isDownloading)
        {
            isDownloading = false;
            begin_lbl.Text = StartNotice.Text("Download_Continue");
            Release();
        }
        else if (isDownloadDone) DeviceTool.InstallApk(savePath);
        else
        {
            begin_lbl.Text = StartNotice.Text("Download_Pause");
            downloadCor = StartRoutine(LoadPackage());
        }
    }

    public IEnumerator LoadPackage()
    {
        yield return null;
        isDownloading = false;
        if (packagePath.Length == 0) yield break;
        // The one before may still be writing its last block.
        while (webRequest is { Done: false }) yield return null;
        var question = new WebRequest(packagePath, "HEAD").Send();
        while (!question.Done) yield return null;
        if (question.Error is not null || !long.TryParse(question.AnswerHeaders.GetValueOrDefault("Content-Length"), out var totalLength))
        {
            LoggerHelper.Error("获取不到资源文件");
            Fail();
            yield break;
        }
        isDownloading = true;
        LoggerHelper.Info("获取大小" + totalLength);
        while (FileHelper.GetFileLength(savePath) is var here && here != totalLength)
        {
            // Longer than the package: it was never this package.
            webRequest = new WebRequest(packagePath) { SaveTo = savePath, Offset = here > totalLength ? 0 : here }.Send();
            while (!webRequest.Done)
            {
                ShowShare((double)(webRequest.Received + webRequest.Offset) / totalLength);
                if (IsLongEnough(here)) webRequest.Abort();
                yield return null;
            }
            if (IsLongEnough(here) || (webRequest.Error is null && FileHelper.GetFileLength(savePath) == totalLength)) continue;
            LoggerHelper.Error("下载失败" + webRequest.Error);
            Fail();
            yield break;
        }
        if (!IsSound())
        {
            LoggerHelper.Error("下载失败" + savePath);
            File.Delete(savePath);
            Fail();
            yield break;
        }
        LoggerHelper.Info("下载成功" + savePath);
        Show(1, StartNotice.Text("DownloadPanel_Progress") + "100%");
        begin_lbl.Text = StartNotice.Text("Download_Install");
        isDownloading = false;
        isDownloadDone = true;
        yield return Wait.Seconds(InstallDelay);
        DeviceTool.InstallApk(savePath);
    }

    public void LoadPackageComplete(object? retValue) { }

    public void AddListeners() { }

    public void RemoveListeners() { }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => progress_spr.FillAmount = 0;

    protected override void OnDestroy()
    {
        downloadCor?.Stop();
        Release();
    }

    /// <summary>The transfer ends by itself; it is only not waited for.</summary>
    private void Release() => webRequest?.Abort();

    private void ShowShare(double share)
    {
        var percent = (share * 100 + 0.01).ToString("0.0", CultureInfo.InvariantCulture);
        Show((float)share, StartNotice.Text("DownloadPanel_Progress") + percent + "%");
    }

    private void Show(float share, string text)
    {
        progress_spr.FillAmount = share;
        progress_lbl.Text = text;
    }

    /// <summary>A server that begins anew instead of going on has to send everything at once.</summary>
    private bool IsLongEnough(long here) => webRequest!.Received >= loadedBytes && webRequest.Offset == here;

    private bool IsSound()
    {
        if (string.IsNullOrEmpty(sum)) return true;
        using var file = File.OpenRead(savePath);
        return Convert.ToHexStringLower(MD5.HashData(file)) == sum.ToLowerInvariant();
    }

    private void Fail()
    {
        isDownloading = false;
        begin_lbl.Text = StartNotice.Text("Download_Continue");
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            isSystemTip = true,
            Title = StartNotice.Text("Version_Update"),
            Text = StartNotice.Text("Download_Packge_Failed"),
            LButtonFont = StartNotice.Text("Download_Failed_Left"),
            LCallBack = () => BeginClick(begin_go),
            RButtonFont = StartNotice.Text("Download_Failed_Right"),
            RCallBack = DeviceTool.Quit,
        });
    }
}
