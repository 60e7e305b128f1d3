using GameActivity2;

namespace Lantern;

/// <summary>What the guild and the player get back of the jade that was spent.</summary>
public sealed partial class GuildRebatePanelData : CustomBehavior
{
    private const int Help = 203;
    private const int EventDays = 7;
    private const int Claimable = 1, Claimed = 2;

    private S_C_GetGuildConsumeRebatePanel? info;

    /// <summary>Runs from the first answer on.</summary>
    public Countdown? co;

    public S_C_GetGuildConsumeRebatePanel? Info
    {
        get => info;
        set
        {
            info = value;
            RefreshInfo();
        }
    }

    public void RefreshInfo()
    {
        if (info is not { } news) return;
        allotBtnRedPoint_go.SetActive(news.nRemainGiftNum > 0);
        getBtnRedPoint_go.SetActive(news is { nIsOpen: 0, nPersonRebateState: Claimable });
        GetBtnName.Text = Global.GetTip(news.nPersonRebateState >= Claimed ? "BTN_TYPE_2" : "BTN_TYPE_1");
        Global.SetGrey(get_btn.Get<Sprite>(), GetBtnName, news.nIsOpen != 0 || news.nPersonRebateState is 0 or Claimed);
        SetGuildNum(news.nGuildTotalRebate);
        SetMyAddNum(news.nPersonTotalRebate);
        CreatItem();
    }

    public void SetGuildNum(long num) => addNum_lbl.Text = StringHelper.GetMoneyShortNum(num, 0);

    public void SetMyAddNum(long num) => myAddNum_lbl.Text = StringHelper.GetMoneyShortNum(num, 0);

    /// <summary>Days that the answer leaves out count 0.</summary>
    public void CreatItem()
    {
        if (info is not { } news) return;
        Rows.Fill<guildRebateItemData, int>(item_tf, item_go, Enumerable.Range(1, EventDays), (cell, day) =>
            cell.SetData(day, news.nDays, news.nPersonDayTotalRebate.ElementAtOrDefault(day - 1)));
    }

    public void RankClick() =>
        Open("guildrebaterankpanel", new Dictionary<string, object> { ["Type"] = guildRebateRankPanelData.OfGuilds });

    public void AllotBtnClick()
    {
        if (My.Character.mGuildTitle != GuildUtil.Leader) Global.Alert("mT_L_11047", true);
        else if (info is not { nIsOpen: 0 }) Global.Alert("GUILD_ALLOT_NOACTIVITY", true);
        else Open("guildallotpanel");
    }

    public void GetClick()
    {
        if (info is not { nIsOpen: 0 } news) Global.Alert("GUILD_ALLOT_NOACTIVITY", true);
        else if (news.nPersonTotalRebate < 1) Global.Alert("REBATE_GET_TIP", true);
        else if (news.nPersonRebateState == Claimable) ToServer.GameActivity.ClaimOwnRebate();
        else Global.Alert("REBATE_GET_TIP1", true);
    }

    public void HelpClick() => Global.ShowHelp(Help);

    protected override void OnCreate()
    {
        allotBtn_btn.SetActive(My.Character.mGuildTitle == GuildUtil.Leader);
        this.ListenRecord<S_C_GetGuildConsumeRebatePanel>(61, 95, news =>
        {
            Info = news;
            if (co) return;
            co = Countdown.Start(
                time_lbl, news.nRemainTime, null, left => Global.GetTip("EXPER_TIME", TimeFormatHelper.TimeToString(left)));
        });
        this.ListenRecord<S_C_GetDailyRebate>(61, 96, ranking => PassOn(guildRebateRankPanelData.OfDay, ranking));
        this.ListenRecord<S_C_GetGuildRebateGuildRank>(61, 97, ranking => PassOn(guildRebateRankPanelData.OfGuilds, ranking));
        this.ListenRecord<S_C_GuildRebateGetPersonAwards>(61, 99, ShowClaim);
        ToServer.GameActivity.GuildRebatePanel();
    }

    private static void PassOn(int type, object ranking) =>
        MsgDispatch.SendMsg(guildRebateRankPanelData.Change, new Dictionary<string, object> { ["Type"] = type, ["Info"] = ranking });

    private void ShowClaim(S_C_GuildRebateGetPersonAwards news)
    {
        if (info is null) return;
        info.nPersonRebateState = news.nState;
        RefreshInfo();
    }

    private void Open(string panel, object? param = null) => UIManager.GetInstance().Open(panel, param, 0, Panel_tf);
}
