/*
 * Takes finished loads from the loader and passes them on to whoever asked. Each arrival brings
 * its NetloadParam as the wrapper, which holds the caller's callback and parameter and the list
 * entry of the file. Assets go through Deliver, which notes the file as cached and then calls
 * back; shared packages first register their fonts and then answer with true or false.
 */
using Lantern;

namespace InterSource;

public sealed partial class NetLoadData
{
    public void LoadGameAssetDone(object? result, object? wrapper) => Deliver(result, wrapper, "!!! LoadGameAssetDone e.Message: ");

    /// <summary>
    /// Shares its log prefix with LoadGameAssetDone, so in the log only the path tells the two
    /// apart.
    /// </summary>
    public void LoadGameAudioAssetDone(object? result, object? wrapper) => Deliver(result, wrapper, "!!! LoadGameAssetDone e.Message: ");

    public void LoadOtherGameAssetDone(object? result, object? wrapper) => Deliver(result, wrapper, "!!! LoadGameAssetDone e.Message: ");

    public void LoadPanelAssetDone(object? result, object? wrapper) => Deliver(result, wrapper, "!!! LoadPanelAssetDone e.Message: ");

    public void LoadPanelAssetPreDone(object? result, object? wrapper) => Deliver(result, wrapper, "!!! LoadGameAssetDone e.Message: ");

    public void LoadABDependencyPreDone(object? result, object? wrapper)
    {
        var request = (NetloadParam)wrapper!;
        if (result is not null) SetLocalCache(request);
        try
        {
            if (result is Package package) ShareFonts(package);
        }
        catch (Exception error)
        {
            // The start waits for the answer, and can do without a font.
            LoggerHelper.Error($"!!! LoadABDependencyPreDone e.Message: {error.Message}    StackTrace:{error.StackTrace}");
        }
        // Outside the try, so the answer also comes after a font has failed. It is still true
        // then, as only the arrival of a package counts.
        LoadABDependencyPreCallback(result, request.param);
    }

    /// <summary>Drawn letters of a shared package are found by their name from now on.</summary>
    private static void ShareFonts(Package package)
    {
        foreach (var name in package.Names.Where(name => name.EndsWith(".fnt", StringComparison.Ordinal)))
        {
            // The key has neither folder nor ending: "ui/main.fnt" is found as "main".
            Global.FontDic[Path.GetFileNameWithoutExtension(name)] = package.Load<Font>(name);
        }
    }

    public void LoadABDependencyPreCallback(object? abobj, object? param)
    {
        try
        {
            (param as Action<bool>)?.Invoke(abobj is Package);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"!!! LoadABDependencyPreCallback e.Message: {error.Message}    StackTrace:{error.StackTrace}");
        }
    }

    /// <summary>The file is in the cache: from now on it is found there.</summary>
    public void SetLocalCache(NetloadParam netparam)
    {
        // Without isSave nothing was written to the cache, so the list of local files must not
        // name it.
        if (netparam.isSave) AssetsManager.instance.SetLocalUnpackAssetsData(netparam.unpackAssetsData);
    }

    /// <summary>Notes the file first: a caller that fails does not make it less there.</summary>
    private void Deliver(object? result, object? wrapper, string failure)
    {
        var request = (NetloadParam)wrapper!;
        if (result is null)
        {
            LoggerHelper.Error("Could not be loaded: " + request.unpackAssetsData?.p);
            // Only a request with always set hears of a failure, as a null result; for others the
            // log entry is all.
            if (request.always) request.loadcb?.Invoke(null, request.param);
            return;
        }
        SetLocalCache(request);
        try
        {
            CheckFuncHelper.SafeCallBack(request.loadcb, result, request.param);
        }
        catch (Exception error)
        {
            // Ends here, so an error in the caller's code does not reach the loader.
            LoggerHelper.Error($"{failure}{error.Message}  {request.unpackAssetsData?.p}    StackTrace:{error.StackTrace}");
        }
    }
}
