/*
 * Shows the player's god-power level on the panel, and opens a window that pages through all
 * levels. SetSkillData draws the panel's part; SkillClick opens the window at the actual level,
 * and Turn moves from there and has ShowSkillMsg redraw it. curPreviewLevel is the level looked at
 * and leaves the actual one untouched. Each of the two figures has its own remembered effect name,
 * by which ShowEffect tells whether something has to change.
 */
namespace Lantern;

// The level that all worn pieces make, and a window that pages through the levels.
public sealed partial class GodPowerEquipPanelData
{
    private int curPreviewLevel;
    private string godPowerEffect = "", previewEffect = "";

    /// <summary>
    /// DefaultIfEmpty makes an empty table give 0, where Min alone would throw.
    /// </summary>
    private static int minGodPowerLv => JsonDB.GodPowerValueLevelDBDict.Keys.DefaultIfEmpty().Min();

    private static int maxGodPowerLv => JsonDB.GodPowerValueLevelDBDict.Keys.DefaultIfEmpty().Max();

    /// <summary>
    /// Comes from the own state or from that of the player looked at, and is 0 while there is none.
    /// </summary>
    private int GodPowerLevel => (IsOwn ? logic.godPowerEquipData?.nGodPowerLevel : logic.otherPlayerData?.nGodPowerLevel) ?? 0;

    public void SetSkillData()
    {
        if (!HasData()) return;
        // The levels of the table begin at 1, so level 0 shows the first one with a grey icon.
        var shown = Math.Max(1, GodPowerLevel);
        Global.SetGrey(skillIcon_spr, GodPowerLevel == 0);
        skillLv_lbl.Text = $"{shown}";
        if (JsonDB.Get_GodPowerValueLevelDB(shown) is { } row)
        {
            skillName_lbl.Text = row._name;
            Icon.Set(skillIcon_spr, DisplayGround.GetBufftriggerDB(row._buffId, shown)?._icon ?? "");
        }
        ShowGodPowerEffect();
    }

    public void ShowGodPowerEffect()
    {
        if (HasData()) ShowEffect(effects, ref godPowerEffect, GodPowerLevel, mModelPanel);
    }

    public void SkillClick()
    {
        if (!HasData()) return;
        // The default scale is zero, which makes the figure vanish while its node stays active.
        // CloseSkillTipsClick has to set it back to one.
        model_go.LocalScale = default;
        skillTipsPanel_go.SetActive(true);
        if (!IsOwn && previewModel_spr) ShowViewed(previewModel_spr);
        // Level 0 has no row to show, so the window begins at the lowest level instead.
        curPreviewLevel = Math.Max(minGodPowerLv, GodPowerLevel);
        ShowSkillMsg();
    }

    public void CloseSkillTipsClick()
    {
        model_go.LocalScale = System.Numerics.Vector3.One;
        skillTipsPanel_go.SetActive(false);
    }

    public void LeftEffectClick() => Turn(-1);

    public void RightEffectClick() => Turn(1);

    /// <summary>Behind the figure, and before it.</summary>
    public void LoadEffect()
    {
        // What the former system showed goes first. The first name then plays behind the figure
        // and the second before it; a single name leaves the front empty.
        systems.HideAll();
        var names = lastSelectTypeItemData.OrNull()?.SubSysDB?._effectName.Split(';') ?? [];
        foreach (var (name, anchor) in names.Zip([centerEffect_spr, centerFrontEffect_spr])) systems.Play(name, anchor.Node);
    }

    private void Turn(int by)
    {
        var level = curPreviewLevel + by;
        // Stops at both ends and does not begin again from the other side.
        if (level < minGodPowerLv || level > maxGodPowerLv) return;
        curPreviewLevel = level;
        ShowSkillMsg();
    }

    private void ShowSkillMsg()
    {
        var (actual, level) = (GodPowerLevel, curPreviewLevel);
        skillTipsLv_lbl.Text = Global.GetTip("GODPOWER_LEVEL", level);
        if (JsonDB.Get_GodPowerValueLevelDB(level) is not { } row) return;
        skillTipsName_lbl.Text = row._name;
        if (EffectOf(row, level) is { } now)
        {
            // At actual level 3 and looking at 4, the window adds the effect of 5 and asks for its
            // value, 600. At 6 there is no next row, so the note for the highest level replaces
            // the panel. A player at level 0 sees just the effect of the level looked at and the
            // value it needs itself.
            var next = JsonDB.Get_GodPowerValueLevelDB(level + 1);
            var text = Heading(actual == level ? "P&G_P_E_P&8" : "GODPOWER_EFFECT") + now;
            if (actual != 0 && next is not null) text += "\n\n" + Heading("P&G_P_E_P&9") + EffectOf(next, level + 1);
            skillTipsDesp_lbl.Text = text;
            maxSkillLvTips_go.SetActive(actual != 0 && next is null);
            skillLevelUpPanel_go.SetActive(!maxSkillLvTips_go.ActiveSelf);
            skillLvUpTitle_lbl.Text = Global.GetTip(actual == 0 ? "P&G_P_E_P&12" : "P&G_P_E_P&10");
            skillLvUpDesp_lbl.Text = Global.GetTip("P&G_P_E_P&11", (actual == 0 ? row : next)?._needValue ?? 0);
        }
        ShowEffect(previews, ref previewEffect, level, previewModel_spr);
        // Each arrow hides at its end, where Turn would do nothing.
        leftEffect_go.SetActive(minGodPowerLv < level);
        rightEffect_go.SetActive(level < maxGodPowerLv);

        static string Heading(string key) => $"[7A2F24]{Global.GetTip(key)}[-]\n";
        static string? EffectOf(GodPowerValueLevelDB row, int level) =>
            DisplayGround.GetBufftriggerDB(row._buffId, level) is { } buff ? Global.GetBuffDesc(row._buffId, buff._desc) : null;
    }

    /// <summary>It only begins again when it changes.</summary>
    private static void ShowEffect(EffectSet set, ref string shown, int level, RoleModeChangeData figure)
    {
        var name = JsonDB.Get_GodPowerValueLevelDB(level)?._godPowerEffect ?? "";
        if (name == shown) return;
        // The old effect is hidden before shown takes the new name, as it could not be found by
        // name afterwards. Levels 5 and 6 share one, so paging between them lets it run on.
        set.Hide(shown);
        set.Play(shown = name, figure.Node);
    }
}
