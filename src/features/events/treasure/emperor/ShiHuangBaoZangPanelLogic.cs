using Lantern;

namespace LogicLibrary;

/// <summary>For scripts.</summary>
public sealed class ShiHuangBaoZangPanelLogic : ModelBase
{
    private const string Mark = "始皇宝藏==";

    public void MyDebugLog(string text) => LoggerHelper.Debug(Mark + text);

    public void MyDebugError(string text) => LoggerHelper.Info(Mark + text + Environment.NewLine + Environment.StackTrace);
}
