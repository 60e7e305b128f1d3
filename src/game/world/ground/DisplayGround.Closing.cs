/*
 * Ends the loading of a map. CloseLoading, held back by initflag and awaitsScene, corrects the
 * heights, removes the loading screens and then picks one follow-up: a story with the tips after
 * it, the first quest, or the tips at once. ShowNewPlayerTipsPanel decides by a setting whether a
 * newcomer sees the tips instead of the main screen.
 */
using System.Collections;

namespace Lantern;

/// <summary>The map is ready: everybody stands on it, the cover goes, and a newcomer is taken by the hand.</summary>
public partial class DisplayGround
{
    private const int StoryQuest = 150;
    private const string NewPlayerTips = "newplayertips";

    private Routine? showNewPlayerTipsCoro;

    public void CloseLoading(bool needGC)
    {
        // Once a map, and not before there is something to see.
        if (initflag == Shown || awaitsScene) return;
        ForceUpdateHeight();
        if (needGC) Global.GC_Unload();
        if (!Global.mInterClient)
        {
            // Without a client there is nothing to show. initflag stays as it was, so a later call
            // can still finish the map.
            MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, false);
            return;
        }
        CloseAllLoadingMapUI();
        // Further calls now return at the top until initflag changes, as it does in CleanMap and
        // processVDMOK.
        initflag = Shown;
        if (StoryManager.instance is { Destroyed: false } stories && stories.TryPlayStory())
        {
            // An earlier wait would open the tips a second time, so it is stopped first. CleanMap
            // stops it as well when the map is left.
            showNewPlayerTipsCoro?.Stop();
            showNewPlayerTipsCoro = StartRoutine(WaitForStoryOver());
        }
        else if (Global.GetGlobalConfig("NewPlayer_OPEN") == "0" && DisplayMap.mIsFirstInGame)
        {
            // Cleared here because this branch skips ShowNewPlayerTipsPanel, which would otherwise
            // do it; the quest is started by the first map only.
            DisplayMap.mIsFirstInGame = false;
            XmlDataParse.mInstance.OrNull()?.StartToDoTask(StoryQuest);
        }
        else ShowNewPlayerTipsPanel();
    }

    /// <summary>Now that the ground is known, everybody is put upon it.</summary>
    public void ForceUpdateHeight()
    {
        if (DisplayMap.mTarget is { Destroyed: false } player && Global.mInterClient is { Destroyed: false, mMainCharacter: var me })
        {
            player.SetPositionLogic(me.mX, me.mY);
        }
        foreach (var thing in DisplayMap.mLayerMid?.mObjs ?? [])
        {
            if (!thing) continue;
            var ground = GameRecastManager._instance.Snap(thing.GetTransformXYZ(), ref thing.checkIdSwim);
            // Where Snap finds no ground the thing keeps its old position. The error is logged and
            // the loop goes on, so one bad place doesn't hold up the others.
            if (ground is { } place) thing.Node.LocalPosition = place;
            else LoggerHelper.Error("无效位置（processVDMOK）");
            thing.forceUpdateTf();
        }
    }

    public void CloseAllLoadingMapUI()
    {
        DisplayMap.ChangeMapLoading = false;
        MsgDispatch.SendMsg(LocalMsgType.QUITMAPLOADING);
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
        MsgDispatch.SendMsg(LocalMsgType.HIDEBG, null, true);
        LessLifeWarn.couldShow = true;
        MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, true);
    }

    /// <summary>
    /// A story manager that is destroyed while it plays ends the wait just like a finished story.
    /// </summary>
    public IEnumerator WaitForStoryOver()
    {
        while (StoryManager.instance is { Destroyed: false, IsBusy: true }) yield return null;
        ShowNewPlayerTipsPanel();
    }

    public void ShowNewPlayerTipsPanel()
    {
        var kind = Global.GetGlobalConfig("SHOW_NEWPLAYERTIPS_TYPE");
        if (kind == "2") ToServer.misc.NewcomerScreenAfterMapLoad();
        if (kind != "1") return;
        var panels = UIManager.GetInstance();
        // An open panel counts too: by a second call mIsFirstInGame is already false, and without
        // this test the main screen would come back while the tips are still up.
        var begins = DisplayMap.mIsFirstInGame || panels.IsPanelDisplay(NewPlayerTips);
        ShowMainScreen(!begins);
        if (!begins) return;
        if (!panels.IsPanelDisplay(NewPlayerTips)) UIManager.OpenPanel(NewPlayerTips);
        DisplayMap.mIsFirstInGame = false;
    }

    /// <summary>Hidden it still works: panels on it must not start anew.</summary>
    public static void ShowMainScreen(bool show)
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        if (shell._ChatMessage) shell._ChatMessage.Node.SetActive(show);
        if (shell._GamePanelController) shell._GamePanelController.Node.SetActive(show);
        if (shell.mMainPanel) shell.mMainPanel.Alpha = show ? 1 : 0.001f;
    }
}
