using DataLibrary;

namespace Lantern;

/// <summary>A strategy that officers research for the nation, and everybody learns for himself.</summary>
public sealed partial class strategryItemView : Component
{
    private UtilStrategryParam param = null!;

    /// <summary>Courage for the next level.</summary>
    private int need;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    private bool IsForMe => param.db._job == 0 || param.db._job == My.Character.mJob;

    /// <param name="info">The strategy.</param>
    /// <param name="canLearn">The player's office may research it.</param>
    public void SetInfo(UtilStrategryParam info, bool canLearn)
    {
        param = info;
        var (skill, row) = (info.Info, info.db);
        need = row._learn_cost;
        (name_lbl.Text, attri_lbl.Text) = (row._name, row._dsc);
        Icon.Set(icon_spr, row._icon);
        learn_lbl.Text = "[E58B11]/" + Global.GetTip("NATION_LEARN", skill.curLevel);
        lv_lbl.Text = Global.GetTip("P_F_S_I_D_11783", skill.levelMax);
        learnRp_go.SetActive(CheckRp());
        Global.SetGreyRecursively(learn_go, skill.curLevel >= skill.levelMax || !IsForMe);
        Global.SetGreyRecursively(add_go, !canLearn);
        Global.SetPrice($"{Money.Courage}", $"{need}", priceIcon_spr, priceIcon_tex, price_lbl);
        var full = skill.curLevel >= row._level_max && row._next_key == 0;
        full_go.SetActive(full);
        learn_go.SetActive(!full);
        SetTip();
    }

    public UtilStrategryParam GetParam() => param;

    public bool CheckRp() =>
        param.Info.id >= 1 && param.Info.curLevel < param.Info.levelMax && My.Character.mCourage >= need && IsForMe;

    public void SetTip()
    {
        var job = param.db._job;
        tip_spr.Node.SetActive(IsForMe);
        var (ground, word) = job == 0 ? ("img_gjzl_bz1", "P&S_I&3") : ("img_gjzl_bz", "M_S_P_D_11545");
        (tip_spr.SpriteName, tip_lbl.Text) = (ground, Global.GetTip(word));
    }

    private void LearnClick()
    {
        Global.OpenCloseSound();
        if (CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(Money.Courage, need, true, false)) Hub.Send_Learn(param.db._id);
    }

    private void AddClick()
    {
        Global.OpenCloseSound();
        if (Hub.IsCanTech()) Hub.Send_ResearchSkillInfo(param.db._id);
        else Global.Alert("OFFICE_E", true);
    }
}
