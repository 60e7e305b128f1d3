using Lantern;

namespace InterSource;

/// <summary>Brings the ground of a map that is entered, and says when people can walk on it.</summary>
public sealed class NetLoaderMapData
{
    /// <summary>The ground of the current map is there.</summary>
    public static bool mapdata;

    public void Load(string file)
    {
        mapdata = false;
        var path = file + ".bin";
        GameTimeWatchLog.GameEnterMapWatchPrint("调用NetLoaderMapData方法Load vdm");
        LoggerHelper.Debug("Load------------>>>>>>>>" + path);
        Global.netload.LoadMapVdm(path, LoadLocalVmdComplete, file);
    }

    public void LoadLocalVmdComplete(object? retVal, object? param)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用NetLoaderMapData方法LoadLocalVmdComplete(Load vdm回调)");
        var file = (string)param!;
        if (!CheckNeedParseVdm(file)) return;
        // Also when it is missing: somebody has to lead the player out again.
        mapdata = retVal is not null && GameRecastManager._instance.LoadNavMesh(file);
        MsgDispatch.SendMsg(LocalMsgType.VDMLOADOK, true, true);
        DisplayMap.mMapVDMLoadDone = true;
    }

    /// <summary>The player may have moved on to another map meanwhile.</summary>
    public bool CheckNeedParseVdm(string fileName)
    {
        var current = Global.mInterClient.OrNull()?.mMap?.mMapFile;
        if (current is null || current == fileName) return true;
        LoggerHelper.Warning($"LoadLocalVmdComplete------------>>>>>>>>vdm不对应，不解析！{fileName} current:{current}");
        return false;
    }

    public void DestroyTheEnd() { }
}
