using HiddenWeapon;
using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

/// <summary>All about one of the player's hidden weapons, with the ways to the pages where he works on it.</summary>
public sealed partial class hiddenWeaponAttriPanelView : CustomBehavior
{
    private const string NameColour = "[0B94CF]", ValueColour = "[C98A57]";
    private const int TextAt = 64;

    /// <summary>The page that he wants to go to.</summary>
    public int goSystemId;

    public int nId;

    private HiddenWeaponInfo? Info;
    private hiddenWeapon_baseDB? DB;

    public override void Init(object? param)
    {
        if (param is not HiddenWeaponInfo weapon || JsonDB.Get_hiddenWeapon_baseDB(weapon.nId) is not { } row) return;
        (Info, nId, DB) = (weapon, weapon.nId, row);
        refineLv_lbl.Text = weapon.nSuitLv > 0 ? $"Lv {weapon.nSuitLv}" : "";
        name_lbl.Text = HiddenWeaponTexts.ColouredName(weapon, row) + HiddenWeaponTexts.Level(weapon.nLevel);
        Icon.Set(icon_spr, row._icon);
        quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(weapon.nQuality);
        power_lbl.Text = Global.GetTip("P_S_A_P_8", weapon.nCe);
        baseAttri_lbl.Text = string.Join('\n',
            from value in HiddenWeaponRules.Values(row, weapon.nQuality, weapon.nLevel) ?? []
            let name = Global.GetDBAttriTypeName(value.Type, false)
            select $"{NameColour}{name}: [-]{ValueColour}{Global.GetAttributeNum(value.Type, value.Value)}[-]");
        highestAttri_lbl.Text = string.Join('\n', HiddenWeaponTexts.Powers(weapon, (name, value) => $"{ValueColour}{name} +{value}[-]"));
        ShowSet(weapon.nSuitType);
        HiddenWeaponTexts.ShowRedPoint(strengthRp_go, nId, Strengthening);
        HiddenWeaponTexts.ShowRedPoint(recastRp_go, nId, Recasting);
        HiddenWeaponTexts.ShowRedPoint(refineRp_go, nId, Quenching);
    }

    private void ShowSet(int force)
    {
        tag_spr.SpriteName = HiddenWeaponTexts.Data.GetSuitType(force);
        suitNum_lbl.Text = "";
        noneSuitNum_go.SetActive(force < 1);
        var tiers = HiddenWeaponTexts.Data.suitAttriDic.GetValueOrDefault(force) ?? [];
        var active = HiddenWeaponTexts.Data.typeDic.GetValueOrDefault(force);
        Rows.Fill<refineAttriItemView, KeyValuePair<int, Dictionary<int, int>>>(refineAttri_tf, refineAttriItem_pref, tiers, (line, tier) =>
        {
            line.SetInfo(tier.Key, string.Join('\n',
                from value in tier.Value
                let name = StringHelper.AddAttributeNameWithSpace(Global.GetDBAttriTypeName(value.Key, false))
                select $"{name} {Global.GetAttributeNum(value.Key, value.Value)}"));
            line.SetPos(TextAt);
            line.SetGrey(active < tier.Key);
        });
        if (tiers.Count > 0) suitNum_lbl.Text = $"{HiddenWeaponTexts.SetName(force)}{active}/{tiers.Keys.Last()}";
    }

    private void StrengthClick() => GoTo(Strengthening);

    private void RecastClick() => GoTo(Recasting);

    private void RefineClick() => GoTo(Quenching);

    private void GoTo(int page)
    {
        goSystemId = page;
        Close();
        MsgDispatch.SendMsg(HiddenWeapon_ClickJump, this);
    }

    private void MaskClick() => Close();

    private static void Close() => UIManager.GetInstance().Close("hiddenweaponattripanel");
}
