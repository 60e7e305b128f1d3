using DataLibrary;

namespace Lantern;

/// <summary>A page of the mount window: the mount on its stage to the left, with its power below.</summary>
public abstract class MountPageView : Component
{
    protected readonly MountBasePanelViewData logic = ModelManager.Instance.Get<MountBasePanelViewData>();

    public PubMountShowView? mountShow;
    public PubPowerData? mPubPowerData;

    /// <summary>None until the server has told.</summary>
    public Mount.S_C_MountData? MountInfo => logic.mountInfo;

    /// <summary>The painting behind the mount.</summary>
    protected abstract string Scene { get; }

    protected override void OnCreate()
    {
        mountShow = Global.uiMsgReceive.OrNull()?.ShowPubMountShowPrefab(new(Node, 0, "", 0, null, 0, true, true, true) { scene = Scene });
        if (mountShow) mPubPowerData = Global.uiMsgReceive!.AddPubPower(mountShow.foot_tf, MountInfo?.nCE ?? 0);
        this.Listen<object?>(MountBasePanelViewData.MOUNST_INFO, _ => ShowPower());
    }

    /// <summary>On the button that begins and ends raising by itself.</summary>
    protected static string WordOfAutomatic(bool isOn) => Global.GetTip(isOn ? "T_T_P_L_10223" : "MOUNTS_AUTOMATIC");

    protected void ShowPower() => mPubPowerData.OrNull()?.SetPower(MountInfo?.nCE ?? 0, true);
}
