using FlyingShoes;
using Lantern;

namespace LogicLibrary;

/// <summary>Shoes that carry the player to the place of a quest, where it goes on.</summary>
public sealed class TaskFlyShoesLogic : ModelBase
{
    public const string useFlyingShoesSuccess = "TaskFlyShoesLogic_useFlyingShoesSuccess";

    public const string ProtoName = "flying_shoes";

    public static FlyingShoesDB? flyingShoesDB => JsonDB.Get_FlyingShoesDB(1);

    public static bool IsTheMapIDCanUse(string mapID) =>
        mapID.Length > 0 && flyingShoesDB?._sCanFlyMapId.Split(';').Contains(mapID) == true;

    /// <summary>For scripts: a flight always has its price.</summary>
    public static bool IsCanFreeUseFlyShoes() => false;

    /// <summary>For scripts.</summary>
    public static bool IsOpenFlyShoes() => Global.mInterClient.OrNull()?.mMainCharacter.mLevel >= flyingShoesDB?._openLevel;

    public static int GetTaskRunBusinessDBKey(int taskId, int state) => taskId * 100 + state;

    public override void Init() => MsgDispatch.AddListener(useFlyingShoesSuccess, ProcessUseFlyingShoesSuccsess);

    public override void Dipsose() => MsgDispatch.RemoveListener(useFlyingShoesSuccess, ProcessUseFlyingShoesSuccsess);

    /// <param name="flyshoesConfig">"map_x_y"</param>
    public static void RequestqUseFlyingShoes(string flyshoesConfig, int taskID, Action? SendCallBack)
    {
        if (flyshoesConfig.Split('_') is not [var map, var x, var y] || flyingShoesDB is not { } shoes) return;
        if (!IsTheMapIDCanUse(Global.GetMapID()) || !IsTheMapIDCanUse(map))
        {
            Global.Alert("T_F_S_L_0", true);
            return;
        }
        if (IsCanFreeUseFlyShoes() || CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(shoes._nItemId, 1, true, false))
        {
            Send();
            return;
        }
        var price = FlyingShoesChoice.Fare(shoes) is var (count, money) ? $"{count} {money}" : shoes._cost;
        Confirm.Ask(Global.GetTip("T_F_S_L_1", price), Send);

        void Send()
        {
            var goal = new C_S_UseFlyingShoes { sMapId = map, nX = x.QXToInt(), nY = y.QXToInt(), nTaskId = taskID };
            ToServer.flying_shoes.FlyToPositionWithFlyingShoes(goal);
            SendCallBack?.Invoke();
        }
    }

    public void UpdateUseSuccess(S_C_UseSuccess answer)
    {
        DisplayMap.FlightGranted();
        MsgDispatch.SendMsg(useFlyingShoesSuccess, answer);
    }

    public void ProcessUseFlyingShoesSuccsess(object? param)
    {
        if (param is not S_C_UseSuccess { nTaskId: var quest }) return;
        if (InterTask.GetTaskType(quest) is DailyTaskType.Main or DailyTaskType.Branch or DailyTaskType.Reward or DailyTaskType.Guild)
        {
            Global.mInterClient.OrNull()?.TaskClick(quest, "");
            return;
        }
        if (!InterTask.IsRunBusinessTask(quest) || XmlDataParse.mInstance is not { Destroyed: false } links) return;
        if (links.mTaskMap.TryGetValue(quest, out var task)) links.StartToGetTask(task.mDesp, quest);
    }
}
