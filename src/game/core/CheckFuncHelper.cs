namespace Lantern;

public static partial class CheckFuncHelper
{
    /// <summary>Hands over a result that is there to somebody who is still there.</summary>
    public static void SafeCallBack(LoadCallback? callback, object? retVal, object? param)
    {
        if (callback is null || retVal is null or EngineObject { Destroyed: true }) return;
        if (ShouldCallbackBeCalled(callback) && ShouldParamNotBeDestroyed(param)) callback(retVal, param);
    }

    public static bool ShouldCallbackBeCalled(LoadCallback callback) => ShouldParamNotBeDestroyed(callback.Target);

    public static bool ShouldParamNotBeDestroyed(object? param) => param is not EngineObject { Destroyed: true };

    /// <summary>Whether that bit is set; the lowest counts as 1.</summary>
    public static bool CheckBinary(int intFlag, int rightPosition) =>
        rightPosition is >= 1 and <= 32 && ((intFlag >> (rightPosition - 1)) & 1) != 0;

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
