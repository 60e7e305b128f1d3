using Lantern.Engine;

namespace Lantern;

/// <summary>Reminds an idle player of what he could do now. It is always there, mostly hidden.</summary>
public sealed partial class FriendlyTipsPanelData : CustomBehavior
{
    public void AutoPushPanelInfo(AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo? record)
    {
        var busy = G_Panel.ActiveSelf || !DisplayMap.mTarget || QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false }
            || UIManager.GetInstance().HasLimitFramePanel();
        if (busy || record is null) return;
        Rows.Fill<FriendlyTipsItemData, (int Key, string Times)>(mItemGrid, G_ItemPrefab, record.nKey.Zip(record.strDisNum), (item, entry) => item.InitData(entry.Key, entry.Times));
        G_Panel.SetActive(true);
    }

    public void ClosePanel()
    {
        MsgDispatch.SendMsg("ResetFriendlyTipsCountTime", null, true);
        G_Panel.SetActive(false);
    }

    protected override void OnCreate()
    {
        this.Listen<AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo?>("FriendlyTipsPanelLogic_AutoPushPanelInfo", AutoPushPanelInfo);
        this.Listen("FriendlyTips_ClickGoToEvent", ClosePanel);
        // He may leave the world without having closed it.
        Every(1, 1, () =>
        {
            if (G_Panel.ActiveSelf && !DisplayMap.mTarget) ClosePanel();
        });
    }
}
