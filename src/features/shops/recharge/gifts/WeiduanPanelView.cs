using Misc;

namespace Lantern;

/// <summary>The gift for whoever plays with the whole client, once. Others are told where to get it.</summary>
public sealed partial class WeiduanPanelView : Component
{
    private const string PanelName = "weiduanpanel", WholeClient = "client=pc&version=3";
    private const int Window = 2009, State = 29;

    private static bool IsWholeClient => GamePCSDK.InterfacePCsdk.GetTarnGameParamByKey("exts") == WholeClient;

    public void CloseClick() => UIManager.GetInstance().Close(PanelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        close_go.OnClick(CloseClick);
        getAward_go.OnClick(Claim);
        this.ListenRecord<S_C_WeiDuanDengLuState>(Window, State, gift =>
        {
            if (gift.nState == 1) CloseClick();
        });
        GiftItems.Fill(award_sv, award_grid, "WEI_DUAN_DENG_LU_JIANG_LI");
        btnName_lbl.Text = Global.GetTip(IsWholeClient ? "getAwardBtn" : "P&W_P&27");
    }

    private static void Claim()
    {
        if (IsWholeClient) ToServer.misc.ClaimDesktopClientReward();
        // The address may be absent.
        else if (Global.GetGlobalConfig("WEI_DUAN_DENG_LU_URL") is { Length: > 0 } address) Application.Machine.OpenAddress(address);
    }
}
