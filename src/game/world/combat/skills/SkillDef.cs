/*
 * Reads its fields once from a dictionary when it is made, so later changes to that dictionary
 * don't show here. Each field goes through Text, and numbers are then parsed from the string. The
 * description's text isn't among these values: GetSkillDesc asks SkillUtil for it by skillID.
 */
namespace Lantern;

/// <summary>A level of a skill read from loose values, as scripts hold them. What is missing is 0 or empty.</summary>
public sealed class SkillDef(IReadOnlyDictionary<string, object?> values)
{
    public int id = Text(values, "id").QXToInt();
    public int skillID = Text(values, "skill_id").QXToInt();
    public string name = Text(values, "t_name");
    public int combotIndex = Text(values, "combot_index").QXToInt();
    public int job = Text(values, "t_pro_type").QXToInt();
    public int grade = Text(values, "t_grade").QXToInt();
    /// <summary>
    /// Left unsplit; SkillCost takes a list of this form apart for table rows.
    /// </summary>
    public string upgradeLimit = Text(values, "t_upgrade_limit");
    public int mpCost = Text(values, "mp_cost").QXToInt();
    public int triggerType = Text(values, "t_trigger_type").QXToInt();
    public int t_pos_change = Text(values, "t_pos_change").QXToInt();
    public int cd = Text(values, "t_cd").QXToInt();
    public string desc = Text(values, "t_dec");
    public string icon = Text(values, "t_icon");
    public int t_sort = Text(values, "t_sort").QXToInt();
    public int t_trigger_tar = Text(values, "t_trigger_tar").QXToInt();
    public int t_range_limit = Text(values, "t_range_limit").QXToInt();
    public int t_auto_select_target = Text(values, "t_auto_select_target").QXToInt();
    public int t_attack_addition1 = Text(values, "t_attack_addition1").QXToInt();

    /// <summary>Without its numbers.</summary>
    public string GetSkillDesc() => SkillUtil.GetSkillDesc(skillID, null);

    /// <summary>
    /// A missing key and a null value both become "". A number 5 and a string "5" read alike, as
    /// both pass through ToString.
    /// </summary>
    private static string Text(IReadOnlyDictionary<string, object?> values, string key) => values.GetValueOrDefault(key)?.ToString() ?? "";
}
