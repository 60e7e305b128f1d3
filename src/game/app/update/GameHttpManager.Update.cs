using System.Collections;

namespace Lantern;

/// <summary>Step four: which files are out of date, and the new ones, one after another.</summary>
public sealed partial class GameHttpManager
{
    /// <summary>The server's list as it came; empty while this start has fetched none.</summary>
    public string assetsUnpack = "";

    /// <summary>Still to load.</summary>
    public List<UnpackAssetsData> needDown = [];
    public int maxAssetsCount;
    public int curerntUpdateAssetsCount;
    public long TotalUpdateSize;
    public long CurrentUpdateSize;
    public int update_retry_times;
    public int update_retry_times_max = 4;

    private bool passed;
    private double lastSaved;

    /// <summary>How much of the update has arrived, from 0 to 1; none while nothing is fetched.</summary>
    public float? UpdateShare { get; private set; }

    /// <summary>Once a start: a later good answer only brings new lists.</summary>
    public void HttpInitSucceed()
    {
        if (passed) return;
        passed = true;
        GameHttpReportedManager.instance.ReportedUpdateAssPHPLogBeging();
        if (CheckApkVersionUpdate()) return;
        if (CheckAssetsVersionUpdate())
        {
            Get_Http_AssetsUpdateFile();
            return;
        }
        Assets.ClearServerUnpackAssetsDic();
        var known = ReadNow(Assets.SaveAssetsLocalServerLocalUrl(), "本地缓存的服务器版本信息获取失败--->>");
        if (known.Length == 0) LoggerHelper.Warning("本地缓存的服务器资源版本信息是空的！" + Assets.SaveAssetsLocalServerLocalUrl());
        else Assets.AddServerUnpackAssetsDic(ParseAssetList(known));
        // The first start of a fresh client: its version is the newest, but nothing says yet where everything else is.
        var knowsNothing = Assets.ServerUnpackAssetsDataDic.Count == 0;
        if (knowsNothing && answer.Switch("update_assets") && config.assetsURL.Length > 0) Get_Http_AssetsUpdateFile();
        else CheckAssetsUpdate();
    }

    public void Get_Http_AssetsUpdateFile() =>
        Read(Assets.GetAssetsUpdateUrl(phpAssetsVersion), Http_AssetsUpdateFile_Callback);

    public void CheckAssetsUpdate() => StartRoutine(FindWhatIsDue());

    /// <summary>The next file, or the given one once more. The two addresses take turns while it fails.</summary>
    public void NetLoadAsset(UnpackAssetsData? entry)
    {
        if (entry is null)
        {
            update_retry_times = 0;
            if (needDown.Count == 0) return;
            entry = needDown[0];
            needDown.RemoveAt(0);
        }
        var server = config.assetsURL2.Length > 0 && update_retry_times % 2 == 1 ? config.assetsURL2 : config.assetsURL;
        var path = string.Join('/', entry.p.Split('/').Select(Uri.EscapeDataString));
        StartRoutine(Download(entry, $"{server}{GameConfigManager.PLATFORM_SERVER_PATH}{path}?{entry.m}"));
    }

    public void UpdateFinish()
    {
        var saved = Assets.Save_Local_Assets_Unpack();
        if (assetsUnpack.Length > 0)
        {
            config.assetsVersion = phpAssetsVersion;
            // The version comes last: with it on the disk, the next start believes the lists that lie there.
            if (saved && Assets.Save_Server_Assets_Unpack(assetsUnpack)) Assets.Save_Local_Version();
        }
        AssetsCacheManager.instance.LoadAtlas();
        LoadPatch();
        GameHttpReportedManager.instance.ReportedUpdateAssPHPLogEnd();
    }

    /// <summary>Needed before the login, and not delivered with the program.</summary>
    private static bool IsFetched(UnpackAssetsData wanted) =>
        wanted.f == 1 && !IsIn(Assets.StreamingAssetsDataDic, wanted) && !IsIn(Assets.ObbUnpackAssetsDataDic, wanted);

    private static bool IsIn(OrderedDictionary<string, UnpackAssetsData> list, UnpackAssetsData wanted) =>
        list.GetValueOrDefault(wanted.p)?.m == wanted.m;

    /// <summary>
    /// What was downloaded earlier is looked at again: it may have been lost or damaged since. No frame waits for all these files.
    /// </summary>
    private IEnumerator FindWhatIsDue()
    {
        StartNotice.Progress(StartNotice.Text("Comparing_File_Lists"));
        // A server without updates has no list, and nothing is wrong then.
        if (answer.Switch("update_assets") && Assets.ServerUnpackAssetsDataDic.Count == 0)
        {
            LoggerHelper.Error("没有需要更新的文件，服务器的更新文件数据是空的(有问题)！");
        }
        var wanted = Assets.ServerUnpackAssetsDataDic.Values.Where(IsFetched).ToList();
        var cached = wanted.FindAll(entry => IsIn(Assets.LocalUnpackAssetsDataDic, entry));
        var whole = Background.Run(() => cached.Where(entry => entry.MatchesFile(entry.GetCachePath())).ToHashSet());
        while (!whole.IsCompleted) yield return null;
        Fetch(wanted.FindAll(entry => !whole.Result.Contains(entry)));
    }

    private void Fetch(List<UnpackAssetsData> due)
    {
        needDown = due;
        curerntUpdateAssetsCount = 0;
        maxAssetsCount = needDown.Count;
        CurrentUpdateSize = 0;
        TotalUpdateSize = Assets.CalculateUpdateSize(needDown);
        LoggerHelper.Info($"{maxAssetsCount} files to update: {string.Join(' ', needDown.Select(entry => entry.p))}");
        if (maxAssetsCount == 0) UpdateFinish();
        else if (CheckIosAuditShowConfirm()) AskToDownload();
        else StartDownloads();
    }

    private void AskToDownload()
    {
        var size = string.Format(StartNotice.Text("Need_download_Res"), TotalUpdateSize / 1024f / 1024f);
        var notice = new TipParam { isSystemTip = true };
        StartNotice.Post(notice, StartNotice.Text("File_To_Update"), size, StartNotice.Text("Sure"), StartDownloads);
    }

    private void Http_AssetsUpdateFile_Callback(string list)
    {
        assetsUnpack = list;
        Assets.ClearServerUnpackAssetsDic();
        if (list.Length > 0) Assets.AddServerUnpackAssetsDic(ParseAssetList(list));
        if (Assets.ServerUnpackAssetsDataDic.Count > 0)
        {
            CheckAssetsUpdate();
            return;
        }
        LoggerHelper.Warning("Http_AssetsUpdateFile_Callback retValue is null! 服务器找不到文件，或者返还的数据是错误的！");
        StartNotice.Show("Network_Error", "Resource_File_Update_Failed", "Retry", Get_Http_AssetsUpdateFile);
    }

    private void StartDownloads()
    {
        StartNotice.Progress(StartNotice.Text("Now_Loading_Res"));
        NetLoadAsset(null);
    }

    private IEnumerator Download(UnpackAssetsData entry, string address)
    {
        var download = new AssetDownload(entry, address);
        var running = StartRoutine(download.Run());
        for (var told = -1L; !running.Done;)
        {
            if (told != download.Received) TellProgress(told = download.Received);
            yield return null;
        }
        if (download.Error is null) Arrived(entry);
        else Failed(entry, download);
    }

    private void TellProgress(long ofThisFile)
    {
        var current = CurrentUpdateSize + ofThisFile;
        UpdateShare = TotalUpdateSize > 0 ? (float)current / TotalUpdateSize : 1;
        StartNotice.Progress(StartNotice.Text("Now_Loading_Res") + Assets.ConvertToFileSizeString(current, TotalUpdateSize));
    }

    private void Arrived(UnpackAssetsData entry)
    {
        Assets.SetLocalUnpackAssetsData(entry);
        CurrentUpdateSize += entry.s;
        TellProgress(0);
        // An interrupted update goes on with the files that are missing, so what is here has to be known.
        if (Clock.RealNow - lastSaved > 2)
        {
            lastSaved = Clock.RealNow;
            Assets.Save_Local_Assets_Unpack();
        }
        NetLoadAsset(null);
        AssetsUpdateComplete();
    }

    private void AssetsUpdateComplete()
    {
        if (++curerntUpdateAssetsCount < maxAssetsCount) return;
        UpdateShare = null;
        UpdateFinish();
    }

    private void Failed(UnpackAssetsData entry, AssetDownload download)
    {
        if (!download.DiskFailed && ++update_retry_times <= update_retry_times_max)
        {
            LoggerHelper.Warning($"failed to download {entry.n}  path:{entry.p}  直接重新下载! {download.Error}");
            NetLoadAsset(entry);
            return;
        }
        LoggerHelper.Warning($"failed to download {entry.n}  path:{entry.p}  弹出确认框，是否重新下载! {download.Error}");
        // The player may close the game here.
        Assets.Save_Local_Assets_Unpack();
        var megabytes = Math.Ceiling((double)(TotalUpdateSize - CurrentUpdateSize) / AssetsManager.pivotMB);
        var (title, text) = download.DiskFailed
            ? ("Disk_Full", string.Format(StartNotice.Text("Disk_Full_Text"), megabytes))
            : ("Download_Fail", string.Format(StartNotice.Text("Download_Res_Fail"), entry.n));
        StartNotice.Post(new TipParam { isSystemTip = true }, StartNotice.Text(title), text, StartNotice.Text("Retry"), () =>
        {
            update_retry_times = 0;
            NetLoadAsset(entry);
        });
    }
}
