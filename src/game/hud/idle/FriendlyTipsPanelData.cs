namespace Lantern;

/// <summary>Reminds an idle player of what he could do now. It is always there, mostly hidden.</summary>
public sealed partial class FriendlyTipsPanelData : CustomBehavior
{
    private const int Narrowest = 400;
    private const int Margins = 64;

    public void AutoPushPanelInfo(AutoPushFunction.Msg_S2C_Apf_Main_PanelInfo? record)
    {
        var busy = G_Panel.ActiveSelf || !DisplayMap.mTarget || QxWindowMgrView.Instance is { Destroyed: false, curWindow.Destroyed: false }
            || UIManager.GetInstance().HasLimitFramePanel();
        if (busy || record is not { nKey.Count: > 0, strDisNum.Count: > 0 }) return;
        var ideas = record.nKey.Zip(record.strDisNum);
        Rows.Fill<FriendlyTipsItemData, (int Key, string Times)>(
            mItemGrid, G_ItemPrefab, ideas, (item, idea) => item.InitData(idea.Key, idea.Times));
        ground_spr.Width = Math.Max(Narrowest, (int)(mItemGrid.GetChildList().Count * mItemGrid.CellWidth) + Margins);
        close_go.QXSetX(ground_spr.Width / 2f - 6);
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
