using Lantern;

namespace DataLibrary;

/// <summary>The player's generals.</summary>
public sealed partial class ShenJiangSystemViewData : ModelBase
{
    /// <summary>By general, then by skill and level written one after the other; in the order of the table.</summary>
    public readonly Dictionary<int, Dictionary<string, pet_skillDB>> itemSkill_dic = [];

    public override void Init()
    {
        foreach (var row in JsonDB.pet_skillDBDict.Values)
        {
            if (!itemSkill_dic.TryGetValue(row._belong_pet_id, out var skills)) itemSkill_dic[row._belong_pet_id] = skills = [];
            skills[$"{row._real_skill_id}{row._level}"] = row;
        }
    }
}
