using Lantern;
using static InterSource.StaticData;

namespace InterSource;

public sealed partial class NetLoadData
{
    /// <summary>The ground of a map. It is in the cache when the callback hears of it.</summary>
    public void LoadMapVdm(string url, LoadCallback? loadCompleted, object? param)
    {
        var path = AssetsManager.data_vdm + url;
        var info = Prepare(path, WWWEnum.BYTES, SourceLoderType.NEW, LoadVdmDone, loadCompleted, param, always: true);
        if (info is null)
        {
            LoggerHelper.Error("LoadMapVdm--->null!");
            return;
        }
        info.DownloadNow = true;
        Loader.Instance.Load(info);
    }

    public void LoadVdmDone(object? retValue, object? param) => Deliver(retValue, param, "!!! LoadVdmDone e.Message: ");

    public void LoadMapItem(string mapFile, LoadCallback? setMapItem, object? param)
    {
        var info = Prepare(mapFile, WWWEnum.MAIN_ASSET, SourceLoderType.MAP, LoadMapItemDone, setMapItem, param);
        Load(Keep(info, "", false, true), "!!! LoadMapItemDone e.Message: ");
    }

    public void LoadMapItemDone(object? retValue, object? param) => Deliver(retValue, param, "!!! LoadMapItemDone e.Message: ");
}
