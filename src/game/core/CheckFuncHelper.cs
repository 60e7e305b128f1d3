using Lantern.Engine;
using MarloEngine;

namespace Lantern;

public static partial class CheckFuncHelper
{
    /// <summary>Hands over a result that is there to somebody who is still there.</summary>
    public static void SafeCallBack(LoadCallback? callback, object? retVal, object? param)
    {
        if (callback is null || retVal is null or EngineObject { Destroyed: true }) return;
        if (callback.Target is EngineObject { Destroyed: true } || param is EngineObject { Destroyed: true }) return;
        callback(retVal, param);
    }
}
