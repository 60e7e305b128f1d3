/*
 * Takes the player to another place and shows the effects around him. Fly keeps the request and
 * asks the server. OnBeforeFlyCheckResult gets the answer and either shows a tip or hands the kept
 * request to PlayTPPreEffect, which shows the portal and announces the progress. CancelFly takes
 * this back for as long as flyEffect holds a portal.
 */
using System.Numerics;

namespace Lantern;

// From one place to another in no time, and what shines around him.
public partial class Player3DMain
{
    private const string PortalPool = "PortalPreEffPool";
    private const float PortalSeconds = 1.25f;
    private const int LevelUpShake = 21;

    private static readonly Vector3 PortalPlace = new(0.27f, -0.16f, 0.04f);

    private FlyParam? saveFlyParam;
    private Node? flyEffect;
    private Node? mLevelUpEffect;

    /// <summary>If the server lets him.</summary>
    public void Fly(FlyParam param)
    {
        if (ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().isGuiding) return;
        // Clears away the portal of an earlier flight before its request is overwritten.
        CancelFly();
        saveFlyParam = param;
        ToServer.ClientOperThroughServer.MayPlayerFlyToThisMap(param.mapName);
    }

    public void OnBeforeFlyCheckResult(bool allowed)
    {
        if (!allowed) Global.Alert(Global.GetTip("P_DM_10542"));
        else if (saveFlyParam is { } param) PlayTPPreEffect(param);
    }

    public void PlayTPPreEffect(FlyParam param)
    {
        // With a flyTime of 0 there is no portal and the UI stays, but both messages still go out.
        if (param.flyTime > 0)
        {
            if (flyEffect) PoolManager.Instance().Recycle(PortalPool, flyEffect);
            flyEffect = PoolManager.Instance().Spawn(PortalPool, Node);
            if (flyEffect)
            {
                flyEffect.LocalPosition = PortalPlace;
                // Once the callback has emptied the field, CancelFly returns at once and sends no
                // cancel message.
                flyEffect.Need<AutoRecyclePool>().SetAutoRecycle(PortalPool, PortalSeconds, () => flyEffect = null);
            }
            Global.UISlideOut();
        }
        MsgDispatch.SendMsg(LocalMsgType.FLY_PROGRESS_BEGIN, param);
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "fly", true);
    }

    public void CancelFly()
    {
        if (!flyEffect) return;
        PoolManager.Instance().Recycle(PortalPool, flyEffect);
        flyEffect = null;
        MsgDispatch.SendMsg(LocalMsgType.FLY_PROGRESS_BEGIN, FlyParam.CreateCancelParam());
        MsgDispatch.SendMsg(LocalMsgType.STOP_SOUND, "fly", true);
        Global.UISlideIn();
    }

    public void PlayLevelUpEffect()
    {
        if (mLevelUpEffect) mLevelUpEffect.QXHideShow();
        else SkillEffect3DLoader.LoadEffect("effect3dlevelup", ShowLevelUp, null, false);
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "upgradelevel", true);
        CameraShakeEffectManager.Instance.DoShake(LevelUpShake, "MainGame");
    }

    private void ShowLevelUp(object? retValue, object? param)
    {
        if (retValue is not Node { Destroyed: false } effect) return;
        // Two level-ups before the effect is loaded both end here; the later copy replaces the
        // earlier, so only one is kept.
        if (mLevelUpEffect) mLevelUpEffect.Destroy();
        mLevelUpEffect = effect.Copy(mPlayer3DRenderComponent.playerModelTransform).QXReset();
    }
}
