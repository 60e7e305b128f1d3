/*
 * Answers the magic array page's questions about its step, and whether a break-through may be
 * asked for. The base class keeps the step and reads the configured lists; CheckCanBreak compares
 * the layer and the bag with what those lists name.
 */
using System.Numerics;
using funcsystem;
using Lantern;

namespace LogicLibrary;

/// <summary>The magic array. It also hears the answers for shield and soul ring, and the red points of all four pages.</summary>
public sealed class FaZhenSystemLogic : SkilledSystemLogic
{
    public const string SYSTEM_DATE = "FaZhenSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "FaZhenSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "FaZhenSystemLogic_RIGHT_DATE";
    public const string AVATAR = "FaZhenSystemLogic_AVATAR";
    public const string UPDATE_TIME = "FaZhenSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "FaZhenSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "FaZhenSystemLogic_MEDICAL_RESULT";
    public const string UPDATE_SKILL_LIST = "FaZhenSystemLogic_UPDATE_SKILL_LIST";
    public const string UPDATE_PANEL_REDPOINT = "FaZhenSystemLogic_UPDATE_PANEL_REDPOINT";

    /// <summary>Why a break-through may not be asked for.</summary>
    public enum EBreakFailType
    {
        None = 0,
        DupNumFail = 1,
        ItemNumFail = 2,
    }

    public PlayerSystemDef? fazhenPlayerSystemDef => Step;

    public void UpdatePanelRedPointState(S_C_PanelRedPoint? points) => Post("UPDATE_PANEL_REDPOINT", points);

    public int GetBreakLayerNum(int dbKey) => BreakCondition(dbKey);

    /// <summary>
    /// X is the item and Y the count. An unknown key gives 0 for both, and a need of 0 never fails
    /// the bag check.
    /// </summary>
    public Vector2 GetBreakItem(int dbKey) => FirstItem(JsonDB.Get_playersystem_lua_jsonDB(dbKey)?._upgrade_lv_material);

    public EBreakFailType CheckCanBreak(int layerNum, int dbKey)
    {
        // The layer is tested first, so DupNumFail is returned when both fall short: layer 3
        // against 5 fails whatever the bag holds.
        if (layerNum < GetBreakLayerNum(dbKey)) return EBreakFailType.DupNumFail;
        var item = GetBreakItem(dbKey);
        return InterItemDef.GetItemNumInBag((int)item.X) < (int)item.Y ? EBreakFailType.ItemNumFail : EBreakFailType.None;
    }
}
