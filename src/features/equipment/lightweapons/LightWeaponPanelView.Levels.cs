/*
 * Shows the shared level with its cost and skills, and takes in the answers to raising either. The
 * level row lvDb is loaded by SetShowRightUI, which then calls ShowLevelValues to set isMaxLv.
 * SetIntensifyRightUI reads both, so it has to run after that.
 */
using LightWeaponSystem;

namespace Lantern;

// The level that all light weapons share, and the skills that come with it.
public sealed partial class LightWeaponPanelView
{
    private lightWeaponLevelDB? lvDb;
    private bool isMaxLv;

    /// <summary>Levels add to the same attributes, in the same order, as the steps of a weapon.</summary>
    private void ShowLevelValues(lightWeaponStepDB step)
    {
        isMaxLv = lvDb is { _nextLevel: 0 };
        var next = isMaxLv ? null : JsonDB.Get_lightWeaponLevelDB(lvDb?._nextLevel ?? 0)?._addAttr;
        // Keys come from the weapon's step and values from the level row, matched by index alone;
        // a missing entry counts as 0.
        FillValues(
            intensifyAttri_tf, intensifyAttri_pref,
            step._base_attributes.Select((pair, i) => new DBVector2(pair._key, ValueAt(lvDb?._addAttr, i))),
            (i, value) => ValueAt(next, i) - value);
    }

    private void SetIntensifyRightUI()
    {
        if (lvDb is { } row)
        {
            CreateNeedItem(row._consume, intensifyNeedItem_tf);
            intensifyLv_lbl.Text = Global.GetTip("P&S_B_L_P&8") + row._level;
            addNum_lbl.Text = (row._level + 1).ToString();
            nextAttri_lbl.Text = row._desc;
            intensifyMax_go.SetActive(isMaxLv);
            arrow_go.SetActive(!isMaxLv);
            up_go.SetActive(!isMaxLv);
            intensifyNeedItem_tf.Node.SetActive(!isMaxLv);
        }
        CreatSkillItem();
    }

    private void CreatSkillItem()
    {
        if (openInfo is null) return;
        // Sorts the kept list itself, so a skill holds its place whatever order the server sends.
        openInfo.skillList.Sort((one, other) => one.nSkillId.CompareTo(other.nSkillId));
        Rows.Fill<lightWeaponSkilItemView, lightWeaponSkill>(
            skillItem_tf, lightWeaponSkilItem_pref, openInfo.skillList,
            (cell, skill) => cell.SetInfo(skill, openInfo.nStrengthenLv, haveActiveWeapon));
    }

    private void UpClick() => viewData.Send_UpWeapon();

    /// <summary>
    /// The new level goes in first because all the calls below read it: the level row, the slots
    /// and skills that are given nStrengthenLv, and the red points, whose next cost has changed.
    /// </summary>
    private void Result_UpLightWeapon(S_C_StrengthenSucc answer)
    {
        if (openInfo is null) return;
        openInfo.nStrengthenLv = answer.nStrengthenLv;
        SetShowRightUI();
        SetIntensifyRightUI();
        SetInscriptionRightUI();
        Process_Item_Change();
    }

    private void Result_UpSkill(S_C_UpSkillSucc answer)
    {
        if (openInfo is null || answer.skilInfo is not { } told) return;
        for (var i = 0; i < openInfo.skillList.Count; i++)
        {
            // Swaps the entry in place; a skill that is not in the list is not added.
            if (openInfo.skillList[i].nSkillId == told.nSkillId) openInfo.skillList[i] = told;
        }
        CreatSkillItem();
    }
}
