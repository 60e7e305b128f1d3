using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>How a dungeon or a duel ended, and what the server says about them.</summary>
public sealed partial class UIMsgReceive
{
    private const int Duel = 355;
    private const int ResultFunction = 992;

    public IEnumerator StartBossTime(int time)
    {
        for (var seconds = time / 1000; seconds >= 0; seconds--)
        {
            LoggerHelper.Debug("怪物出现时间：" + seconds);
            yield return Engine.Wait.RealSeconds(1);
        }
    }

    /// <summary>When he sees the field.</summary>
    private IEnumerator ShowRulesOfGuildWar()
    {
        yield return WaitOpenPanel(0);
        if (Global.GetMapID() == Maps.GuildWar) UIManager.OpenPanel("guildwardesp");
    }

    private static void CloseTip() => MsgDispatch.SendMsg("CommTip_Close_Click", null, true);

    private static void OpenResult(string panel, Dictionary<string, object?> result, int modelZ = 0)
    {
        UIManager.GetInstance().Open(panel, result, modelZ);
        CloseTip();
    }

    private void ListResults()
    {
        On<FuBenDisplayInfo.DisPlay>(36, 1, ShowResult);
        On<FuBenDisplayInfo.MonRound>(36, 5, round => StartRoutine(StartBossTime(round.mRound)));
        On<FuBenDisplayInfo.WindowTip_1>(36, 8, ShowServerTip);
        On<FuBenDisplayInfo.Msg_S2C_Guide_Line_Display>(36, 11, guide =>
        {
            if (!guide.bDisplay || Global.GetMapID() != Maps.GuildWar) return;
            if (ModelManager.Instance.Get<GWDespLogic>().isPopWindow) StartRoutine(ShowRulesOfGuildWar());
        });
    }

    private void ShowResult(FuBenDisplayInfo.DisPlay end)
    {
        var result = new Dictionary<string, object?>
        {
            ["nCopyTypeID"] = end.nCopyTypeID,
            ["nCopyID"] = end.nCopyID,
            ["nWin"] = end.mPass > 0,
        };
        if (end.mPass is 0 or 1 && end.nCopyTypeID == Duel) ShowDuel(end, result);
        else if (end.mPass == 1) ShowWon(end, result);
        else if (end.mPass == 2) ShowOther(end, result);
        else if (end.mPass == 0) ShowLost(end, result);
    }

    private void ShowDuel(FuBenDisplayInfo.DisPlay end, Dictionary<string, object?> result)
    {
        result["rewards"] = end.mAwards;
        result["time"] = end.mCountDown;
        result["countryId"] = end.nParam1;
        result["resultDesc"] = end.strDesp;
        LoggerHelper.Debug(end.mPass == 1 ? "竞技结算==胜利==接收数据" : "竞技结算==失败==接收数据");
        if (end.mPass == 0) MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
        OpenResult(end.mPass == 1 ? "jingjiwinpanel" : "jingjifailpanel", result, 1000);
    }

    private void ShowWon(FuBenDisplayInfo.DisPlay end, Dictionary<string, object?> result)
    {
        void AddGains()
        {
            MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
            result["coinnum"] = CoinNum;
            result["rewards"] = end.mAwards;
            result["time"] = end.mCountDown;
            result["result"] = end.strDesp;
        }
        if (end.nCopyTypeIDSpecified && ExperiencePanelLogic.Instance.CheckIsAwake(end.nCopyTypeID))
        {
            AddGains();
            OpenResult("awakerewardpanel", result);
            return;
        }
        if (!CheckCopyWinIsUnlock(end.nCopyTypeID, end.nCopyID, end.mCountDown))
        {
            AddGains();
            // A stage keeps its id, by which the screen leads on to the next one.
            var hasStars = end.nCopyID == -1 || end.nCopyTypeID == ExperiencePanelLogic.OTHER_STAGE;
            if (end.nParam1Specified) result["nParam1"] = end.nParam1;
            if (end.nParam1Specified && hasStars) result["star"] = end.nParam1;
            result["IsWedding"] = end.bIsActivty == 2;
            SystemOpenUtil.OpenPanel(ResultFunction, result);
        }
        CloseTip();
    }

    private static void ShowOther(FuBenDisplayInfo.DisPlay end, Dictionary<string, object?> result)
    {
        result["rewards"] = end.mAwards;
        if (end.mCountDownSpecified) result["time"] = end.mCountDown;
        result["Type_TZ"] = end.bIsActivty == 1 ? 0 : 1;
        result["IsWedding"] = end.bIsActivty == 2;
        SystemOpenUtil.OpenPanel(ResultFunction, result);
        CloseTip();
    }

    private static void ShowLost(FuBenDisplayInfo.DisPlay end, Dictionary<string, object?> result)
    {
        MsgDispatch.SendMsg(LocalMsgType.CLOSE_PUBCONFIRMWINDOWS);
        result["time"] = end.mCountDown;
        if (end.nCopyID == -1 && end.nParam1Specified) result["star"] = end.nParam1;
        result["countryId"] = end.nParam1;
        result["rewards"] = end.mAwards;
        if (ExperiencePanelLogic.Instance.CheckIsNormalExperience(end.nCopyTypeID)) SystemOpenUtil.OpenPanel(ResultFunction, result);
        else OpenResult("fubenfail", result);
    }

    private static void ShowServerTip(FuBenDisplayInfo.WindowTip_1 tip)
    {
        var popup = new TipParam
        {
            Height = 350,
            Title = tip.strTitle,
            Text = tip.strLabel,
            nCountDown = tip.nCountDown,
            mCallBackData = tip.strButtonParam,
            isOneButton = tip.nCancel == 0,
        };
        if (popup.isOneButton) popup.MButtonFont = tip.strButton;
        else (popup.LButtonFont, popup.RButtonFont) = (Global.GetTip("C_cancel2"), tip.strButton);
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, popup);
    }
}
