using Lantern;

namespace LogicLibrary;

/// <summary>Out of a dungeon, or home to the main city.</summary>
public sealed partial class LittleMapLogic
{
    private const string AnyPlace = "any";
    private const int OutOfMap = 10;
    private const int ByName = -100;
    private const int LongestCityName = 3;

    private static readonly string[] KeepTheRoad = [Maps.PeakFight, Maps.FlagWar];

    public void ClickLeaveButton(object? param)
    {
        switch (Row?._leave_tip ?? 0)
        {
            case 0: SureLeaveFB(); break;
            case 1: OpenTips(Global.GetTip("TIP_LEAVE_COPY")); break;
            case 2: OpenTips(Global.GetTip("TIP_LEAVE_FAIL_COPY")); break;
            case 3: OpenTips(Global.GetTip("TIP_LEAVE_FAIL_SLAVE_PASS")); break;
            default: LumoClickLeaveButton(param); break;
        }
    }

    public void OpenTips(string msg) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Title = Global.GetTip("A_U_G_P_L_10119"),
        Text = msg,
        TextPivot = Pivot.Centre,
        LButtonFont = Global.GetTip("C_cancel2"),
        RButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = SureLeaveFB,
    });

    /// <summary>Asks the server to take the player out of the map.</summary>
    public void SureLeaveFB()
    {
        LoggerHelper.Debug("离开地图---》" + Global.GetMapID());
        if (!KeepTheRoad.Contains(Global.GetMapID()))
        {
            DisplayMap.ResetLastFindData();
            DisplayMap.mIsCrossAuto = DisplayMap.mIsDoingTask = false;
            if (DisplayMap.mTarget) DisplayMap.mTarget.StopMove();
        }
        Global.mInterClient.OrNull()?.Fly(AnyPlace, 0, 0, 1, "", OutOfMap);
        // Dungeons forget their name, battles put their controls away.
        MsgDispatch.SendMsg("littleMap_LeaveMap", null, true);
    }

    public void ClickLeaveGoToMainCityBtn(object? param)
    {
        if (Row is not { } row) return;
        if (row._belong_type is 2 or 3)
        {
            ClickLeaveButton(null);
            return;
        }
        if (DisplayMap.mTarget is not { Destroyed: false } player || Global.mInterClient.OrNull()?.mMainCharacter is not { } me) return;
        if (MainCity(me.mNation) is not { } city) return;
        if (me.mLevel < city._need_level)
        {
            Global.Alert(Global.GetTip("L_M_L_10821") + Global.GetTotalLevelString(city._need_level, true, false, false));
            return;
        }
        if (DisplayMap.mAutoFightState == 1) MsgDispatch.SendMsg("hook", false, true);
        if (UIMsgReceive.instance) UIMsgReceive.instance.mNpcMapFlyName = city._srcmapid;
        // By a press of his own he is no longer led; a guide would keep him here.
        ModelManager.Instance.Get<GuideManagerLogic>().TurnAway();
        player.Fly(new FlyParam(city._srcmapid, type: ByName));
    }

    /// <summary>For scripts: other ways to ask before leaving.</summary>
    public void LumoClickLeaveButton(object? param) { }

    private static worldmapDB? MainCity(int nation)
    {
        var cities = JsonDB.worldmapDBDict.Values.Where(row => row._srcmapid.StartsWith(Maps.RoyalCity, StringComparison.Ordinal));
        return cities.FirstOrDefault(city => city._srcmapid.Length <= LongestCityName && city._in_country == nation);
    }
}
