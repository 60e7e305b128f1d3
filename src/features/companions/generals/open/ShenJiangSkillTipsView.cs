using static Lantern.TipParts;

namespace Lantern;

/// <summary>
/// What a skill of a general, of a bond or of a formation does, what its next level will do, and what that asks for.
/// </summary>
public sealed partial class ShenJiangSkillTipsView : Component
{
    private const int Short = 300;
    private const int WithNextLevel = 500;
    private const int Foot = 32;

    /// <summary>Above the page and the models that stand on it.</summary>
    private const int Above = 200;

    // What is shown: one of these three

    public ShenJiangSkillItemView? skillItemData;
    public pet_fetterDB? fetterDB;
    public pet_formationDB? formationDB;

    public int level;
    public bufftriggerDB? bufftrigger;

    /// <summary>The tip of a page, which gets one when it first needs it.</summary>
    public static ShenJiangSkillTipsView On(Component page, ref ShenJiangSkillTipsView? tip, Node template)
    {
        if (!tip) tip = Global.AddWidget<ShenJiangSkillTipsView>(page.Node, template)!;
        tip.Node.SetActive(true);
        tip.Node.Need<Panel>().Depth = (page.Node.GetAbove<Panel>().OrNull()?.Depth ?? 0) + Above;
        return tip;
    }

    public void SetInfo(ShenJiangSkillItemView cell)
    {
        skillItemData = cell;
        level = cell.GetSkillLevel();
        var next = level > 0 ? cell.Next : null;
        var condition = (level, next, cell.GetPetSkillDB()) switch
        {
            (0, _, { _need_awake_level: not 0 } own) => ToLearn(Wants(own)),
            (0, _, var own) => ToRise(Wants(own)),
            (_, { } row, _) => ToRise(Wants(row)),
            _ => "",
        };
        var then = next is null ? null : cell.GetNextSkillDes();
        Show(cell.GetSkillName(), cell.GetIconName(), level, cell.GetNowSkillDes(), then, condition);
    }

    public void SetInfo(pet_fetterDB row, int bondLevel)
    {
        (fetterDB, level) = (row, bondLevel);
        var next = level > 0 && row._next_id > 0 ? JsonDB.Get_pet_fetterDB(row._next_id) : null;
        var condition = level == 0 ? Bad + Global.GetTip("ShenJiangSkillActive", row._start_name)
            : next is null ? "" : ToRise(Global.GetTip("ShenJiangSkillTips", next._pet_star));
        Show(row._start_name, row._skill_iconID, level, row._skill_desc, next?._skill_desc, condition);
    }

    /// <summary>While the formation is not active, its first level is described.</summary>
    public void SetInfo(pet_formationDB row, int formationLevel)
    {
        (formationDB, level) = (row, formationLevel);
        bufftrigger = DisplayGround.GetBufftriggerDB(row._skill_id, Math.Max(1, level));
        var next = level > 0 ? JsonDB.Get_pet_formationDB(row._id + 1) : null;
        var then = next is null ? null : Describe(DisplayGround.GetBufftriggerDB(next._skill_id, level + 1));
        var condition = level == 0 ? ToLearn(Global.GetTip("LW_NONE_TIP", row._name))
            : next is null ? "" : ToRise(Global.GetTip("CONDITION_TEXT", row._name, next._skill_level));
        Show(bufftrigger?._name ?? "", bufftrigger?._icon ?? "", bufftrigger?._buff_level ?? 0, Describe(bufftrigger), then, condition);
    }

    public void ClickClose() => Node.SetActive(false);

    private static string Describe(bufftriggerDB? row) => row is null ? "" : Global.GetBuffDesc(row._buff_type_id, row._desc);

    private static string ToLearn(string what) => $"{Global.GetTip("L_C_P_D_11424")}: {Bad}{what}";

    private static string ToRise(string what) => $"{Global.GetTip("G_S_P_2")}: {Bad}{what}";

    private static string Wants(pet_skillDB row) =>
        row._need_awake_level != 0 ? Global.GetTip("ShenJiangSkill_tips2", row._need_awake_level) : Global.GetTip("Active_pet");

    /// <param name="then">What the next level will do; none where there is no other.</param>
    private void Show(string name, string icon, int at, string does, string? then, string condition)
    {
        skillName_lbl.Text = name;
        Icon.Set(skillIcon_spr, icon);
        skillLv_lbl.Text = at > 0 ? Good + Global.GetTip("JiShouHang_LevelTip", at) : Bad + Global.GetTip("R_P_10");
        nowSkillDes_lbl.Text = does;
        nextSkillDes_lbl.Text = then ?? "";
        upCondition_lbl.Text = condition;
        nextInfo_go.SetActive(then is not null);
        bg_spr.Height = then is not null ? WithNextLevel : Short;
        // What the next level asks for closes the card.
        upCondition_lbl.Node.QXSetY(Foot - bg_spr.Height);
        card_tf.QXSetY(bg_spr.Height / 2);
    }
}
