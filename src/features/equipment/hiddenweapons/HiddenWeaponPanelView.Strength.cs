using HiddenWeapon;
using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

// Strengthening.
public sealed partial class HiddenWeaponPanelView
{
    private const int StrengthHelp = 290, ModelSetting = 2226;
    private const int Failed = 2, LostLevel = 3;

    /// <summary>Chances are told in thousandths.</summary>
    private const int Percent = 10;

    /// <summary>Where the level stands beside the next one.</summary>
    private const int LevelAside = -52;

    private UI3DModel? ui3DModel;

    private void SetStrengthUI()
    {
        if (lastSelectInfo is not { } weapon || lastSelectDB is not { } row) return;
        var level = weapon.nLevel;
        strengthLv_lbl.Text = Global.GetTip("BaoQiPanel_Tip_25", weapon.nQualityLv);
        strengthName_lbl.Text = HiddenWeaponTexts.Colour(weapon.nQuality) + row._name + HiddenWeaponTexts.Level(level);
        strengPower_lbl.Text = Global.GetTip("P_S_A_P_8", weapon.nCe);
        strengthenNum_lbl.Text = $"+{level}";
        strengthNextNum_lbl.Text = $"+{level + 1}";
        CreateStengthBaseAttri(weapon, row);
        CreateRecastHighestAttri(strengthHightestAttri_tf, weapon);
        ShowCosts(strengthItem_tf, LevelList.At(level, row._strengthen_consume));
        CheckStrengthFull(level >= HiddenWeaponRules.TopLevel(row));
        SetRate(level);
        ShowRp(strengthRp_go, Strengthening);
    }

    /// <summary>With what the next level adds, as long as there is one.</summary>
    private void CreateStengthBaseAttri(HiddenWeaponInfo weapon, hiddenWeapon_baseDB row)
    {
        if (HiddenWeaponRules.Values(row, weapon.nQuality, weapon.nLevel) is not { } now) return;
        var next = HiddenWeaponRules.Values(row, weapon.nQuality, Math.Min(weapon.nLevel + 1, HiddenWeaponRules.TopLevel(row)))!;
        ShowValues(strengthBaseAttri_tf, now.Zip(next, (own, more) => (own.Type, own.Value, more.Value - own.Value)));
    }

    private void CheckStrengthFull(bool full)
    {
        nextLevel_go.SetActive(!full);
        strengthConsum_go.SetActive(!full);
        strengthFull_go.SetActive(full);
        strength_go.SetActive(!full);
        strengthenNum_lbl.Node.QXSetX(full ? 0 : LevelAside);
    }

    private void SetRate(int level) =>
        rate_lbl.Text = Global.GetTip("G_E_P_D_1", HiddenWeaponRules.At(pubDB?._strengthen_rate, level) / Percent);

    private void SetModel(int avata)
    {
        if (ui3DModel.OrNull() is not { } stage) return;
        stage.SetRotateStatus(true);
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = ModelSetting, instanceID = avata, centerSprite = strengModel_spr });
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
        // Also after a failure, for later answers change the record that came last.
        Adopt(answer.newInfo);
        if (answer.nType == Failed)
        {
            Global.Alert(Global.GetTip("HW_Strength_Fail"));
            return;
        }
        SetStrengthUI();
        if (answer.nType == LostLevel) Global.Alert(Global.GetTip("HW_Strength_Fail2"));
        ShowCenterData();
    }
}
