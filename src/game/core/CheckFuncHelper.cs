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

    /// <summary>Guards against a second click by mistake; the time is that of the last one that counted.</summary>
    public static bool CheckClickTime(ref float clickTime)
    {
        const float Apart = 0.3f;
        var now = (float)Clock.RealNow;
        if (clickTime > 0 && now - clickTime <= Apart) return false;
        clickTime = now;
        return true;
    }
}
