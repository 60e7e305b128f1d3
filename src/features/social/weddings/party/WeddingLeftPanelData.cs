/*
 * Shows the state of a party and offers its actions. Each message from the server is kept, drawn
 * into the ranking and the labels, and then passed on to other listeners. The kept message also
 * serves later steps: the drink button reads it, and so does the line about monsters when its
 * countdown ends.
 */
using LogicLibrary;
using WeddingParty;

namespace Lantern;

/// <summary>The merriest guests, the pigs that are about, and what one can do at the party.</summary>
public sealed partial class WeddingLeftPanelData : Component, IStatusPanel<S_C_LeftRankPanel>
{
    /// <summary>For the panel above, which shows how long a cup lasts.</summary>
    public const string Refreshed = "S_C_LeftRankPanelRefresh";

    private const int Event = 18;

    public S_C_LeftRankPanel? S_C_LeftRankPanel;

    private bool openBarrageStatus = true;

    public bool OpenBarrageStatus
    {
        get => openBarrageStatus;
        // Changes only the picture and the field; whoever switches must tell BarrageLogic as well.
        set => switchBarrage_btn.SpriteName = (openBarrageStatus = value) ? "img_wqgdmu" : "img_wqkdmu";
    }

    public void SetStatusData(S_C_LeftRankPanel msg)
    {
        S_C_LeftRankPanel = msg;
        for (var i = 0; i < nameLabelList.Count; i++)
        {
            // Places beyond the end of the list get a placeholder name and no score: with two
            // guests, the third label still reads 3.
            var guest = msg.listRank.ElementAtOrDefault(i);
            RankLabelList[i].Text = (i + 1).ToString();
            nameLabelList[i].Text = guest is null ? Global.GetTip("W_L_P_D_11795") : StringHelper.GetShortName(guest.strName) ?? "";
            scoreLabelList[i].Text = guest is null ? "" : StringHelper.GetShortNum(guest.nScore);
        }
        // A field the server left out keeps what its label showed before.
        if (msg.strParam_1Specified) param1_lbl.Text = msg.strParam_1;
        if (msg.strParam_2Specified) param2_lbl.Text = msg.strParam_2;
        if (msg.strParam_3Specified) CountDownToMonsters(msg.strParam_3.QXToInt());
        // A gap of zero does not end a rest that is still running.
        if (msg.nPlantGap > 0) CupRest.Begin(cDtime_spr, msg.nPlantGap);
        MsgDispatch.SendMsg(Refreshed, msg, true);
    }

    public void RewardsClick()
    {
        var bands = JsonDB.mood_rank_awardDBDict.Values.ToArray();
        // Names and awards are two lists matched by position, so both must come from the same
        // array in the same order.
        UIManager.OpenPanel("rankawardpanelnew", new Dictionary<string, object?>
        {
            ["rankNameList"] = bands.Select(band => PlacesOf(band, isLast: band == bands[^1])).ToList(),
            ["rankAwardList"] = bands.Select(band => band._client_award_item).ToList(),
        });
    }

    public void SendBarrageClick() => UIManager.OpenPanel("barrageeditpanel", Event);

    public void SwitchBarrageClick()
    {
        OpenBarrageStatus = !OpenBarrageStatus;
        ModelManager.Instance.Get<BarrageLogic>().SetBarrageStatus(OpenBarrageStatus);
    }

    public void DrinkClick() => PartyActions.Drink(S_C_LeftRankPanel, CupRest.LeftOn(cDtime_spr));

    public void RedPacketClick() => PartyActions.GivePacket();

    public void FlowerClick() => PartyActions.GiveFlowers();

    protected override void OnCreate() => ModelManager.Instance.Get<BarrageLogic>().SetBarrageStatus(true);

    private static string PlacesOf(mood_rank_awardDB band, bool isLast)
    {
        // The last band is open at its end, so its upper bound is not shown. Otherwise a band from
        // 4 to 10 shows both numbers, and one from 1 to 1 just "1".
        if (isLast) return band._min_rank + Global.GetTip("W_L_P_D_11794");
        return band._min_rank == band._max_rank
            ? band._min_rank.ToString()
            : Global.GetTip("F_C_D_11381", band._min_rank, band._max_rank);
    }

    private void CountDownToMonsters(int seconds)
    {
        if (seconds > 0)
        {
            Countdown.Start(param3_lbl, seconds, ShowMonsters, left =>
                Global.GetTip("TIP_WEDDING_MONSTER_TIME", Countdown.Clockwork(left)));
            return;
        }
        // A countdown left running would write over the line about monsters.
        if (param3_lbl.Node.Get<Countdown>() is { } running) running.Stop();
        ShowMonsters();
    }

    private void ShowMonsters()
    {
        // Reads the latest message, which may be newer than the one that started the countdown.
        if (S_C_LeftRankPanel is not { } last) return;
        var colour = last.nRemainMonNum != 0 ? NewPanelColor.green_lihgt_6 : NewPanelColor.red_light_4;
        param3_lbl.Text = Global.GetTip("W_L_P_D_11796", ColorFormatHelper.NewGetPanelColorStr(colour, true), last.nRemainMonNum,
            last.nTotalMonNum);
    }
}
