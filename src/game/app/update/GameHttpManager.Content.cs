using System.Text;
using InterSource;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Step five: patch, tables and what everybody shares; then the login.</summary>
public sealed partial class GameHttpManager
{
    private const string PatchPath = "patch/patch_p1.lua.txt";
    private const string TablesPath = "json/jsondb.assetbundle";

    private bool handedOver;

    /// <summary>A rare patch is worth no stop: without one, or with a bad one, the client goes on as it was written.</summary>
    public void LoadPatch()
    {
        if (Assets.CheckAssetUrl(PatchPath, out var address, out _) is not { } entry || address is null)
        {
            PatchLoaderDown(null, null);
            return;
        }
        Global.netload.LoadNetworkData(address, (bytes, _) => PatchLoaderDown(bytes as byte[], entry), null);
    }

    public void LoadJsonsDB()
    {
        Assets.CheckAssetUrl(TablesPath, out var address, out _);
        LoggerHelper.Info("LoadJsonsDB------>Path:" + address);
        if (address is null) LoadDone(null, null);
        else Assets.LoadAsset(address, WWWEnum.MAIN_ASSET, (int)SourceLoderType.ASSET, LoadDone, downloadnow: true);
    }

    public void LoadDone(object? result, object? param)
    {
        if (result is not ClientConfigDB tables)
        {
            StartNotice.ShowUnreadable(LoadJsonsDB);
            return;
        }
        JsonDB.Init(tables);
        NetLoaderMaster.SetDBGlobalDic();
        Global.JsonSetGlobalText();
        AssetsManager.FinishParseJsonDB = true;
        GameTimeWatchLog.GameUpdateLoadWatchPrint("tables");
        AssetsCacheManager.instance.LoadPreAssets();
    }

    /// <summary>What other packages refer to is there.</summary>
    public void LoadDepeAbCallback(object? param)
    {
        if (handedOver) return;
        handedOver = true;
        GameTimeWatchLog.GameUpdateLoadWatchPrint("dependencies");
        AssetsCacheManager.instance.LoadShader();
        LoadUILongstandingWindow();
        GameTimeWatchLog.GameUpdateLoadWatchPrint("windows");
        OpenLogin();
    }

    public void LoadUILongstandingWindow() => ProjectRoot.instance.OrNull()?.LoadLongstandingWindow();

    public void OpenLogin()
    {
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_CHECK_COMPLETE, null, true);
        LuaCallFun();
        if (!UIMsgReceive.instance) return;
        UIMsgReceive.instance.OpenLoginPanel();
        UIMsgReceive.instance.InitManagersProxy(1);
    }

    /// <summary>For scripts that want to do something before the login.</summary>
    public void LuaCallFun() { }

    public void ShowError(string text, Action action) =>
        StartNotice.Post(new TipParam(), StartNotice.Text("Title_Tip"), text, StartNotice.Text("Sure"), action);

    public void GetRankInfo(LoadCallback loadCompleted, IEnumerable<string> data)
    {
        var address = $"{config.rank_info_url}?param={Uri.EscapeDataString(string.Join('|', data))}";
        LoggerHelper.Debug("GetRankInfo=" + address);
        Global.netload.LoadUrl(address, loadCompleted, null);
    }

    /// <summary>Four numbers up to 255; leading zeros count for nothing.</summary>
    public static bool IsIpValid(string ip) => ip.Split('.') is { Length: 4 } parts
        && parts.All(part => part.Length is > 0 and <= 3 && part.All(char.IsAsciiDigit) && int.Parse(part) <= 255);

    public static bool IsPortValid(int port) => port is > 0 and <= 65535;

    /// <summary>A script can call everything in the client: only the one that the list names is run.</summary>
    private void PatchLoaderDown(byte[]? bytes, UnpackAssetsData? entry)
    {
        if (bytes is not { Length: > 0 }) LoggerHelper.Warning("找不到补丁文件!");
        else if (entry?.Matches(bytes) != true) LoggerHelper.Error("The patch is not the one that the list names; it is left out.");
        else if (NewLuaManager.Instance.PatchScript(Encoding.UTF8.GetString(bytes), "patch1")) LoggerHelper.Info("补丁文件应用成功!");
        GameTimeWatchLog.GameUpdateLoadWatchPrint("patch");
        LoadJsonsDB();
    }
}
