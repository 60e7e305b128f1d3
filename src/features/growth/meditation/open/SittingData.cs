using LogicLibrary;

namespace Lantern;

/// <summary>Sitting down to meditate. He counts as sitting from his wish on; then the server's word holds.</summary>
public sealed partial class SittingData : Component
{
    public static SittingData? Instance;

    private static SittingLogic Logic => ModelManager.Instance.Get<SittingLogic>();

    public void SittingClick()
    {
        if (DisplayMap.mIsSitting) CanelSitting();
        else GoSitting(true);
    }

    /// <summary>Where the map allows it; says why not when asked to.</summary>
    public void GoSitting(bool needAlert)
    {
        if (!Logic.CheckMapCanSitting())
        {
            if (needAlert) Global.Alert("ALERT_MAP_CANNOT_SITTING", true);
            return;
        }
        Logic.GoSitting();
        ShowSitting();
    }

    /// <summary>Gets up again.</summary>
    public void CanelSitting()
    {
        if (Logic.CheckMapCanSitting()) Logic.CanelSitting();
        HideSitting();
    }

    public void ShowSitting() => ShowStatus(true);

    public void HideSitting() => ShowStatus(false);

    protected override void OnCreate()
    {
        Instance = this;
        this.Listen<object?>(InterProtocol.S_C_OnLineMeditationStatusChange, ChangeSittingState);
        this.Listen<int>("ChangeSittingMsgPos", ChangeSittingMsgPos);
        this.Listen<OnLineMeditation.S_C_StatusBar?>("DuiJiuDangGe_StatusBar", UpdateSittingMsg);
        this.Listen(LocalMsgType.BACKLOGIN, HideSitting);
        this.Listen(LocalMsgType.BACKSELECTCHAR, HideSitting);
        this.Listen(InterProtocol.cResConnetSta, HideSitting);
        this.Listen(InterProtocol.cNotifySessionClosed, HideSitting);
    }
}
