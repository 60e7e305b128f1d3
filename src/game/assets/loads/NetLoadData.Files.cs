using Lantern;
using static InterSource.StaticData;

namespace InterSource;

public sealed partial class NetLoadData
{
    /// <summary>The text behind an address; the callback gets null when there is none.</summary>
    public void LoadUrl(string url, LoadCallback? loadCompleted, object? param = null) =>
        LoadText(url, loadCompleted, param);

    public object? LoadText(string url, LoadCallback? loadCompleted, object? param = null, bool IsSaveFile = false) =>
        Loader.Instance.Load(new LoadInfo(url, WWWEnum.TEXT, (int)SourceLoderType.TEXT)
        {
            Callback = loadCompleted,
            Param = param,
            IsSaveFile = IsSaveFile,
        });

    public void LoadWWWForm(string url, IReadOnlyDictionary<string, string> wwwForm, LoadCallback? loadCompleted, object? param = null) =>
        Loader.Instance.Load(new LoadInfo(url, WWWEnum.TEXT, (int)SourceLoderType.TEXT)
        {
            Callback = loadCompleted,
            Param = param,
            Form = wwwForm,
            DownloadNow = true,
        });

    public object? LoadNetworkData(
        string url, LoadCallback? loadCompleted, object? param = null, bool isSaveFile = false, bool DownloadNow = false) =>
        LoadBytes(SourceLoderType.NETSOURCE, url, loadCompleted, param, isSaveFile, DownloadNow);

    public object? LoadMP3Data(
        string url, LoadCallback? loadCompleted, object? param = null, bool isSaveFile = false, bool DownloadNow = false) =>
        LoadBytes(SourceLoderType.MP3, url, loadCompleted, param, isSaveFile, DownloadNow);

    public object? LoadPreData(
        string url, LoadCallback? loadCompleted, object? param = null, bool isSaveFile = false, bool DownloadNow = false)
    {
        LoggerHelper.Error("LoadPreData--->该功能需要重新制作！！！");
        return null;
    }

    /// <summary>Every so many panels the memory of pictures that nobody shows any more is given back.</summary>
    public void UnloadUnusedAssets(string url)
    {
        if (Global.uiMsgReceive.OrNull() is not { } controller) return;
        controller.openTimes++;
        controller.panelDic.TryAdd(url, 1);
        if (controller.panelDic.Count <= 20 && controller.openTimes <= 50) return;
        Resources.ReleaseUnused();
        controller.panelDic.Clear();
        controller.openTimes = 0;
    }

    private static object? LoadBytes(
        SourceLoderType category, string url, LoadCallback? loadCompleted, object? param, bool isSaveFile, bool now) =>
        Loader.Instance.Load(new LoadInfo(url, WWWEnum.BYTES, (int)category)
        {
            Callback = loadCompleted,
            Param = param,
            IsSaveFile = isSaveFile,
            DownloadNow = now,
        });
}
