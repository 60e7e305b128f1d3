using System.Collections;

namespace Lantern;

/// <summary>
/// Plays the scenes of the story, each once for a character and in their order. The next one is loaded beforehand; one plays as
/// soon as its conditions hold, and the screen is its own until it ends.
/// </summary>
public sealed partial class StoryManager : Component
{
    public static StoryManager? instance;

    public readonly List<int> waitStoryIDs = [];
    public readonly List<int> completeStoryIDs = [];
    public readonly List<int> preloadStoryIDs = [];

    /// <summary>The list of scenes has been made; without it, whatever arrives is too late.</summary>
    public bool isInitStorySuccess;

    public Action? onPlayStoryFinished;
    public Node? currentStoryObj;
    public TimelinePlayer? currentStory;
    public storyConfigDB? currentStoryConfig;
    public Routine? waitForPlayCoroutine;
    public bool isPlaying;

    private DelayedCall? ending;

    /// <summary>The condition of a scene, with a parameter each.</summary>
    public enum StoryConditionType
    {
        FirstEnterCommonMap = 1,
        FirstEnterDupMap = 2,
        HaveMainTask = 3,
        HaveOtherTask = 4,
    }

    /// <summary>There is one from the first question on.</summary>
    public static StoryManager _instance =>
        instance is { Destroyed: false } known ? known : instance = new Node(nameof(StoryManager)).Add<StoryManager>();

    public static bool IsTalking => NpcTalkPanelView.Instance is { Destroyed: false, objContent.ActiveSelf: true };

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static Node? Ground => Global.uiMsgReceive.OrNull()?._DisplayGround.OrNull()?.mMapItem;

    /// <summary>What the character has seen already.</summary>
    public void GetStoryRecord(List<int> serverStoryIDs)
    {
        InitStoryConfigID();
        foreach (var story in serverStoryIDs)
        {
            completeStoryIDs.Add(story);
            waitStoryIDs.Remove(story);
            LoggerHelper.Debug("StoryManager.GetStoryRecord,storyID:" + story);
        }
        PreloadNext();
    }

    /// <summary>False when no scene is due.</summary>
    public bool TryPlayStory()
    {
        var due = waitStoryIDs.Where(story => !IsCompleteStory(story)).Select(story => JsonDB.Get_storyConfigDB(story))
            .FirstOrDefault(row => row is not null && CheckConditions(row._triggerType, row._param));
        if (due is null) return false;
        waitForPlayCoroutine?.Stop();
        waitForPlayCoroutine = StartRoutine(WaitForPlay(due, false));
        return true;
    }

    /// <summary>
    /// A scene that belongs to no story, as often as somebody likes. It has been seen, or could not be loaded, when he is told.
    /// </summary>
    /// <returns>For whoever wants to stop it before it begins; none without such a scene.</returns>
    public Routine? PlayNow(int story, Action? over = null)
    {
        if (JsonDB.Get_storyConfigDB(story) is not { } row) return null;
        waitForPlayCoroutine?.Stop();
        return waitForPlayCoroutine = StartRoutine(WaitForPlayNow(row, over));
    }

    public bool IsPlayStorying() => isPlaying;

    /// <summary>A scene plays, or is about to.</summary>
    public bool IsBusy => isPlaying || waitForPlayCoroutine is { Done: false };

    public bool IsCompleteStory(int storyID) => completeStoryIDs.Contains(storyID);

    /// <summary>All of them must hold.</summary>
    public bool CheckConditions(int[] conditionList, string[] paramList)
    {
        for (var i = 0; i < conditionList.Length; i++)
        {
            var param = paramList.ElementAtOrDefault(i) ?? "";
            var holds = (StoryConditionType)conditionList[i] switch
            {
                StoryConditionType.FirstEnterCommonMap or StoryConditionType.FirstEnterDupMap =>
                    Global.mInterClient.OrNull()?.mMap.mMap_ID == param,
                StoryConditionType.HaveMainTask =>
                    Me is not { } me || me.mTasks.GetValueOrDefault(InterTask.MainTask)?.mState == param.QXToInt(),
                StoryConditionType.HaveOtherTask => Me is not { } me || me.mTasks.ContainsKey(param.QXToInt()),
                _ => true,
            };
            if (!holds) return false;
        }
        return true;
    }

    public IEnumerator WaitForPlay(storyConfigDB config, bool isForcePlay)
    {
        // Another scene may have taken the place of one that was ready long ago.
        if (isForcePlay || !preloadStoryIDs.Contains(config._id) || cacheStoryConfig != config) PreloadStory(config._id, true);
        for (var patience = Patience; needLoadNum > 0 || Ground is not { ChildCount: > 0 }; patience -= Clock.RealDelta)
        {
            // Greetings and guides wait for it, and shall not do so for ever.
            if (cacheStoryConfig != config || patience < 0) yield break;
            yield return null;
        }
        while (IsTalking) yield return null;
        if (!IsCompleteStory(config._id) && !isPlaying && CheckConditions(config._triggerType, config._param)) PlayStory(config);
    }

    private IEnumerator WaitForPlayNow(storyConfigDB config, Action? over)
    {
        PreloadStory(config._id, true);
        var patience = Patience;
        while ((needLoadNum > 0 || Ground is not { ChildCount: > 0 }) && (patience -= Clock.RealDelta) > 0) yield return null;
        PlayStory(config);
        while (isPlaying && currentStoryConfig == config) yield return null;
        over?.Invoke();
    }

    public void PlayStory(storyConfigDB config)
    {
        if (isPlaying || !cacheStoryObj || !cacheStory || cacheStoryConfig != config || needLoadNum > 0) return;
        completeStoryIDs.Add(config._id);
        waitStoryIDs.Remove(config._id);
        MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION);
        (currentStoryObj, currentStory, currentStoryConfig) = (cacheStoryObj, cacheStory, config);
        (cacheStoryObj, cacheStory) = (null, null);
        LoadOwnFigure();
        SetBindingObjs();
        if (config._canSkip == 1) ShowStorySkip();
        ShowStoryCamera();
        Report(config._id, Began);
        Layers.SetAll(currentStoryObj, StoryLayer);
        currentStoryObj.SetActive(true);
        currentStory.Play();
        isPlaying = true;
        if (HasMusic(config)) MsgDispatch.SendMsg(LocalMsgType.STOP_BACKGROUND_SOUND);
        ending?.Cancel();
        ending = After(currentStory.Length, WaitForPlayFinished);
    }

    /// <summary>At its end, or when the player has seen enough.</summary>
    public void StopStory()
    {
        if (!isPlaying) return;
        isPlaying = false;
        ending?.Cancel();
        var config = currentStoryConfig!;
        currentStory.OrNull()?.Stop();
        currentStoryObj.OrNull()?.Destroy();
        OverStorySkip();
        Report(config._id, Over);
        onPlayStoryFinished?.Invoke();
        (currentStoryObj, currentStory, currentStoryConfig) = (null, null, null);
        HideStoryCamera();
        Global.GC_Unload();
        if (HasMusic(config) && Global.MapRow is { } map) MsgDispatch.SendMsg(LocalMsgType.PLAY_BACKGROUND_SOUND, map._musicid);
        if (IsOfStory(config)) XmlDataParse.mInstance.OrNull()?.StartToDoTask(InterTask.MainTask);
        PreloadNext();
    }

    public void WaitForPlayFinished() => StopStory();

    public void Skip()
    {
        if (isPlaying && currentStoryConfig is not { _canSkip: 0 }) StopStory();
    }

    /// <summary>Somebody else may log in.</summary>
    public void Dispose()
    {
        ending?.Cancel();
        waitForPlayCoroutine?.Stop();
        if (isPlaying) HideStoryCamera();
        cacheStoryObj.OrNull()?.Destroy();
        currentStoryObj.OrNull()?.Destroy();
        isPlaying = isInitStorySuccess = false;
        (cacheStoryObj, cacheStory, cacheStoryConfig) = (null, null, null);
        (currentStoryObj, currentStory, currentStoryConfig) = (null, null, null);
        waitStoryIDs.Clear();
        completeStoryIDs.Clear();
        preloadStoryIDs.Clear();
    }

    private const int Began = 1, Over = 2;
    private const float Patience = 20;

    private static bool HasMusic(storyConfigDB config) => config._soundFileName != "null";

    private static void Report(int story, int what) =>
        ToServer.misc.StorySceneStartedOrEnded(new() { nID = story, nType = what });

    private void InitStoryConfigID()
    {
        if (isInitStorySuccess) return;
        isInitStorySuccess = true;
        waitStoryIDs.AddRange(JsonDB.storyConfigDBDict.Values.Where(IsOfStory).OrderBy(row => row._storySort).Select(row => row._id));
    }

    /// <summary>Scenes with a place below 0 are played by whoever asks for them.</summary>
    private static bool IsOfStory(storyConfigDB config) => config._storySort >= 0;

    private void PreloadNext()
    {
        if (waitStoryIDs.Count > 0) PreloadStory(waitStoryIDs[0], false);
    }
}
