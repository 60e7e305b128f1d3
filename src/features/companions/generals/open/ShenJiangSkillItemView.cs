/*
 * Fills one cell with a skill from the table and what the player has learned of it, and answers
 * what a tip asks about that skill. SetInfo has to run first: it stores the row, the learned state
 * and the place, then looks up the definition that the name, icon and text getters read. A cast
 * skill is defined by a skilldefDB and a blessing by a bufftriggerDB, so at most one of the two is
 * set. A click sends the cell itself along, under a name that depends on the place.
 */
namespace Lantern;

/// <summary>One skill of a general: on his page, or in the tip of the egg that he comes from.</summary>
public sealed partial class ShenJiangSkillItemView : Component
{
    public const int OnPage = 0;
    public const int InItemTip = 1;
    public const string ClickedOnPage = "ClickItem_ShenJiangSkill";
    public const string ClickedInTip = "ClickItem_ShenJiangSkill_Tips";

    /// <summary>The type of skill that is cast; all others are blessings.</summary>
    private const int Cast = 1;

    public pet_skillDB pet_SkillDB = new();

    /// <summary>None while it is not learned.</summary>
    public Slave.sSlaveSkillInfo? sSlaveSkillInfo;
    public int panelType;
    public skilldefDB? skilldefDB;
    public bufftriggerDB? bufftriggerDB;

    public int skillID => pet_SkillDB._id;

    /// <summary>The row of its next level; none at the highest.</summary>
    public pet_skillDB? Next =>
        JsonDB.Get_pet_skillDB(skillID + 1) is { } next && next._real_skill_id == pet_SkillDB._real_skill_id ? next : null;

    /// <summary>
    /// The row and the learned state are stored before At is called, since At reads both. An
    /// unlearned skill is looked up at level 1, so that it has a name and a text, though
    /// GetSkillLevel still gives 0.
    /// </summary>
    public void SetInfo(pet_skillDB row, Slave.sSlaveSkillInfo? learned, int type)
    {
        (pet_SkillDB, sSlaveSkillInfo, panelType) = (row, learned, type);
        (skilldefDB, bufftriggerDB) = At(learned?.nSkillLevel ?? 1);
        shenJiangSkillType_spr.SpriteName = row._skill_type switch
        {
            Cast => "img_jn_zdicon",
            2 or 3 or 4 => "img_jn_bdicon",
            5 => "img_jn_zsiicon",
            _ => "",
        };
        Icon.Set(shenJiangSkillIcon_spr, GetIconName());
        skillLevel_go.SetActive(learned is not null);
        // In the tip of an egg, an unlearned skill shows neither level nor lock.
        skillLock_go.SetActive(learned is null && type == OnPage);
        skillLevel_lbl.Text = Next is null ? Global.GetTip("GENERALS_SKILL_TOP") : "Lv " + GetSkillLevel();
    }

    public void ClickItem() => MsgDispatch.SendMsg(panelType == OnPage ? ClickedOnPage : ClickedInTip, this);

    public pet_skillDB GetPetSkillDB() => pet_SkillDB;

    public string GetSkillName() => skilldefDB?._t_name ?? bufftriggerDB?._name ?? "";

    public string GetIconName() => skilldefDB?._t_icon.ToString() ?? bufftriggerDB?._icon ?? "";

    public int GetSkillLevel() => sSlaveSkillInfo?.nSkillLevel ?? 0;

    public string GetNowSkillDes() => Describe((skilldefDB, bufftriggerDB));

    /// <summary>
    /// A skill at level 3 is looked up at level 4; where that has no definition, Describe gives an
    /// empty text.
    /// </summary>
    public string GetNextSkillDes() => sSlaveSkillInfo is null ? "" : Describe(At(GetSkillLevel() + 1));

    private static string Describe((skilldefDB?, bufftriggerDB?) definition) => definition switch
    {
        ({ } skill, _) => SkillUtil.GetSkillDesc(skill._skill_id, skill._t_dec),
        (_, { } buff) when JsonDB.Get_buffdef_descDB(buff._buff_type_id) is { } words =>
            StringHelper.ReplaceDesc(words._desc, buff._desc.Split(',')),
        _ => "",
    };

    private (skilldefDB?, bufftriggerDB?) At(int level)
    {
        // What was learned decides the skill, and the row only steps in without it. A cast skill
        // 5001 at level 2 is found under "5001_2_0".
        var skill = sSlaveSkillInfo?.nSkillID ?? pet_SkillDB._real_skill_id;
        return pet_SkillDB._skill_type == Cast
            ? (SkillUtil.skillDefDicString.GetValueOrDefault($"{skill}_{level}_0"), null)
            : (null, DisplayGround.GetBufftriggerDB(skill, level));
    }
}
