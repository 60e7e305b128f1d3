using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>What is due when the player comes onto a map.</summary>
public sealed partial class LittleMapLogic
{
    private const int QuestRequest = 10_000_000;
    private const int WalkOn = 3001;
    private const int FlyOn = 5002;
    private const int ServiceFlight = 16;
    private const string TeamMap = "btn_zudui_new";
    private const string QuestMap = "btn_task";

    /// <summary>What the server wanted before it sent the player to another one: functions to open.</summary>
    private static readonly Dictionary<int, int> WantedFunctions = new()
    {
        [1003] = Functions.Guild, [1004] = Functions.Guild, [1005] = 1076, [1018] = 1076, [1007] = 1077, [1016] = Functions.GuildBoss,
        [1017] = 1132, [1019] = Functions.GuildWar, [1100] = 1097, [1102] = 1103, [1103] = 1046, [1104] = 10001,
        [1200] = 1003, [1202] = 1004, [1203] = 1107, [1204] = Functions.Arena, [1206] = Functions.PeakFight, [1207] = 1021,
        [1208] = Functions.RiftCave, [1209] = 1019, [3002] = 1143, [3003] = 1138,
    };

    private static readonly Dictionary<int, int> Activities = new() { [1205] = 1018, [1210] = 3, [1211] = 2 };

    private static readonly Dictionary<int, string> Windows = new()
    {
        [1002] = "unioncreatunion", [1006] = "unioneditnotice",
        [1008] = "unionreqsetting", [1012] = "unionreqsetting", [1013] = "unionreqsetting",
    };

    public void Process_MAP_ENTER(object? param)
    {
        CloseLines();
        ClearZhufuEffect();
        IsJingYan();
        CheckCrossDo();
        if (Global.IsInCrossServer()) ToServer.cross_play.CrossServerBosses();
        else littleMap.SetLeaveServerBtnState(false);
        if (UIMsgReceive.instance) UIMsgReceive.instance.mServerCrossRequestEventID = 0;
        CheckMapNeedShowLeave();
        CheckLastMapNeedOpenPanel();
        CheckIfShowTeamBtn();
        ShowIconsToNewcomers();
    }

    public void CheckCrossDo()
    {
        var wish = UIMsgReceive.instance.OrNull()?.mServerCrossRequestEventID ?? 0;
        if (wish is >= QuestRequest and < 2 * QuestRequest) Global.mInterClient.OrNull()?.TaskClick(wish - QuestRequest, "");
        else if (WantedFunctions.TryGetValue(wish, out var function)) SystemOpenUtil.OpenPanel(function);
        else if (Activities.TryGetValue(wish, out var activity)) SystemOpenUtil.EnterActivity(activity);
        else if (Windows.TryGetValue(wish, out var window)) UIManager.OpenPanel(window);
        else if (wish == WalkOn) WalkToPlace();
        else if (wish == FlyOn) littleMap.StartRoutine(FlyInterService());
        else if (wish != 3000 && Global.mGameMsgReceive is { Destroyed: false, flyBossId: >= 1 }) littleMap.StartRoutine(FlyBoss());
    }

    public IEnumerator FlyInterService()
    {
        yield return Wait.Seconds(0.5f);
        if (JsonDB.Get_mapinfoDB(Maps.FarCourt) is not { } map) yield break;
        Global.mInterClient.OrNull()?.Fly(Maps.FarCourt, map._trans_x, map._trans_y, map._need_level, "", ServiceFlight);
    }

    public IEnumerator FlyBoss()
    {
        yield return Wait.Seconds(2);
        if (Global.mGameMsgReceive is not { Destroyed: false } scene) yield break;
        MsgDispatch.SendMsg("SecretBossLeftPanelItemData_Fly", scene.flyBossId);
        scene.flyBossId = 0;
    }

    /// <summary>Some families of maps have a panel for whoever leaves them; some only from the second time on.</summary>
    public void CheckLastMapNeedOpenPanel()
    {
        var (map, last) = (Global.GetMapID(), Global.mInterClient.OrNull()?.mMap.mLastMap_ID);
        if (map.Length == 0 || string.IsNullOrEmpty(last)) return;
        if (JsonDB.Get_mapinfoDB(last) is not { _prefix.Length: > 0, _open_panel: not 0 } row || map.Contains(row._prefix)) return;
        if (row._first_open == 1)
        {
            var key = Global.mInterClient!.mMainCharacter.roleID + row._prefix;
            if (Preferences.GetInt(key, -1) is var before && before == -1) Preferences.SetInt(key, 1);
            if (before != 1) return;
        }
        SystemOpenUtil.OpenPanel(row._open_panel);
    }

    public void CheckIfShowTeamBtn()
    {
        var kind = Row?._show_teamBtn ?? 0;
        littleMap.mMapTeamBtn.SetActive(kind > 0);
        if (littleMap.mMapTeamBtn.Get<Sprite>() is { } picture) picture.SpriteName = kind == 2 ? QuestMap : TeamMap;
    }

    /// <summary>In the royal cities, up to the level that the settings name.</summary>
    private void ShowIconsToNewcomers()
    {
        var most = Global.GetGlobalConfig("ShowTopIconLevel");
        if (most.Length == 0 || !Global.IsInWangchengMap()) return;
        var level = Global.mInterClient.OrNull()?.mMainCharacter.mLevel ?? 0;
        if (level <= most.QXToInt()) PickUpMapPanel(true);
    }

    private static void WalkToPlace()
    {
        if (XmlDataParse.mInstance is not { Destroyed: false } links) return;
        if (links.mGPSPosMsg.Split('_') is not [_, _, var map, var x, var y, ..]) return;
        (links.mMapName, links.mX, links.mY, links.mFlyLevel) = (map, x.QXToInt((int)links.mX), y.QXToInt((int)links.mY), 1);
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        links.GotoGPSPos();
    }
}
