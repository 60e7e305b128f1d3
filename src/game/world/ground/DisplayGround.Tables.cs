using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Lookups that are built from the tables once they are loaded.</summary>
public partial class DisplayGround
{
    public static taskpublicdefDB? taskPublicDef;

    /// <summary>Table, row and column as texts; only scripts fill it.</summary>
    public static readonly Dictionary<string, Dictionary<string, IDictionary>> otherJson = [];

    /// <summary>Looks of the server's pop-ups, by their number.</summary>
    public static readonly Dictionary<int, TipsPanelDef> tipsPanelDefDic = [];

    /// <summary>Where models stand on panels: by system and model; model 0 is for all others of the system.</summary>
    public static readonly Dictionary<int, Dictionary<int, ui_model_settingDB>> systemModelSettingDic = [];

    /// <summary>Steps of all growth systems.</summary>
    public static readonly Dictionary<int, PlayerSystemDef> playerSystemDefDic = [];

    /// <summary>Definitions of windows with tabs, as JSON by name.</summary>
    public static readonly Dictionary<string, string> qxwindowPanelJsonDic = [];

    /// <summary>Blessings and ailments by kind and level, see <see cref="bufftriggerKey"/>; innate skills are listed apart too.</summary>
    public static readonly Dictionary<int, bufftriggerDB> buffsDic = [];
    public static readonly Dictionary<int, bufftriggerDB> InnateSkillsDic = [];
    public static readonly List<int> InnateSkillsTypeList = [];

    public static readonly Dictionary<string, plant_posDB> plantPosDefDic = [];

    /// <summary>Ways to monsters: by map, then by <see cref="DisplayMap.GetMapFindMonsterKey"/>.</summary>
    public static readonly Dictionary<string, Dictionary<long, List<Vector2>>> mapFindMonsterDic = [];

    /// <summary>Controllers of characters that no table knows, by job x 1000 + sex.</summary>
    public static readonly Dictionary<int, string> createCharacterAniContr = [];

    public static int bufftriggerKey(int type, int level) => type * 1000 + level;
}
