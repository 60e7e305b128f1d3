using DataLibrary;

namespace Lantern;

/// <summary>What the player's mount has and can. From here he feeds it.</summary>
public sealed partial class MountBasePanelView : MountPageView
{
    private const int Enough = 5;

    public List<MountSkillItemView> skillList = [];
    public mountUseTipView? useTipData;

    protected override string Scene => "scene-clouds";

    public void UpClick() => OnClickUpBtn();

    public void OnClickUpBtn()
    {
        if (useTipData)
        {
            useTipData.Open();
            return;
        }
        useTipData = Global.AddWidget<mountUseTipView>(tip_tf, tip_pref);
        if (!useTipData) return;
        useTipData.Node.SetActive(true);
        useTipData.callback = logic.Send_AllUse;
        if (JsonDB.Get_MountPublicCfgDB(1) is { } row) useTipData.SetInfo(row);
    }

    public void UpdatePanel()
    {
        ShowPower();
        if (MountInfo is not { } mount) return;
        level_lbl.Text = Global.GetTip("HUD_LEVEL", mount.nLevel);
        MountValues.Show(attr_grid, mount);
        speed_lbl.Text = MountValues.SpeedOf(mount);
        SetBlood(mount);
        SetSkill(mount);
        SetRate(mount);
        SetBar(mount);
        CheckRp();
    }

    public void SetBlood(Mount.S_C_MountData mount) => blood_lbl.Text = MountValues.MainLine(mount);

    public void SetRate(Mount.S_C_MountData mount)
    {
        StarRow.Show(rateStars_go, MountValues.RateStars(mount));
        StarRow.Show(growthStars_go, MountValues.GrowthStars(mount));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<Mount.S_C_UpLevelResult>(MountBasePanelViewData.MountBase_UpResult, _ => UpdatePanel());
        this.Listen<object?>(MountBasePanelViewData.MOUNST_INFO, _ => UpdatePanel());
        this.Listen<UtilItemParam>(MountBasePanelViewData.MountBase_ClickUseItem, OnClickUseItem);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => CheckRp());
        UpdatePanel();
    }

    /// <summary>Other pages may have changed it meanwhile.</summary>
    protected override void OnEnable() => UpdatePanel();

    private void OnClickUseItem(UtilItemParam item)
    {
        if (useTipData.OrNull()?.Owns(item) == true) logic.Send_UpBtn(item.mTypeID, InterItemDef.GetItemNumInBag(item.mTypeID));
    }

    private void SetSkill(Mount.S_C_MountData mount)
    {
        for (var i = 0; i < skillList.Count; i++) skillList[i].SetInfo(mount.skillList.ElementAtOrDefault(i), i + 1, true);
        var firstFree = skillList.ElementAtOrDefault(mount.skillList.Count);
        firstFree.OrNull()?.SetAddGo(MountSkillPanelView.UsableBooks(mount).Any());
    }

    private void SetBar(Mount.S_C_MountData mount)
    {
        if (JsonDB.Get_MountLevelCfgDB(mount.nLevel) is not { } row) return;
        exp_lbl.Text = $"{mount.nExp} / {row._exp}";
        exp_spr.FillAmount = (float)mount.nExp / row._exp;
    }

    /// <summary>Lit with five or more things to feed, while the mount may still grow.</summary>
    private void CheckRp()
    {
        var common = JsonDB.Get_MountPublicCfgDB(1);
        var food = Global.SplitItemConfig(common?._expItemAddExp ?? "").Sum(item => InterItemDef.GetItemNumInBag((int)item.X));
        upRp_go.SetActive(food >= Enough && MountInfo is { } mount && mount.nLevel < JsonDB.MountLevelCfgDBDict.Count
            && mount.nLevel < My.Character.mLevel + common?._levelLimit);
    }
}
