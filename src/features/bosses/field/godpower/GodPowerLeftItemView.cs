/*
 * Shows one god-power boss with its cost in energy, its time of return and a button to revive it.
 * InitData stores the boss and its table row, and RefreshState derives button, marker and time
 * from them. A tap on the button asks through the DayQuestion, which was given OkFuHuo: that saves
 * the choice, then sends the request. A tap on the row only sends the item as a message, for a
 * listener to select.
 */
using DataLibrary;
using GodPowerEquip;

namespace Lantern;

/// <summary>A boss of god power in the list of its map. One that fell can be woken for a price.</summary>
public sealed partial class GodPowerLeftItemView : Component
{
    public GodBossStu? bossInfo;
    public GodPowerBossDB? bossDB;

    private readonly DayQuestion wake;

    public GodPowerLeftItemView() => wake = new("GodPower_CheckFuHuo", OkFuHuo);

    public bool isRefreshStarCheckSelect
    {
        get => wake.Select;
        set => wake.Select = value;
    }

    public void InitData(GodBossStu info)
    {
        bossInfo = info;
        bossDB = JsonDB.Get_GodPowerBossDB(info.nBossId);
        if (bossDB is not null)
        {
            bossName_lbl.Text = JsonDB.Get_mondefDB(bossDB._bossId) is { } monster
                ? $"{bossDB._name} ({Global.GetTotalLevelString(monster._lvl, true)})" : bossDB._name;
            needEnergy_lbl.Text = bossDB._killCostEnergy.ToString();
        }
        RefreshState();
    }

    public void RefreshState()
    {
        time_lbl.Node.Get<Countdown>().OrNull()?.Stop();
        // Without bossInfo the lifted comparison is false, so the boss counts as standing: no
        // button, no time.
        var (fell, seconds) = (bossInfo?.nIsRefresh > 0, bossInfo?.nReliveTime ?? 0);
        hasRefresh_go.SetActive(!fell);
        SettingFuHuoBtnState(fell);
        time_lbl.Node.SetActive(fell);
        if (fell && seconds > 0) Countdown.Start(time_lbl, seconds, ShowUp, left => TimeFormatHelper.Second2Display(left));
    }

    /// <summary>
    /// Both must hold: the caller wants the button, and the setting is anything but "0".
    /// </summary>
    public void SettingFuHuoBtnState(bool btnState) =>
        fuHuo_go.SetActive(btnState && Global.GetGlobalConfig("GodPowerBossReliveOpenFlag") != "0");

    public void FuHuoClick() => OnClickFuHuo();

    public void OnClickFuHuo() => wake.Ask(bossDB is null ? null : Global.GetTip(
        "GodPower_Tip_1", Cost(bossDB._reliveCost), bossDB._name,
        Global.GetTotalLevelString(JsonDB.Get_mondefDB(bossDB._bossId)?._lvl ?? 0, true)));

    /// <summary>Nothing is asked any more today.</summary>
    public bool GetCheckResult() => wake.IsSettled;

    public void SetRefreshStarSelectCheck(bool ticked) => isRefreshStarCheckSelect = ticked;

    public void SaveSelectResult() => wake.Save();

    public void OkFuHuo()
    {
        SaveSelectResult();
        RequestFuHuo();
    }

    public void RequestFuHuo()
    {
        if (bossDB is null) LoggerHelper.Debug("复活boss: 没有配置");
        else ToServer.GodPowerEquip.ReviveGodPowerBoss(new() { nBossId = bossDB._bossId });
    }

    public void ItemClick() => MsgDispatch.SendMsg(GodPowerEquipPanelLogic.SELECT_GODPOWERBOSSLEFTITEM, this, true);

    public GodPowerBossDB? GetBossDB() => bossDB;

    public GodBossStu? GetBossInfo() => bossInfo;

    /// <summary>From a thing and a number, <c>19008;50</c>: "50 Jade".</summary>
    private static string Cost(string cost)
    {
        // An item id of zero or less falls back to Jade, so "0;50" also reads as 50 Jade.
        var (item, count) = CellPair.Of(cost);
        return $"{count} {JsonDB.Get_itemdefDB(item > 0 ? item : Money.Jade)?._name}";
    }

    /// <summary>
    /// Runs when the countdown ends, while bossInfo still says that the boss fell; so the button is
    /// hidden here and not through RefreshState.
    /// </summary>
    private void ShowUp()
    {
        time_lbl.Text = Global.GetTip("P&G_P_L_I&6");
        fuHuo_go.SetActive(false);
    }
}
