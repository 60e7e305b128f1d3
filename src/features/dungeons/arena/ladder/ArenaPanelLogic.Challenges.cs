using Arena;
using Lantern;

namespace LogicLibrary;

// Challenging somebody, and buying the right to.
public sealed partial class ArenaPanelLogic
{
    private const int PurchaseWidth = 468, PurchaseHeight = 330, ResetHeight = 370, AllHeight = 360;

    public void ItemChallengeClickHandle(object? param)
    {
        if (!ArenaPanelDataMono || param is not sArenaPlayerInfo player) return;
        (ItemChallengeParam, Page.buyIsIntoFighting) = (player, 0);
        RRequestChallengeConfirm();
    }

    public void RRequestChallengeConfirm()
    {
        var rest = Remaining;
        if (rest < 1) OpenBuyCountTimePanel();
        else if (!showChallengeAllConfirm || My.Character.mLevel < challengeAllLevel || rest == 1) SendChallengeMsg(1);
        else
        {
            Confirm.Show(new TipParam
            {
                Height = AllHeight, Text = Global.GetTip("TIP_ARENA_USE_ALL_TIMES_CONFIRM"),
                LButtonFont = Global.GetTip("A_P_L_10545"), LCallBack = () => SendChallengeMsg(rest),
                RButtonFont = Global.GetTip("A_P_L_10546"), RCallBack = () => SendChallengeMsg(1),
            }, ticked => showChallengeAllConfirm = !ticked);
        }
    }

    public void SendChallengeMsg(int count)
    {
        if (ItemChallengeParam is not { } rival) return;
        ReqFight(new() { strTargetRoleID = rival.ullRoleID.ToString(), nTargetRank = rival.nRank, nFightTimes = count });
    }

    public void OpenBuyCountTimePanel()
    {
        if (callBugCountTip == 1) AskToBuy("TIP_ARENA_BUY_TIMES", PurchaseHeight);
        else ReqBuyEnterCount();
    }

    public void RefreshChallengeTimesClick()
    {
        Global.OpenCloseSound();
        ResetChallengeTimes();
    }

    public void ResetChallengeTimes()
    {
        Page.buyIsIntoFighting = 1;
        AskToBuy("TIP_ARENA_BUY_TIMES_Reset", ResetHeight);
    }

    private void AskToBuy(string text, int height) => Confirm.Show(new TipParam
    {
        Width = PurchaseWidth, Height = height, Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip(text),
        LButtonFont = Global.GetTip("C_cancel2"), RButtonFont = Global.GetTip("Sure_tip2"), RCallBack = ReqBuyEnterCount,
    }, ticked => callBugCountTip = ticked ? 0 : 1);

    private void UpdateBoughtCount(Msg_S_C_Arena_Answer_Enter_Count bought)
    {
        if (Arena_Answer_Main is { } main) main.nCurCount = bought.nCurCount;
        if (bought.nFlag == 0) SendChallengeMsg(1);
        Page.buyIsIntoFighting = 0;
        ShowChallengeCount();
    }
}
