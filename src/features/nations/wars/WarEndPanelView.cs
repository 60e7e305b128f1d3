using DataLibrary;

namespace Lantern;

/// <summary>How a war has ended, with those who fought in it: one of nations, one of their camps, or the escort of a princess.</summary>
public sealed partial class WarEndPanelView : CustomBehavior
{
    public const string panelName = "warendpanel";

    private const string Ours = "img_gzjs_bficon", Theirs = "img_gzjs_dficon";
    private const string Victory = "img_shengli", Defeat = "img_shibai", Draw = "img_pingju";

    /// <summary>Rows of a side; its total counts everybody.</summary>
    private const int MostRows = 20;

    public int lkillNum, rKillNum;

    public override void Init(object? param)
    {
        exit_go.SetActive(param is CampWar.S_C_EndDisplay);
        reward_tf.SetActive(param is CampWar.S_C_EndDisplay);
        closeTips_go.SetActive(!exit_go.ActiveSelf);
        switch (param)
        {
            case Country.s_c_country_war_end_panel war: ShowNations(war); break;
            case CampWar.S_C_EndDisplay war: ShowCamps(war); break;
            case EscortPrincess.S_C_KillEnemyRank { offensiveInfo: not null, defenderInfo: not null } escort: ShowEscort(escort); break;
        }
    }

    /// <summary>The result of a camp war goes with the battlefield.</summary>
    public void MaskClick()
    {
        if (Info is null && princessResultInfo is null) return;
        UIManager.GetInstance().Close(panelName);
        ModelManager.Instance.Get<NationSystemPanelViewData>().Send_WarOpneInfo();
        Global.OpenCloseSound();
    }

    private void ShowSides(int left, int right)
    {
        lNation_spr.SpriteName = Global.SetCardNationIcon(left);
        rNation_spr.SpriteName = Global.SetCardNationIcon(right);
        (lState_spr.SpriteName, rState_spr.SpriteName) = WarSides.IsOurs(left, right) ? (Ours, Theirs) : (Theirs, Ours);
    }

    private void ShowTotals(string title, int seconds)
    {
        title_tex.SpriteName = title;
        Global.SetGrey(ribbon_spr, title == Defeat);
        time_lbl.Text = Global.GetTip("USETIME") + TimeFormatHelper.Second2Display(seconds);
        lKillNum_lbl.Text = "/" + Global.GetTip("N_K_N", lkillNum);
        rKillNum_lbl.Text = Global.GetTip("N_K_N", rKillNum) + "/";
    }

    private void CreateMyItem(Action<warEndRoleItemView> fill)
    {
        if (Global.AddWidget<warEndRoleItemView>(myRank_tf, item_pref) is not { } own) return;
        own.Node.SetActive(true);
        own.bg_spr.SpriteName = "row-jade";
        fill(own);
    }
}
