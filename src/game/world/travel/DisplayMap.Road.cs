using System.Numerics;

namespace Lantern;

/// <summary>Finds the way to any place on any map: to the next way out, and on from there when the new map is known.</summary>
public static partial class DisplayMap
{
    private const float Arrived = 0.02f;
    private const float TalkingDistance = 3;
    private const string Nowhere = "G_10392";

    private static InterMsg.InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>Sets out for a place, or goes on after a change of maps.</summary>
    /// <param name="target_npc">Whom he looks for there; empty for nobody.</param>
    public static void CrossAutoFindRoad(
        string map_name, float x, float z, string target_npc, int walk,
        FindCountryType country_type, bool flytofight, bool is_continue_road)
    {
        LoggerHelper.Debug($"CrossAutoFindRoad {map_name} {x} {z} {target_npc} {walk} {country_type} {flytofight} {is_continue_road}");
        if (mTarget is not { Destroyed: false, IsLeap: false } player || Map is not { } map || string.IsNullOrEmpty(map_name)) return;
        map_name = map_name.Split('#')[0];
        if (JsonDB.Get_mapinfoDB(map_name) is not { } wanted)
        {
            Global.Alert(Global.GetTip(Nowhere));
            return;
        }
        if (Me!.mLevel < wanted._need_level)
        {
            Global.Alert(Global.GetTip("AutoCrossMapTips", Global.GetTotalLevelString(wanted._need_level, true, false, false)));
            return;
        }
        var here = Global.MapRow;
        var mustLeave = here?._autoRoadNeedLeave == 1 && map.mMap_ID != map_name;
        var onwards = "";
        if (mustLeave) AskToLeave(() => mContinuFindRoud = here!._leave_tip == 0 ? onwards : "");
        // Another walk gives up a dig and what waits behind a border; the rest of the same one, behind a way out, does not.
        if (!is_continue_road)
        {
            DigDic = null;
            lastEnermyCountryLoadData.Reset();
        }
        map_name = LinesMapNameReset(map_name);
        (mOneAttack, mOneSkill, mFlyToFight, mContinuFindRoud) = (false, 0, flytofight, "");
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        (mLastFindMap, mLastFindTargetName, mLastFindMapX, mLastFindMapY) = (map_name, target_npc, x, z);
        if (!ChooseNation(country_type, here, wanted, new RoadData(map_name, target_npc, x, z, country_type), is_continue_road)) return;
        SetmAutoFightState(0);
        player.StopQuickMove();
        if (map.mMap_ID == mLastFindMap) GoToTarget(player);
        else
        {
            var rest = FormattableString.Invariant($"{mLastFindMap}_{mLastFindMapX}_{mLastFindMapY}")
                + $"_{mWalk}_{mLastFindTargetName}_{(int)country_type}";
            if (GotoNearConnect(mLastFindMap)) mContinuFindRoud = rest;
            else if (mustLeave)
            {
                onwards = rest;
                GiveUp();
            }
            // No road leads there; the guild's members fly.
            else if (mLastFindMap == Maps.GuildLand && GuildUtil.IsInGuild())
            {
                mContinuFindRoud = rest;
                Global.mInterClient!.Fly(mLastFindMap, x, z, 1, target_npc, 0);
            }
            else if (!GoToCarrier(player, country_type)) FindNoWay();
        }
    }

    /// <summary>Maps with several lines: whoever stands on one of them stays on it.</summary>
    public static string LinesMapNameReset(string map_name)
    {
        if (!map_name.Contains("bjxc") && !map_name.Contains("bianjingxd")) return map_name;
        var here = Map?.mMap_ID ?? "";
        return here != mLastFindMap && StringHelper.EraseNumStr(here)!.Contains(StringHelper.EraseNumStr(mLastFindMap)!) ? here : map_name;
    }

    /// <summary>One can only fly there.</summary>
    public static void CheckOpenUI(string map, string targetId, float x, float y)
    {
        if (map.Contains("GodPower")) SystemOpenUtil.OpenPanel(123604, 1);
        else Global.Alert(Global.GetTip(Nowhere));
    }

    /// <summary>What a link says whose command is to go somewhere.</summary>
    public static void DoGotoCommand(string[] param)
    {
        if (mAutoFightState == 1) SetmAutoFightState(0);
        mIsDoTask = true;
        if (param is [_, "gotopos", var placeX, var placeY, var whom])
        {
            var (x, y) = (placeX.QXToFloat(), placeY.QXToFloat());
            CrossAutoFindRoad(Map?.mMap_ID ?? "", x, y, whom, mWalk, FindCountryType.TargetCountry, mFlyToFight, false);
        }
        if (param.Length is not (7 or 8)) return;
        var (target, nations) = (param[^2], (FindCountryType)param[^1].QXToInt());
        (mLastFindMapX, mLastFindMapY) = (param[3].QXToFloat(), param[4].QXToFloat());
        if (mLastFindTargetName != target) mIsCollecting = false;
        CrossAutoFindRoad(param[2], mLastFindMapX, mLastFindMapY, target, 1, nations, false, false);
    }

    /// <summary>Asks for a flight in the shoes, and remembers where it leads.</summary>
    public static void FlyTo(string map, float x, float y, string walkTargetAndNations)
    {
        mContinuFindRoud = FormattableString.Invariant($"{map}_{x}_{y}_{walkTargetAndNations}");
        Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(map, x, y, 0);
        askedFlight = mContinuFindRoud;
    }

    public static void FlightAsked() => (mIsFlyTo, askedFlight) = (true, "");

    public static void FlightGranted() => askedFlight = null;

    /// <summary>A refusal is only a text. So whoever arrives somewhere without having flown has given up the flight.</summary>
    public static void ForgetRefusedFlight()
    {
        if (askedFlight is null) return;
        if (mContinuFindRoud == askedFlight) mContinuFindRoud = "";
        (askedFlight, mIsFlyTo) = (null, false);
    }

    /// <summary>For scripts: flies to somebody.</summary>
    public static void LuaTargetFly(string map_name, float x, float y, string target_npc)
    {
        if (mTarget) mTarget.Fly(new FlyParam(map_name, x, y, 1, target_npc, 15));
    }

    private static void GoToTarget(Player3DMain player)
    {
        SetOut(player);
        mContinuFindRoud = "";
        if (mLastFindTargetName.Length == 0)
        {
            player.AutoGoToNavPos(new Vector3(mLastFindMapX, 0, mLastFindMapY), Arrived);
            return;
        }
        var person = JsonDB.Get_npcdefDB(mLastFindTargetName.QXToInt()) is not null;
        player.AutoGotoNavPosHasDis(mLastFindMapX, mLastFindMapY, person && !mIsFlyTo ? TalkingDistance : Arrived);
    }

    private static void FindNoWay()
    {
        Global.Alert(Global.GetTip(Nowhere));
        GiveUp();
    }

    /// <summary>Or he would set out by himself on the next map, or speak to somebody at the end of his next walk.</summary>
    private static void GiveUp()
    {
        mLastFindMap = mLastFindTargetName = "";
        ResetLastFindData();
    }

    private static void SetOut(Player3DMain player)
    {
        (mIsCrossAuto, mIsCollecting) = (true, false);
        SetmAutoFightState(0);
        player.StopQuickMove();
    }

    /// <param name="then">Leaving forgets the road. Where it asks again, he stays free to stay.</param>
    private static void AskToLeave(Action then) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Text = Global.GetTip("MapLeaveTips"),
        RCallBack = () =>
        {
            MsgDispatch.SendMsg("littleMap_ClickLeaveButton", null, true);
            then();
        },
    });
}
