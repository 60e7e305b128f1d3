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

    public int Tier => Step?.grade ?? 0;

    public override void UpdateSystemDate(funcsystem.funcsystem? data)
    {
        if (data is { windowparam: [var step, ..] }) Step = DisplayGround.playerSystemDefDic.GetValueOrDefault(step);
        base.UpdateSystemDate(data);
    }

    public void UpdateSkillList(S_C_SystemSkillInfo? skills) => Post("UPDATE_SKILL_LIST", skills);

    /// <summary>Whether a skill can be learned (level 0) or raised now.</summary>
    public bool CheckCanUpgrade(int skillID, int skillLevel, InterSkill.ESkillType skillType)
    {
        var buff = skillLevel > 0 && skillType == InterSkill.ESkillType.Buff ? DisplayGround.GetBufftriggerDB(skillID, skillLevel) : null;
        if (buff is { _next_level: 0 }) return false;
        var (tier, item) = Needed(skillID, skillLevel, skillType);
        return Tier >= tier && (!InterClient.mItemDesp2.ContainsKey(item._key) || InterItemDef.GetItemNumInBag(item._key) >= item._value);
    }

    /// <summary>The tier and the thing that the next level takes; of several rows for a new skill the later ones hold.</summary>
    public static (int Tier, DBVector2 Item) Needed(int skillID, int skillLevel, InterSkill.ESkillType skillType)
    {
        if (skillLevel > 0 && skillType == InterSkill.ESkillType.Active)
        {
            return (SkillUtil.GetDefByIDAndLevel(skillID, skillLevel)?._t_upgrade_limit.Split(';')[0].QXToInt() ?? 0, default);
        }
        if (skillLevel > 0)
        {
            if (DisplayGround.GetBufftriggerDB(skillID, skillLevel) is not { } buff) return default;
            return ((int)Global.SplitItemConfig(buff._limit_cond).FirstOrDefault().Y, buff._consume.FirstOrDefault());
        }
        var needed = (Tier: 0, Item: default(DBVector2));
        foreach (var row in JsonDB.playerSystemSkillDBDict.Values.Where(row => row._skill_id == skillID))
        {
            if (row._active_condition is [var tier, ..]) needed.Tier = tier._value;
            if (row._active_consume is [var item, ..]) needed.Item = item;
        }
        return needed;
    }

    public string DataSplit(string _str, int index) => _str.Split(';').ElementAtOrDefault(index) ?? "0";

    /// <summary>What a break-through from that step names as its condition; 0 without one.</summary>
    protected static int BreakCondition(int step) =>
        (int)Global.SplitItemConfig(JsonDB.Get_playersystem_lua_jsonDB(step)?._upgrade_lv_condition ?? "").FirstOrDefault().Y;

    /// <summary>The first item and count of such a list; 0 and 0 for an empty one.</summary>
    protected static Vector2 FirstItem(string? items) => Global.SplitItemConfig(items ?? "").FirstOrDefault();
}
