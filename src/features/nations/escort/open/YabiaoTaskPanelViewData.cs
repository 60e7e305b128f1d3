using EscortItem;
using Lantern;

namespace DataLibrary;

/// <summary>The player's escort: how many he may still take today, his cart, and where it stands.</summary>
public sealed class YabiaoTaskPanelViewData : ModelBase
{
    public const string ResUpdateEscortItemData = "YabiaoTaskPanelViewData_ResUpdateEscortItemData";
    public const string ResUpdateEscortTaskInfo = "YabiaoTaskPanelViewData_ResUpdateEscortTaskInfo";
    public const string ResUpdateEscortCarInfo = "YabiaoTaskPanelViewData_ResUpdateEscortCarInfo";
    public const string ResUpdateEscortCarPos = "YabiaoTaskPanelViewData_ResUpdateEscortCarPos";
    public const string ResEventPopWindow = "YabiaoTaskPanelViewData_ResEventPopWindow";

    private const int Timetable = 43;
    private const int Robbed = 1, Waits = 2;

    /// <summary>None until the server has told.</summary>
    public EscortItem.TaskInfo? taskInfo;
    public EscortCarInfo? carInfo;
    public EscortCarPos? carPos;

    /// <summary>For scripts: somebody else takes the escort.</summary>
    public int finishNpcId;

    /// <summary>To whom the step of the escort leads, in the player's own nation; 0 for nobody.</summary>
    public int finishTaskNPCId => finishNpcId > 0 ? finishNpcId : PersonOfStep?._t_id ?? 0;

    private static npcgenDB? PersonOfStep
    {
        get
        {
            if (InterTask.GetYabiaoTaskData() is not { } escort) return null;
            var step = JsonDB.Get_task_EscortCarDB(escort.mTaskID * 100 + escort.mState);
            return step is null ? null : OfOwnNation(step._t_npc);
        }
    }

    /// <summary>Every nation has its own people for the same work; rows name one of them.</summary>
    public static npcgenDB? OfOwnNation(int person)
    {
        var (name, nation) = (person.ToString(), Global.mInterClient.OrNull()?.mMainCharacter.mNation);
        return JsonDB.CountryNPCDBDict.Values
            .Select(row => row._sameNameDiffCountry.Split(';'))
            .Where(namesakes => namesakes.Contains(name))
            .SelectMany(namesakes => namesakes)
            .Select(namesake => JsonDB.Get_npcgenDB(namesake.QXToInt()))
            .FirstOrDefault(row => row?._t_countryId == nation);
    }

    /// <summary>For scripts: whether escorts are being given right now, by the clock of this machine.</summary>
    public bool IsInActiveTimes()
    {
        if (JsonDB.Get_bigdealDB(Timetable) is not { } row) return false;
        if (row._open_time.Split('#') is not [var days, var starts, _, ..] || !days.Contains("day:")) return false;
        var now = Clock.Wall.GetLocalNow();
        var minute = now.Hour * 60 + now.Minute;
        return starts.Split('|').Zip(row._end_time.Split('#')).Any(hours => Minute(hours.First) <= minute && minute < Minute(hours.Second));
    }

    public void UpdateEscortItemData(S_C_EscortItemData? data)
    {
        if (data is null) return;
        (taskInfo, carInfo) = (data.taskData, data.escortCarData);
        KeepPlace(data.escortCarPos);
        MsgDispatch.SendMsg(ResUpdateEscortItemData, data);
    }

    public void UpdateEscortTaskInfo(S_C_UpdateTaskInfo? data)
    {
        if (data is null) return;
        taskInfo = data.taskData;
        MsgDispatch.SendMsg(ResUpdateEscortTaskInfo, data);
    }

    public void UpdateEscortCarInfo(S_C_UpdateEscortCarInfo? data)
    {
        if (data is null) return;
        carInfo = data.escortCarData;
        MsgDispatch.SendMsg(ResUpdateEscortCarInfo, data);
    }

    public void UpdateEscortCarPos(S_C_EscortCarPos? data)
    {
        if (data is null) return;
        KeepPlace(data.escortCarPos);
        MsgDispatch.SendMsg(ResUpdateEscortCarPos, data);
    }

    /// <summary>The escort is done; unless it was the last of the day, another one may follow at once.</summary>
    public void UpdateTaskFinish() => Ask(new TipParam
    {
        Text = taskInfo is { } today ? Global.GetTip("P&Y_F_P&8", today.nRemainGetTaskNum) : "",
        isOneButton = taskInfo is { nRemainGetTaskNum: 0 },
        LButtonFont = Global.GetTip("P&Y_F_P&6"),
        RButtonFont = Global.GetTip("P&Y_F_P&7"),
        RCallBack = GoToNext,
    });

    public void EventPopWindow(S_C_EventPopWindow? data)
    {
        if (data is null) return;
        if (data.nType == Robbed) Ask(new TipParam { Text = Global.GetTip("YabiaoTaskTips_1") });
        else if (data.nType == Waits) Ask(new TipParam
        {
            Text = Global.GetTip("YabiaoTaskTips_2"), RButtonFont = Global.GetTip("YabiaoTaskTips_3"), RCallBack = ClickEscort,
        });
        MsgDispatch.SendMsg(ResEventPopWindow, data);
    }

    private static void Ask(TipParam question) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, question);

    private static void ClickEscort() => MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Yabiao);

    /// <summary>By air if he can.</summary>
    private static void GoToNext()
    {
        if (!FlyingShoesChoice.CanFly) ClickEscort();
        else if (PersonOfStep is { } person)
        {
            (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindMap) = (person._t_id.ToString(), person._t_map);
            (DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (person._t_go_pos._key, person._t_go_pos._value);
            Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(person._t_map, person._t_go_pos._key, person._t_go_pos._value, 0);
        }
    }

    /// <summary>"10:30"</summary>
    private static int Minute(string time) => time.Split(':') is [var hour, var minute, ..] ? hour.QXToInt() * 60 + minute.QXToInt() : 0;

    private void KeepPlace(EscortCarPos? place)
    {
        carPos = place;
        if (place?.sMapId is { } map) place.sMapId = map.Split('#')[0];
    }
}
