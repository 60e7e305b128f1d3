using HiddenWeapon;

namespace Lantern;

// Strengthening.
public sealed partial class HiddenWeaponPanelView
{
    private const int StrengthHelp = 290;
    private const int Failed = 2, LostLevel = 3;

    /// <summary>Chances are told in thousandths.</summary>
    private const int Percent = 10;

    private UI3DModel? ui3DModel;

    private void SetStrengthUI()
    {
        if (lastSelectInfo is not { } weapon || lastSelectDB is not { } row) return;
        var (level, top) = (weapon.nLevel, HiddenWeaponRules.TopLevel(row));
        strengthLv_lbl.Text = Global.GetTip("BaoQiPanel_Tip_25", weapon.nQualityLv);
        strengthName_lbl.Text = HiddenWeaponTexts.Colour(weapon.nQuality) + row._name + (level > 0 ? $"+{level}" : "");
        strengPower_lbl.Text = Global.GetTip("P_S_A_P_8", weapon.nCe);
        strengthenNum_lbl.Text = $"+{level}";
        strengthNextNum_lbl.Text = $"+{level + 1}";
        nextLevel_go.SetActive(level < top);
        strengthConsum_go.SetActive(level < top);
        strengthFull_go.SetActive(level >= top);
        if (HiddenWeaponRules.Values(row, weapon.nQuality, level) is { } now)
        {
            var next = level < top ? HiddenWeaponRules.Values(row, weapon.nQuality, level + 1) ?? now : now;
            ShowValues(strengthBaseAttri_tf, now.Zip(next, (own, more) => (own.Type, own.Value, more.Value - own.Value)));
        }
        CreateRecastHighestAttri(strengthHightestAttri_tf, weapon);
        ShowCosts(strengthItem_tf, LevelList.At(level, row._strengthen_consume));
        rate_lbl.Text = Global.GetTip("G_E_P_D_1", HiddenWeaponRules.At(pubDB?._strengthen_rate, level) / Percent);
        ShowRp(strengthRp_go, Strengthening);
    }

    private void SetModel(int avata)
    {
        if (ui3DModel.OrNull() is not { } stage) return;
        stage.SetRotateStatus(true);
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = Whole, instanceID = avata, centerSprite = strengModel_spr });
    }

    private void StrengthClick()
    {
        if (lastSelectInfo is { } weapon) viewData.Send_Strengthen(weapon.nId, nAutoBuy);
    }

    private void StrengGouClick()
    {
        strengGouSpr_go.SetActive(!strengGouSpr_go.ActiveSelf);
        nAutoBuy = strengGouSpr_go.ActiveSelf ? 1 : 0;
    }

    private void StrengthHelpClick() => Global.ShowHelp(StrengthHelp);

    private void Result_Strength(S_C_HiddenWeapon_Strengthen answer)
    {
        if (answer.nType == Failed)
        {
            Global.Alert(Global.GetTip("HW_Strength_Fail"));
            return;
        }
        Adopt(answer.newInfo);
        SetStrengthUI();
        if (answer.nType == LostLevel) Global.Alert(Global.GetTip("HW_Strength_Fail2"));
        ShowCenterData();
    }

    /// <summary>The chosen weapon has changed.</summary>
    private void Adopt(HiddenWeaponInfo? told)
    {
        if (told is null || told.nId != lastSelectInfo?.nId) return;
        lastSelectInfo = told;
        if (lastSelectItem) lastSelectItem.SetInfo(told);
        ShowOwned(told);
    }
}
