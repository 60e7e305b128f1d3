/*
 * Shows a skill as an icon and, after a click, as a popup with its details. The icon's SetInfo
 * gathers the levels and table rows in a dictionary, and that dictionary is what the popup's Init
 * unpacks. Learning sends a request only; the popup changes when the answer arrives and SetState
 * draws everything again from the new rows.
 */
using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

/// <summary>A skill on the page of the level.</summary>
public sealed partial class lightWeaponSkilItemView : Component
{
    /// <summary>What the popup is opened with.</summary>
    private Dictionary<string, object> infoDic = [];

    /// <param name="lv">The level of the light weapons.</param>
    public void SetInfo(lightWeaponSkill info, int lv, bool activeWeapon)
    {
        // Made anew on each call, so rows of a skill shown earlier can't reach the popup when the
        // lookup below finds nothing.
        infoDic = new() { ["strengthenLv"] = lv, ["skillLv"] = info.nLevel };
        if (LightWeaponRules.Skill(info.nSkillId, info.nLevel) is not { } row) return;
        infoDic["skillDB"] = row;
        var learned = info.nLevel > 0;
        lock_lbl.Text = learned ? "" : WayToLearn(row, lv);
        lv_lbl.Text = learned ? $"Lv {info.nLevel}" : "";
        lv_lbl.Node.SetActive(learned);
        mask_go.SetActive(!learned);
        // Level 0 has no buff row, so a skill not yet learned borrows the icon and the popup text
        // of level 1.
        SetIcon(info.nSkillId, Math.Max(1, info.nLevel));
        // The row of the present level holds what the next one needs: Night Sight on level 1 gets
        // its mark at weapon level 5, not at 4.
        rp_go.SetActive(activeWeapon && row._next_level != 0 && lv >= row._needStrengthenLv);
    }

    public void SetIcon(int id, int lv)
    {
        if (DisplayGround.GetBufftriggerDB(id, lv) is not { } row) return;
        Icon.Set(icon_spr, row._icon);
        infoDic["bufftriggerDB"] = row;
    }

    private static string WayToLearn(lightWeaponSkillDB row, int level) => level >= row._needStrengthenLv
        ? Global.GetTip("LIGHTWEAPONS_LEARN") : Global.GetTip("LIGHTWEAPONS_LEARN_FROM", row._needStrengthenLv);

    private void IconClick() => UIManager.GetInstance().Open("lightweaponskill", infoDic);
}

/// <summary>What a skill does now and on its next level, and learning it.</summary>
public sealed partial class lightWeaponSkillView : CustomBehavior
{
    private const int Width = 370, ShortHeight = 321, FullHeight = 511;

    private bufftriggerDB? db;
    private lightWeaponSkillDB? skillDb;
    private int strengthenLv, skillLv;

    public override void Init(object? param)
    {
        // Rows that are not handed over stay as they were; the two levels are read afresh each
        // time.
        db = BusParam.Get<bufftriggerDB>(param, "bufftriggerDB") ?? db;
        skillDb = BusParam.Get<lightWeaponSkillDB>(param, "skillDB") ?? skillDb;
        (strengthenLv, skillLv) = (BusParam.Get<int>(param, "strengthenLv"), BusParam.Get<int>(param, "skillLv"));
        SetState();
    }

    public void SetState()
    {
        if (db is not { } buff || skillDb is not { } row) return;
        // "locked" is about the next level, not the one he has. The top row asks for 0 and so is
        // never locked, which is why top is tested beside it.
        var (learned, locked, top) = (skillLv != 0, strengthenLv < row._needStrengthenLv, row._next_level == 0);
        desc_lbl.Text = Global.GetBuffDesc(row._buff_id, buff._desc);
        name_lbl.Text = buff._name;
        Icon.Set(icon_spr, buff._icon);
        state_lbl.Text = Global.GetTip(learned ? "LIGHTWEAPONS_LEARNED" : "LIGHTWEAPONS_NOT_LEARNED");
        up_lbl.Text = Global.GetTip(learned ? "P_S_P_3" : "LIGHTWEAPONS_LEARN");
        up_go.SetActive(!top && !locked);
        lock_lbl.Text = !top && locked ? $"[DECEB4]{Global.GetTip("P&L_W_S&3", $"[0eac00]{row._needStrengthenLv}")}" : "";
        if (!top && DisplayGround.GetBufftriggerDB(row._buff_id, row._next_level) is { } next)
        {
            nextDesc_lbl.Text = Global.GetBuffDesc(row._buff_id, next._desc);
        }
        // Before learning, the description above is already that of level 1, so a comparison would
        // show the same text twice.
        var compares = !top && learned;
        next_go.SetActive(compares);
        (bg_spr.Width, bg_spr.Height) = (Width, compares ? FullHeight : ShortHeight);
        other_go.LocalPosition = other_go.LocalPosition with { Y = compares ? -216 : -24 };
    }

    protected override void OnCreate() => this.Listen<S_C_UpSkillSucc>(LightWeaponSystemViewData.LightW_UpSkillResult, Result_UpSkill);

    private void UpClick()
    {
        if (skillDb is not null) ModelManager.Instance.Get<LightWeaponSystemViewData>().Send_UpSkill(skillDb._buff_id);
    }

    private void Result_UpSkill(S_C_UpSkillSucc answer)
    {
        // Answers about another skill are ignored.
        if (answer.skilInfo is not { } told || told.nSkillId != skillDb?._buff_id) return;
        skillLv = told.nLevel;
        // The new row brings the requirement of the level after it, so the button and the lock
        // text move on as well.
        skillDb = LightWeaponRules.Skill(told.nSkillId, skillLv) ?? skillDb;
        db = DisplayGround.GetBufftriggerDB(told.nSkillId, skillLv);
        SetState();
    }

    private void MaskClick() => UIManager.GetInstance().Close("lightweaponskill");
}
