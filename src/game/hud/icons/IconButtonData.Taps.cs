/*
 * Carries a tap on an icon from press to opening. OnClick shrinks the picture, OnButtonScale lets
 * it grow back, and OnButtonClicked then picks what to open by UID; great events and bosses skip
 * the motion. The shine goes out and the tap is announced without waiting for the motion to end.
 */
using System.Numerics;

namespace Lantern;

/// <summary>The icon gives way and comes back; then its function opens.</summary>
public sealed partial class IconButtonData
{
    private const int NoEventYet = 994;
    private const int DailyDeeds = 1008;
    private const float PressSeconds = 0.15f;

    /// <summary>These open without their guides.</summary>
    private static readonly int[] Unguided = [1032, 1072, 1093, 1131, 1150];

    private float clickTime;

    public void PlaySound() => Global.OpenCloseSound();

    public void TweenStop() => Motion.Kill(Node, complete: true);

    public void OnClick()
    {
        if (!CheckFuncHelper.CheckClickTime(ref clickTime)) return;
        PlaySound();
        LoggerHelper.Debug("主页面==UID===" + UID);
        if (UID is BigEvent or Boss) OnButtonClicked();
        else Motion.Scale(mICON.Node, new Vector3(0.8f, 0.8f, 1), PressSeconds).With(Ease.InSine).Then(OnButtonScale);
        // Goes before the message: SubisClicked may have the gathering icon check its shine again,
        // and by then this icon's entry is already 0.
        Seen();
        MsgDispatch.SendMsg("IconsManager_SubisClicked", UID);
    }

    public void OnButtonScale() => Motion.Scale(mICON.Node, Vector3.One, PressSeconds).With(Ease.InSine).Then(OnButtonClicked);

    /// <summary>
    /// Hub is 0, 1 or 2 for an icon that gathers others, and serves as the index of its frame.
    /// </summary>
    public void OnButtonClicked()
    {
        if (UID == BigEvent) ParseBigNewEvent(activityID);
        else if (UID == NoEventYet) Global.Alert("I_B_D_11485", true);
        else if (Hub >= 0) MsgDispatch.SendMsg("IconsManagerData_ShowHuoDongSub", Hub, true);
        else if (UID == BigPlayer && Global.uiMsgReceive is { Destroyed: false, dawanjiaGetAwardState: not 0 })
        {
            if (Global.GetGlobalConfig("DA_WAN_JIA_URL") is { Length: > 0 } address) Application.Machine.OpenAddress(address);
        }
        else SystemOpenUtil.OpenPanel(UID, UID == DailyDeeds ? 0 : null, Unguided.Contains(UID));
    }

    /// <summary>It shines no more, here or at the next login. The icon of all events goes out with the last one behind it.</summary>
    private void Seen()
    {
        if (Session is not { Destroyed: false } session || UID == session.HDUID) return;
        // Icons that gather others or stand for events are put out only on this client.
        if (Hub < 0 && UID is not (BigEvent or NoEventYet)) ToServer.misc.StopBlinkingIcon(new() { nIconId = UID });
        session.serverOpenEffectDic[UID] = 0;
        objOpenEffect.SetActive(false);
    }
}
