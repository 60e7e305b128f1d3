using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>The mount of another player, and the looks that he has for it.</summary>
public sealed partial class ViewingMountBasePanelView : Component
{
    private const int Fashion = 21, OfOthers = 100;

    /// <summary>The player who was looked at last.</summary>
    public static uint TempId;
    public static InterGhost? mIg;

    /// <summary>The looks that he had to activate, by their type.</summary>
    public static Dictionary<int, List<fashion.FashionInfo>> allActiveFashionData = [];

    public List<MountSkillItemView> skillList = [];
    public S_C_MountData? mountData;
    public PubViweingMountShowView? mountShow;
    public PubPowerData? mPubPowerData;

    /// <summary>The type of look that this page lists.</summary>
    public int nFashionType = 4;

    /// <summary>So many fit without scrolling.</summary>
    public int showActiveFashionCount = 4;

    public void CreatPubShow()
    {
        var place = new PubViewMountShowParam(Node, 0, "", 0, null, 0, true, true, true) { scene = "scene-dawn" };
        mountShow = Global.uiMsgReceive.OrNull()?.ShowViewPubMountShowPrefab(place);
        mountShow.OrNull()?.SetData(mIg);
        ShowWhether(mountShow.OrNull()?.Info is not null);
        DearWithActiveFashionData(Ranking3DDetailData.roleAllActiveFashionData);
    }

    /// <summary>Mounts come at any time.</summary>
    public void OnNoitfyPlayerSystemInfo(S_C_MountData? mount)
    {
        if (mount is null) return;
        mountData = mount;
        if (mount.nTargetUIID != TempId || !mountShow) return;
        ShowWhether(true);
        mountShow.Info = mount;
        if (!mPubPowerData) mPubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(mountShow.foot_tf, mount.nCE);
        mPubPowerData.OrNull()?.SetPower(mount.nCE, false);
        level_lbl.Text = Global.GetTip("HUD_LEVEL", mount.nLevel);
        MountValues.Show(attr_grid, mount);
        speed_lbl.Text = MountValues.SpeedOf(mount);
        blood_lbl.Text = MountValues.MainLine(mount);
        StarRow.Show(rateStars_go, MountValues.RateStars(mount));
        StarRow.Show(growthStars_go, MountValues.GrowthStars(mount));
        for (var i = 0; i < skillList.Count; i++) skillList[i].SetInfo(mount.skillList.ElementAtOrDefault(i), i, false);
    }

    /// <param name="looks">None when the server has told of none.</param>
    public void DearWithActiveFashionData(fashion.ResFashionData? looks)
    {
        allActiveFashionData = [];
        if (looks is not null && looks.nUiId == mIg?.mID) ActiveLooks.Add(allActiveFashionData, looks.activeList);
        ShowActiveFashion();
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_MountData>(MountBasePanelViewData.MOUNST_OTHER, OnNoitfyPlayerSystemInfo);
        // Who finds himself in a chart can look at himself too.
        this.Listen<S_C_MountData>(MountBasePanelViewData.MOUNST_INFO, OnNoitfyPlayerSystemInfo);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
    }

    protected override void OnEnable() => CreatPubShow();

    protected override void OnFirstFrame() => ModelManager.Instance.Get<MountBasePanelViewData>().UpdateMountData();

    /// <summary>His looks are about to come anew.</summary>
    private static void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") == Fashion && BusParam.Get<int>(param, "talkid") == OfOthers) allActiveFashionData = [];
    }

    private void ShowWhether(bool hasMount)
    {
        mount_go.SetActive(hasMount);
        noMount_go.SetActive(!hasMount);
    }

    private void ShowActiveFashion()
    {
        var looks = ActiveLooks.OfType(allActiveFashionData, nFashionType);
        left_go.SetActive(looks.Count > 0);
        right_go.SetActive(looks.Count > 0);
        noLooks_go.SetActive(looks.Count == 0);
        Rows.Fill<RankActiveItemView, fashion.FashionInfo>(look_grid, look_pref, looks, (cell, look) => cell.InitInfo(look));
        look_sv.ContentPivot = looks.Count > showActiveFashionCount ? Pivot.Left : Pivot.Centre;
        look_sv.ResetPosition();
    }

    private void ScrollBack() => look_sv.Scroll(-look_grid.CellWidth);

    private void ScrollOn() => look_sv.Scroll(look_grid.CellWidth);
}
