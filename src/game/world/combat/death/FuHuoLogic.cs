/*
 * Sends the player's way back to life to the server, and the return to the city when he lets the
 * time run out. InitData has to bind the view before QXUIInit, which zeroes the prices, restarts
 * the countdown and fills the view through SettingShowInfo. SaveData may come before or after
 * that, since it keeps the server's answer and redraws only an active view. Each choice ends in
 * SendMsg, and Close stops the countdown.
 */
using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>What each way back to life costs, and how long the player has for his choice.</summary>
public sealed partial class FuHuoLogic : ModelBase
{
    public const int fuHuoId_1 = 101;
    public const int fuHuoId_2 = 102;

    private const int City = 100;
    private const int Free = 103;
    private const int PriceOnTheSpot = 100;
    private const int Patience = 60;
    private const string Layer = "DIE";

    /// <summary>Seconds until he wakes up in the city by himself.</summary>
    public int mTime;
    public FuHuoData? Data;

    /// <summary>What the server said about this death.</summary>
    public DeathRelive.S_C_DeathLifeInfo? dataInfo;

    private Routine? countdown;

    public void InitData(FuHuoData data)
    {
        if (!Data) Data = data;
    }

    /// <summary>Comes right before a death, or a moment after it.</summary>
    public void SaveData(DeathRelive.S_C_DeathLifeInfo info)
    {
        dataInfo = info;
        if (Data && Data.mObj.Active) SettingShowInfo(Data);
    }

    public void QXUIInit()
    {
        if (!Data) return;
        (fuHuoMoneyId_1, fuHuoMoneyNum_1, fuHuoMoneyId_2, fuHuoMoneyNum_2) = (0, 0, 0, 0);
        // Text that is no whole number gives 60. A parsed 0 is kept, so CountTime skips its loop
        // and sends the return to the city without a wait.
        mTime = int.TryParse(Global.GetGlobalConfig("FuHuoOtherInfo"), out var seconds) ? seconds : Patience;
        Data.fuHuoTitle3_lbl.Text = Global.GetGlobalConfig("FuHuoAttrUp");
        Data.fuHuoTimeTip_lbl.Text = Global.GetTip(
            "FuHuoTimesTip", JsonDB.Get_death_reliveDB(fuHuoId_1)?._free_num ?? 10, JsonDB.Get_death_reliveDB(fuHuoId_2)?._free_num ?? 5);
        // Two routines would both lower mTime, so the old one has to stop before the next starts.
        countdown?.Stop();
        countdown = Data.StartRoutine(CountTime(Data));
        SettingShowInfo(Data);
        Global.SetLayer(Data.Node, Layer);
    }

    public void Close()
    {
        mTime = 0;
        // The zero alone is not enough: a routine that woke up again would leave its loop and send
        // the return to the city.
        countdown?.Stop();
        if (Data) Data.mObj.SetActive(false);
    }

    public void BackCityRevival() => SendMsg(City, 0);

    public void NowRevival()
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        // The required level itself is enough: with 50 required, 49 gets the alert and 50 goes on.
        if (session.mMainCharacter.mLevel < session.mInpositionReliveLevel)
        {
            Global.Alert(Global.GetTip("F_H_L_11001", session.mInpositionReliveLevel));
            return;
        }
        SendMsg(fuHuoId_1, PriceOnTheSpot);
        ReliveTip(fuHuoMoneyId_1, fuHuoMoneyNum_1);
    }

    public void ZhanShenRevival()
    {
        SendMsg(fuHuoId_2, 0);
        ReliveTip(fuHuoMoneyId_2, fuHuoMoneyNum_2);
    }

    public void ChunGeFuTi() => SendMsg(Free, 0);

    public void SendMsg(int type, int cost) => Global.mInterClient.OrNull()?.Relive(type, cost);

    private IEnumerator CountTime(FuHuoData view)
    {
        // With mTime at 3 it shows 3, 2 and 1 for a second each, then 0, and sends the return.
        for (; mTime > 0; mTime--)
        {
            view.countdownFont.Text = mTime.ToString();
            yield return Wait.RealSeconds(1);
        }
        view.countdownFont.Text = "0";
        BackCityRevival();
    }
}
