using HiddenWeapon;
using static DataLibrary.HiddenWeaponSystemViewData;

namespace Lantern;

// Recasting: the weapon as it is, beside what was rolled for it.
public sealed partial class HiddenWeaponPanelView
{
    private const int RecastHelp = 291;

    private void Result_Recast(S_C_HiddenWeapon_Recast answer)
    {
        readFirst.Answered();
        if (answer.nType == TakeRolled) Adopt(answer.newInfo);
        if (lastSelectInfo is not { } weapon || (answer.newInfo is { } about && about.nId != weapon.nId)) return;
        var rolled = answer.nType == TakeRolled ? null : answer.newInfo;
        change_go.SetActive(rolled is not null);
        highest_go.SetActive(rolled is not null);
        recastTip_go.SetActive(rolled is null);
        if (rolled is not null) ShowRolled(weapon, rolled);
        SetRecastUI();
        ShowCenterData();
    }

    private void SetRecastUI()
    {
        if (lastSelectInfo is not { } weapon || lastSelectDB is not { } row) return;
        SetRecastIcon(nowIcon_spr, nowQuaBg_spr, weapon);
        SetNowRecastPowerAndName(weapon);
        CreateRecastBaseAttri(nowBaseAttri_tf, weapon.nQuality);
        CreateRecastHighestAttri(highestAttri_tf, weapon);
        ShowCosts(recastItem_tf, row._recast_consume.Select(cost => (cost._key, cost._value)));
        ShowRp(recastRp_go, Recasting);
    }

    private void ShowRolled(HiddenWeaponInfo weapon, HiddenWeaponInfo rolled)
    {
        SetRecastIcon(recastIcon_spr, recastQuaBg_spr, rolled);
        SetRecastPowerAndName(rolled, rolled.nCe - weapon.nCe);
        CreateRecastBaseAttri(recastBaseAttri_tf, rolled.nQuality);
        CreateRecastHighestAttri(recastHighestAttri_tf, rolled);
    }

    private void SetRecastIcon(Sprite icon, Sprite frame, HiddenWeaponInfo info)
    {
        Icon.Set(icon, lastSelectDB?._icon ?? "");
        frame.SpriteName = EquipUtil.GetQualityBgSprName(info.nQuality);
    }

    private void SetNowRecastPowerAndName(HiddenWeaponInfo info)
    {
        nowName_lbl.Text = HiddenWeaponTexts.ColouredName(info, lastSelectDB);
        nowPower_lbl.Text = Global.GetTip("P_S_A_P_8", info.nCe);
    }

    private void SetRecastPowerAndName(HiddenWeaponInfo info, long gain)
    {
        recastName_lbl.Text = HiddenWeaponTexts.ColouredName(info, lastSelectDB);
        recastPower_lbl.Text = Global.GetTip("P_S_A_P_8", info.nCe);
        recastArrow_spr.SpriteName = gain < 1 ? hiddenWeaponAttriItemView.Worse : hiddenWeaponAttriItemView.Better;
        recastArrow_spr.Node.SetActive(gain != 0);
        changeRp_go.SetActive(gain > 0);
    }

    /// <summary>What a quality gives before any strengthening, and how it differs from the weapon's own.</summary>
    private void CreateRecastBaseAttri(Grid parent, int quality)
    {
        if (lastSelectInfo is not { } weapon || HiddenWeaponRules.Values(lastSelectDB!, quality, 0) is not { } shown) return;
        var own = HiddenWeaponRules.Values(lastSelectDB!, weapon.nQuality, 0) ?? [];
        var types = shown.Concat(own).Select(value => value.Type).Distinct();
        ShowValues(parent, types.Select(type => (type, Of(shown, type), Of(shown, type) - Of(own, type))));

        static long Of(List<(int Type, long Value)> values, int type) => values.Find(value => value.Type == type).Value;
    }

    private void RecastClick()
    {
        if (lastSelectInfo is not { } weapon) return;
        // The second tap of two would pay for another roll in place of one that nobody has seen.
        readFirst.Begin(ReadFirst.UntilAnswered);
        viewData.Send_Recast(RollAnew, weapon.nId);
    }

    /// <summary>What is no stronger he has to want twice.</summary>
    private void ChangeClick()
    {
        if (changeRp_go.ActiveSelf) Take();
        else Confirm.Ask(Global.GetTip("HWRecast_Change_Tip"), Take);

        void Take()
        {
            if (lastSelectInfo is { } weapon) viewData.Send_Recast(TakeRolled, weapon.nId);
        }
    }

    private void RecastHelpClick() => Global.ShowHelp(RecastHelp);
}
