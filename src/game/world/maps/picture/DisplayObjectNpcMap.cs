using System.Collections;

namespace Lantern;

/// <summary>The picture of a map: whoever and whatever stands there, the player and his road. A tap on it sends him there.</summary>
public sealed partial class DisplayObjectNpcMap : Component
{
    private const string Prefix = "DisplayObjectNpcMapLogic_";
    private const string FlyAtOnce = "NpcMapPanel_FlyWithoutMakeSure";
    private const int Patience = 10;

    private Routine? road;

    /// <summary>Milliseconds since the player's arrow was last moved, and how many there may be.</summary>
    public int mUpdateTime;
    public int mUpdateTimeInterval = 1200;

    public void ShowMap(object? mapId) => Post("ShowMap", mapId);

    public void ClickNPCItem(object? param) => Post("ClickNPCItem", param);

    public void ClickNpcMap() => Post("ClickNpcMap");

    public void DoubleClickNpcMap() => Post("DoubleClickNpcMap");

    public void ShowNPCPointType(object? type) => Post("ShowNPCPointType", type);

    public void ShowLine()
    {
        foreach (var dot in LineTransform.Children.ToArray()) dot.Destroy();
        road?.Stop();
        road = StartRoutine(DelayShowLine());
    }

    /// <summary>The road is found a little later than it is asked for.</summary>
    public IEnumerator DelayShowLine()
    {
        for (var i = 0; i <= Patience; i++)
        {
            yield return DelayWaitCache.Delay_02;
            if (DisplayMap.mTarget is not { Destroyed: false, mNavPosArray.Count: > 0 }) continue;
            Post("ShowLine");
            yield break;
        }
    }

    public IEnumerator DelayFlyToWorldMap()
    {
        yield return DelayWaitCache.Delay_02;
        Post("FlyToWorldMap", this);
    }

    public void MakeSureFlyClick()
    {
        makeSureFlyFlag_go.SetActive(!makeSureFlyFlag_go.ActiveSelf);
        Preferences.SetInt(FlyAtOnce, makeSureFlyFlag_go.ActiveSelf ? 1 : 0);
    }

    protected override void OnCreate()
    {
        HotInterface.InitObject("DataLibrary.DisplayObjectNpcMapViewData");
        Post("Awake", this);
        makeSureFlyFlag_go.SetActive(Preferences.GetInt(FlyAtOnce) == 1);
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnUpdate()
    {
        // Joined by the compiler, not in every frame.
        MsgDispatch.SendMsg(Prefix + "Update", null, true);
        mUpdateTime += (int)(Clock.Delta * 1000);
        if (mUpdateTime < mUpdateTimeInterval) return;
        mUpdateTime = 0;
        Post("UpdataPlayerPoint");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    private static void Post(string what, object? param = null) => MsgDispatch.SendMsg(Prefix + what, param, true);
}
