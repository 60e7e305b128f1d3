/*
 * Covers the change of maps, driven by three messages that it listens to from creation to
 * destruction. Opening raises showLoading, preloading fetches the new map's people one by one, and
 * quitting starts a short wait that ends in Over. Over lowers the cover and carries out what was
 * put off until arrival: the end of a flight, a fight, a greeting. The routine in settling is
 * shared, so a new opening or quitting cancels a wait still running.
 */
using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>What covers the world while one map gives way to the next.</summary>
public sealed class CameraEffect : Component
{
    /// <summary>From the moment a map is left until the next one has settled.</summary>
    public bool showLoading;

    /// <summary>Somebody to be greeted as soon as he can be seen.</summary>
    public bool DelyPlayNpcSound;
    public string NpcName = "";
    public Vector3 NpcPos;

    private Dictionary<string, List<int>>? mapID2NpcAvatarList;
    private Routine? settling;

    public void OpenMapLoading(object? param)
    {
        // Whoever travels on at once has left before the last map had settled.
        settling?.Stop();
        // The cover is still up from the last change. With the wait stopped above, it stays up
        // until the next quit message.
        if (showLoading) return;
        showLoading = true;
        if (param is 1) StartRoutine(StroyMapLoading());
    }

    public void PreLoadOnLoading(object? param)
    {
        if (Global.mInterClient.OrNull()?.mMap is not { } map) return;
        if (GetMapNpcAvatarList(map.mMap_ID) is { } people) LoadNextNpc(new LoadNpcParam(people, 0));
    }

    public void QuitMapLoading(object? param)
    {
        // A second quit message starts the wait afresh, so Over runs once for both.
        settling?.Stop();
        settling = StartRoutine(MoveIn());
    }

    /// <summary>
    /// Reached from MoveIn after the wait, or at once from DestroyMapLoading, which is why it stops
    /// a pending wait itself.
    /// </summary>
    public void Over()
    {
        settling?.Stop();
        settling = null;
        if (DisplayMap.mIsFlyTo)
        {
            // Cleared before the message goes out, so listeners already find the flight ended.
            DisplayMap.mIsFlyTo = false;
            MsgDispatch.SendMsg(LocalMsgType.GOTOEND);
        }
        ShowStoryCover(false);
        MsgDispatch.SendMsg(LocalMsgType.END_MAP_LOADING);
        MsgDispatch.SendMsg(LocalMsgType.HOTKEYSTATE, true);
        showLoading = DisplayMap.mIsStopDoingSth = false;
        if (DisplayMap.mFlyToFight)
        {
            // Used up here, so one flight starts one fight; state 2 is against somebody, whom
            // mStartFindTarget has him look for.
            DisplayMap.mFlyToFight = false;
            DisplayMap.SetmAutoFightState(2);
            DisplayMap.mStartFindTarget = true;
        }
        if (DelyPlayNpcSound) XmlDataParse.PlayNpcSound(NpcName, NpcPos.X, NpcPos.Y, NpcPos.Z);
        (DelyPlayNpcSound, NpcName, NpcPos) = (false, "", default);
        LoggerHelper.Debug("-------------------------------CloseAllLoadingMapUI Over");
    }

    /// <summary>Back to the login: nothing more to wait for.</summary>
    public void DestroyMapLoading()
    {
        if (Node.Get<Camera>() is { } camera) camera.OrthographicSize = DisplayMap.GameCameraSize;
        Over();
    }

    public void GreetLater(string name, Player3D npc) => (DelyPlayNpcSound, NpcName, NpcPos) = (true, name, npc.GetTransformXYZ());

    public void StopShake() => Node.LocalAngles = new Vector3(30, 0, 0);

    /// <summary>
    /// Null for a map without rows, and then nothing is preloaded. The index is built on first use
    /// and kept.
    /// </summary>
    public List<int>? GetMapNpcAvatarList(string mapID)
    {
        if (mapID2NpcAvatarList is null) InitMapID2NpcAvatarList();
        return mapID2NpcAvatarList!.GetValueOrDefault(mapID);
    }

    public void InitMapID2NpcAvatarList() => mapID2NpcAvatarList = JsonDB.client_map_loadDBDict.Values
        .GroupBy(row => row._map_id).ToDictionary(map => map.Key, map => map.Select(row => row._npc_avatar).ToList());

    protected override void OnCreate()
    {
        MsgDispatch.AddListener(LocalMsgType.OPENMAPLOADING, OpenMapLoading);
        MsgDispatch.AddListener(LocalMsgType.PRE_LOAD_ON_LOADING, PreLoadOnLoading);
        MsgDispatch.AddListener(LocalMsgType.QUITMAPLOADING, QuitMapLoading);
    }

    protected override void OnFirstFrame()
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        (shell.GameCameraEffect, shell._GameCameraEffect) = (this, Node.Get<GreySight>());
    }

    protected override void OnDestroy()
    {
        MsgDispatch.RemoveListener(LocalMsgType.OPENMAPLOADING, OpenMapLoading);
        MsgDispatch.RemoveListener(LocalMsgType.PRE_LOAD_ON_LOADING, PreLoadOnLoading);
        MsgDispatch.RemoveListener(LocalMsgType.QUITMAPLOADING, QuitMapLoading);
    }

    private static void ShowStoryCover(bool show) => Global.uiMsgReceive.OrNull()?.storyLoading.OrNull()?.SetActive(show);

    /// <summary>One after another, so that the ground comes first; one that fails holds up nobody.</summary>
    private static void LoadNextNpc(LoadNpcParam request)
    {
        var model = request.npcList[request.index].ToString();
        Global.netload.LoadGameAsset(model, OnLoadOneNpcOk, request with { index = request.index + 1 }, "model3d", always: true);
    }

    private static void OnLoadOneNpcOk(object? model, object? param)
    {
        // The index already points to the next one: with three people, the callbacks bring 1, 2
        // and 3, and 3 ends the chain.
        if (param is LoadNpcParam request && request.index < request.npcList.Count) LoadNextNpc(request);
    }

    private IEnumerator StroyMapLoading()
    {
        yield return null;
        // Asked again a frame later, because Over may have lowered the cover meanwhile.
        if (showLoading) ShowStoryCover(true);
    }

    private IEnumerator MoveIn()
    {
        yield return DelayWaitCache.Delay_1;
        Over();
    }

    private sealed record LoadNpcParam(List<int> npcList, int index);
}
