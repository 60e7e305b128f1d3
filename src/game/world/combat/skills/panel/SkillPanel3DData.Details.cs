/*
 * Fills the details for the selected row of the list. FreshPanel decides which skill is shown,
 * switches the buttons and then takes one of three ways: ShowEmptyPlace when there is no skill,
 * ShowLevels for one that can be raised or is at its top, and ShowFirstLevel for a locked one or a
 * book that is only previewed. The last two share Increase for the effect and ShowCost for what is
 * asked.
 */
namespace Lantern;

// What the panel tells of the chosen skill.
public sealed partial class SkillPanel3DData
{
    private const string NowColour = "[A34D2F]";
    private const string NextColour = "[377B3B]";
    private const string Missing = "[CB0A05]";

    /// <summary>
    /// The book being previewed, or null when the row's own skill is shown. While it is set,
    /// learning is offered in place of upgrading and forgetting.
    /// </summary>
    private skilldefDB? chosenBook;

    public void FreshPanel()
    {
        if (!curSelectItemData) return;
        var row = curSelectItemData;
        // A chosen book goes before the row's own skill, so even an empty place can show what it
        // would teach.
        var def = chosenBook ?? row.skillDefDB;
        OpenSkillObj.SetActive(def is not null);
        MijiWeiXXObj.SetActive(def is null);
        label_HaveNum.Text = StringHelper.GetShortNum(Own.mSkillPotential);
        silver_lbl.Text = StringHelper.GetShortNum(Own.mYinzi);
        // Null without a skill and at the top level. At grade 3 it looks for the row of grade 4;
        // if there is none, the upgrade button goes and mYimanjiObj appears.
        var next = def is null ? null : SkillUtil.GetDefByIDAndLevel(def._skill_id, def._t_grade + 1);
        // True only for an unlocked skill of the row itself, not for a preview. The upgrade and
        // forget buttons and the choice between ShowLevels and ShowFirstLevel hang on it.
        var open = def is not null && !row.isLock && chosenBook is null;
        btn_Upgrade.SetActive(open && next is not null);
        sprite_PracticeRedPoint.Node.SetActive(open && row.redPoint.ActiveSelf);
        btn_Forget.SetActive(open && row.skillType == 1);
        XuexiButton.SetActive(chosenBook is not null);
        mijiOpenButton.SetActive(chosenBook is not null);
        // Has to return here, because everything below reads def.
        if (def is null)
        {
            ShowEmptyPlace(row);
            return;
        }
        ShowSkill(row, def);
        if (open) ShowLevels(def, next);
        else ShowFirstLevel(def, next);
        label_SkillUpTip.Text = row.isLock ? JsonDB.Get_skilldef_descDB(def._skill_id)?._release_Lock_Desc ?? "" : "";
        obj_UpMessage.SetActive(!row.isLock);
        mYimanjiObj.SetActive(open && next is null);
    }

    private void ShowSkill(SkillPanelItem3DData row, skilldefDB def)
    {
        var active = def._t_trigger_type == SkillUtil.Active;
        sprite_IsMiJI.SetActive(row.skillType == 1);
        sprite_skillType.SpriteName = active ? "img_jn_zdtb" : "img_jn_bdtb";
        // A preview shows the picture of the book, not that of the skill.
        Icon.Set(sprite_SkillIcon, chosenBook is null ? def._t_icon : SkillPanelItem3DData.IconOfBook(SkillCost.Of(chosenBook).Book));
        sprite_SkillIcon.Effect = row.isLock ? WidgetEffect.Grey : WidgetEffect.None;
        label_SkillName.Text = def._t_name;
        // The row's cost is a share of all his mana: with a maximum of 2000, a cost of 50 is shown
        // as 100.
        use_lbl.Text = active ? Global.GetTip("SKILL_USE", def._t_cd / 1000, SkillUtil.ManaFor(def)) : Global.GetTip("SKILL_ALWAYS");
        var heading = Global.GetTip(SkillUtil.HaveSkill(def._skill_id) ? "S_P_DD_11695" : "S_P_DD_11694");
        label_SkillEffect.Text = $"[705446]{heading}[-]{SkillUtil.GetSkillDesc(def._skill_id, def._t_dec)}";
    }

    /// <summary>What it does now and at the next level, if there is one.</summary>
    private void ShowLevels(skilldefDB def, skilldefDB? next)
    {
        label_SkillUp.Text = Global.GetTip("D_C_L_10747");
        label_SkillNowDesp.Text = Increase(def, NowColour);
        label_SkillNextDesp.Text = next is null ? Global.GetTip("Skill_YiManJi") : Increase(next, NextColour);
        // The price of a step stands in the row it leads to: going from level 3 to 4 costs what
        // row 4 lists.
        if (next is null) ShowNoCost();
        else ShowCost(SkillCost.Of(next));
    }

    /// <summary>He doesn't have it yet.</summary>
    private void ShowFirstLevel(skilldefDB def, skilldefDB? next)
    {
        var missing = Global.GetTip(chosenBook is null ? "Skill_WeiJieSuo" : "Skill_WeiXueXiSkill");
        label_SkillUp.Text = Global.GetTip("I_S_P_D_11472");
        label_SkillNowDesp.Text = $"{Missing}{missing}[-]";
        label_SkillNextDesp.Text = Increase(def, NextColour);
        // A book is paid for by its own row, a locked skill shows the price of the level after
        // def. If there is no such level, each cost is 0.
        ShowCost(SkillCost.Of(chosenBook ?? next));
    }

    /// <summary>
    /// The numbers in _t_dec are split at the commas, so "160,20" gives two values for the text. A
    /// skill without a description row starts from an empty text.
    /// </summary>
    private static string Increase(skilldefDB row, string colour) =>
        StringHelper.ReplaceDesc(JsonDB.Get_skilldef_descDB(row._skill_id)?._increase_desc ?? "", row._t_dec.Split(','), colour);

    private void ShowNoCost()
    {
        // ShowCost may have left another colour on these labels. White resets it, and the tag at
        // the start of the text then sets the colour.
        foreach (var label in new[] { label_RoleLeveLNum, label_DeleNum, label_XiaoHaoYinBi })
        {
            (label.Colour, label.Text) = (Colour.White, Missing + Global.GetTip("TIP_GODSKILL_MAXLEVEL"));
        }
    }

    private void ShowCost(SkillCost cost)
    {
        // Having exactly enough counts as met: 40 points pay a cost of 40.
        Show(label_RoleLeveLNum, Global.GetTotalLevelString(cost.Level, false, false, false), Own.mLevel >= cost.Level);
        Show(label_DeleNum, cost.Points.ToString(), Own.mSkillPotential >= cost.Points);
        Show(label_XiaoHaoYinBi, cost.Silver.ToString(), Own.mYinzi >= cost.Silver);

        static void Show(Label label, string text, bool met)
        {
            label.Text = text;
            label.Colour = ColorFormatHelper.GetEnoughColor(met, true);
        }
    }

    /// <summary>Here a book can be read, or will be once the character is strong enough.</summary>
    private void ShowEmptyPlace(SkillPanelItem3DData row)
    {
        Icon.Set(book_spr, row.BookIcon);
        book_spr.Effect = row.isLock ? WidgetEffect.Grey : WidgetEffect.None;
        NoXueXiLock.Text = Global.GetTip(row.isLock ? "Skill_NoSkill" : "Skill_NoSkillTips1");
        weixuexiTip.Text = Global.GetTip(row.isLock ? "Skill_OpenSkill" : "Skill_SelectMiJi", row.skillNumber);
        AddMijiBtn.SetActive(!row.isLock);
        challenge_go.SetActive(!row.isLock && SystemOpenUtil.Exists(Functions.Tower));
        // Copied from the row in the list, so the mark here agrees with the one there.
        AddMijiRedPoint.Node.SetActive(row.redPoint.ActiveSelf);
    }
}
