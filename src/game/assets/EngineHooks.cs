using System.Runtime.CompilerServices;

namespace Lantern;

/// <summary>What the layers below ask of the game: atlases and texts by name, and where their messages go.</summary>
internal static class EngineHooks
{
    [ModuleInitializer]
    internal static void Set()
    {
        SpriteAtlas.Named = static name => Global.AtlasDic.GetValueOrDefault(name);
        Font.Named = static name => Global.FontDic.GetValueOrDefault(name);
        Label.TextOfKey = static key => Global.GetTip(key) is { Length: > 0 } text ? text : null;
        JsonDB.ReportsMisses = GameConfigManager.IS_QX_DEMO;
        JsonDB.Debug = static text => LoggerHelper.Debug(text);
        JsonDB.Error = static text => LoggerHelper.Error(text);
    }
}
