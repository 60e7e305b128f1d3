using System.Collections;
using Lantern.Engine;

namespace Lantern;

/// <summary>The loaded ground of the map, and tables that everything on it looks up.</summary>
public partial class DisplayGround : Component
{
    /// <summary>Table, row and column as texts; only scripts fill it.</summary>
    public static readonly Dictionary<string, Dictionary<string, IDictionary>> otherJson = [];

    /// <summary>Where models stand on panels: by system and model; model 0 is for all others of the system.</summary>
    public static readonly Dictionary<int, Dictionary<int, ui_model_settingDB>> systemModelSettingDic = [];

    /// <summary>Barriers that the server holds open.</summary>
    public static readonly List<int> mBlockKeyList = [];
}
