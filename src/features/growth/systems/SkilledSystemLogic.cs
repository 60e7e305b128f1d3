using System.Numerics;
using funcsystem;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// A growth system with skills. It keeps the step that the server named last, which may be that of another system: they
/// share their windows.
/// </summary>
public abstract class SkilledSystemLogic : GrowthSystemLogic
{
    /// <summary>The step reached; none before the first answer, or when no row has its number.</summary>
    protected PlayerSystemDef? Step { get; private set; }

    public override void UpdateSystemDate(funcsystem.funcsystem? data)
    {
        if (data is { windowparam: [var step, ..] }) Step = DisplayGround.playerSystemDefDic.GetValueOrDefault(step);
        base.UpdateSystemDate(data);
    }

    public void UpdateSkillList(S_C_SystemSkillInfo? skills) => Post("UPDATE_SKILL_LIST", skills);

    /// <summary>Whether a skill can be learned (level 0) or raised now.</summary>
    public bool CheckCanUpgrade(int skillID, int skillLevel, InterSkill.ESkillType skillType)
    {
        var (grade, item, count) = (0, 0, 0);
        if (skillLevel == 0)
        {
            foreach (var row in JsonDB.playerSystemSkillDBDict.Values.Where(row => row._skill_id == skillID))
            {
                if (row._active_condition is [var condition, ..]) grade = condition._value;
                if (row._active_consume is [var cost, ..]) (item, count) = (cost._key, cost._value);
            }
        }
        else if (skillType == InterSkill.ESkillType.Active)
        {
            if (SkillUtil.GetDefByIDAndLevel(skillID, skillLevel) is { } row) grade = DataSplit(row._t_upgrade_limit, 0).QXToInt();
        }
        else if (DisplayGround.GetBufftriggerDB(skillID, skillLevel) is { } row)
        {
            if (row._next_level == 0) return false;
            if (Global.SplitItemConfig(row._limit_cond) is [var condition, ..]) grade = (int)condition.Y;
            if (row._consume is [var cost, ..]) (item, count) = (cost._key, cost._value);
        }
        return (Step?.grade ?? 0) >= grade && (!InterClient.mItemDesp2.ContainsKey(item) || InterItemDef.GetItemNumInBag(item) >= count);
    }

    public string DataSplit(string _str, int index) => _str.Split(';').ElementAtOrDefault(index) ?? "0";

    /// <summary>What a break-through from that step names as its condition; 0 without one.</summary>
    protected static int BreakCondition(int step) =>
        JsonDB.Get_playersystem_lua_jsonDB(step) is { } row && Global.SplitItemConfig(row._upgrade_lv_condition) is [var layers, ..] ? (int)layers.Y : 0;

    /// <summary>The first item and count of such a list; 0 and 0 for an empty one.</summary>
    protected static Vector2 FirstItem(string? items) => Global.SplitItemConfig(items ?? "").FirstOrDefault();
}
