using System.Collections;

namespace Lantern;

/// <summary>The player arrives on a map and leaves it.</summary>
public partial class GameMsgReceive
{
    private const int Stronger = 1456;

    /// <summary>He has left for a map that seemed to have the same scene.</summary>
    private bool coveredLightly;

    private static InterClient? Session => Global.mInterClient.OrNull();

    private static InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    /// <summary>The player as the server knows him; none while there is no session.</summary>
    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static Player3DMain? Player => DisplayMap.mTarget.OrNull();

    private static InterGhost? Record(uint id) => Map?.Ghost(id);

    public void Process_CHARACTER_LOAD()
    {
        GameKeshManager.instance.Login();
        NearNPCscrid = NearPlantScrid = 0;
        if (Global.uiMsgReceive is not { Destroyed: false } shell || Me is not { } me) return;
        LastMainCharacterHP = me.mHp;
        if (shell._LessLifeWarn) shell._LessLifeWarn.lastHp = me.mHp;
        shell.InGame();
        shell.Rotary.OrNull()?.Init();
    }

    public void Process_MAP_ENTER(InterMap map)
    {
        if (Me is not { } me) return;
        LoggerHelper.Debug($"Process_MAP_ENTER{map.mMap_ID}  mMapFile:{map.mMapFile}  mName:{map.mName}");
        UIEffectManager.Instance.UnloadEff();
        (DisplayMap.mIsOutHookPoint, DisplayMap.mHookPoint) = (false, default);
        (DisplayMap.mOneAttack, DisplayMap.mOneSkill) = (false, 0);
        StopWhatLoads();
        if (DisplayMap.initflag) LeaveLastMap();
        else BeginPlaying();
        DisplayMap.entermap(map.mMapFile ?? "", map.mWeather, me.mX, me.mY);
        LeftTopControllerView.Instance.OrNull()?.UpdateHpMp();
        Global.uiMsgReceive.OrNull()?.LoginMusicSlowDown();
        if (Player is { } player) processPlayer_Buff(player.mParam);
        Global.uiMsgReceive.OrNull()?.littleMap.OrNull()?.RefreshNeedHelpButton();
        switch (Global.MapRow?._automatic_fighting)
        {
            case 1: StartRoutine(Next2FrameToHook()); break;
            case 2: HookController.instance.OrNull()?.SetWait(); break;
        }
        MsgDispatch.SendMsg(LocalMsgType.PRE_LOAD_ON_LOADING);
        if (OwnsStrengthener(me)) MsgDispatch.SendMsg("DownController_ShowBecomeStrBtn", true, true);
    }

    public void Process_MAP_LEAVE()
    {
        NearNPCscrid = NearPlantScrid = 0;
        MeetList.Clear();
        CoverMap();
        ClearBossUseSkillEffect();
        Global.UISlideIn();
    }

    /// <summary>Takes everybody and everything but the player off the map.</summary>
    public void CleanPlayerItem()
    {
        otherPlayerParent.OrNull()?.DestroyChildren();
        dropItemParent.OrNull()?.DestroyChildren();
    }

    private static bool OwnsStrengthener(InterCharacter me) => Session!.BagItemNumDic.GetValueOrDefault(Stronger) > 0
        && JsonDB.Get_itemdefDB(Stronger) is { } item && me.mLevel >= item._need_level;

    private void CoverMap()
    {
        coveredLightly = DisplayMap.IsSameMapVdm();
        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, coveredLightly ? 1 : 0, true);
        if (!coveredLightly) UIManager.GetInstance().CloseAll("chatpanel");
    }

    private static void StopWhatLoads()
    {
        Player3DMain.StopWork();
        ConfirmWindow.Instance.OrNull()?.mContent.QXHide();
    }

    private static void BeginPlaying()
    {
        DisplayMap.mIsDoingTask = false;
        TimerManager.LoginTime = Clock.Wall.GetUtcNow().Ticks;
        Session!.OpenMail();
    }

    private void LeaveLastMap()
    {
        // Where he goes was not known yet when he left.
        if (coveredLightly && !DisplayMap.IsSameMapVdm()) CoverMap();
        coveredLightly = false;
        MsgDispatch.SendMsg(LocalMsgType.ChANGEMAP, false);
        DisplayMap.ChangeMapLoading = true;
        MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, false);
        DisplayMap.SetmAutoFightState(0);
        if (Player is { } player)
        {
            if (!DisplayMap.mIsCrossAuto) player.StopAutoMove();
            player.Node.Destroy();
        }
        DisplayMap.mIsStopDoingSth = true;
        DisplayMap.mIsPickUpItem = false;
        MeetList.Clear();
        CleanPlayerItem();
        DisplayMap.CleanData(true);
        XmlDataParse.ClearTargetSelect(false);
    }

    private static IEnumerator Next2FrameToHook()
    {
        yield return null;
        MsgDispatch.SendMsg("hook", true);
    }
}
