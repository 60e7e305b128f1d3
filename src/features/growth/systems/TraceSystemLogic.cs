/*
 * Looks up what a footprint break-through costs and how much blessing it can hold. The condition
 * of a step is here the key of a collect_fairyism row, and that second row supplies both the price
 * and the limit.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The footprint, whose break-throughs have rows of their own.</summary>
public sealed class TraceSystemLogic : SkilledSystemLogic
{
    public const string SYSTEM_DATE = "TraceSystemLogic_SYSTEM_DATE";
    public const string AUTO_JJ_STATUS = "TraceSystemLogic_AUTO_JJ_STATUS";
    public const string RIGHT_DATE = "TraceSystemLogic_RIGHT_DATE";
    public const string AVATAR = "TraceSystemLogic_AVATAR";
    public const string UPDATE_TIME = "TraceSystemLogic_UPDATE_TIME";
    public const string UPDATE_MEDICAL_INFO = "TraceSystemLogic_UPDATE_MEDICAL_INFO";
    public const string MEDICAL_RESULT = "TraceSystemLogic_MEDICAL_RESULT";
    public const string UPDATE_SKILL_LIST = "TraceSystemLogic_UPDATE_SKILL_LIST";

    public PlayerSystemDef? tracePlayerSystemDef => Step;

    public int GetCollectFairyismID(int dbKey) => BreakCondition(dbKey);

    /// <summary>
    /// Without a row for the step the list is empty, and the item and count are both 0.
    /// </summary>
    public Vector2 GetBreakItem(int dbKey) => FirstItem(Break(dbKey)?._consume);

    /// <summary>
    /// Gives 0 when the step leads to no row.
    /// </summary>
    public int GetMaxBless(int dbKey) => Break(dbKey)?._max_bless ?? 0;

    private collect_fairyismDB? Break(int step) => JsonDB.Get_collect_fairyismDB(GetCollectFairyismID(step));
}
