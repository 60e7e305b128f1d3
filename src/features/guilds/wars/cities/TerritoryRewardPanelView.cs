using DataLibrary;
using GuildDomainWar;

namespace Lantern;

/// <summary>What the city of his guild yields today, and what of that is his.</summary>
public sealed partial class TerritoryRewardPanelView : CustomBehavior
{
    private const int Width = 723, Height = 449;
    private const int GuildMoney = 1, Personal = 2;
    private const int CannotTake = 0, CanTake = 1, Taken = 2;
    private const float Whole = 10000;

    public S_C_DomainAwardsPanel? panelData;
    public GuildDomainWarCfgDB? dB;
    public GuildTitleDB? GuildTitleDB;

    /// <summary>What each title adds, in hundredths of a percent.</summary>
    public Dictionary<int, int> ZiweiJiaCheng_dic = [];

    private static BangPaiDuiZhanViewData Hub => ModelManager.Instance.Get<BangPaiDuiZhanViewData>();

    public void UpdatePanelData(S_C_DomainAwardsPanel? news)
    {
        if (news is null) return;
        panelData = news;
        dB = JsonDB.Get_GuildDomainWarCfgDB(news.sDomainId ?? "");
        GuildTitleDB = JsonDB.Get_GuildTitleDB(news.nDaily5Title);
        yield_go.SetActive(dB is not null);
        none_go.SetActive(dB is null);
        if (dB is null) return;
        StringSplit(dB._domainAwardsTitleAdd);
        SetData();
    }

    /// <param name="_str">title;bonus|title;bonus</param>
    public void StringSplit(string _str) => ZiweiJiaCheng_dic = CityYield.Bonuses(_str);

    public void SetData()
    {
        var (news, row) = (panelData!, dB!);
        var share = news.nGuildMoneyAddMult / Whole;
        var bonus = ZiweiJiaCheng_dic.GetValueOrDefault(news.nDaily5Title) / Whole;
        countryIcon_spr.SpriteName = Global.GetNationSprName((UtilCountryType)My.Character.mNation);
        (lingDiName_lbl.Text, occupyTodayNum_lbl.Text, desNum_lbl.Text) = (row._name, $"{news.nCaptureDays}", $"{news.nYesterdayCapTimes}");
        bangPaiZhiWei_lbl.Text = Global.GetTip("DomainAward_1", GuildTitleDB?._name ?? "");
        zhiWeiJiaCheng_lbl.Text = Global.GetTip("DomainAward_2", bonus * 100);
        desNumNoReward_lbl.Text = Global.GetTip("DomainAward_3", MathF.Round((1 - share) * 100, 2));
        guildMoney_lbl.Text = Global.GetTip("DomainAward_4", CityYield.Funds(row, news.nGuildMoneyAddMult));
        if (row._dailyOutput.Contains(';'))
        {
            var (left, title) = (news.nGuildMoneyAddMult, news.nDaily5Title);
            todayGet_lbl.Text = Global.GetTip("DomainAward_5", CityYield.Silver(row, left, title));
            todayExp_lbl.Text = Global.GetTip("DomainAward_6", CityYield.Experience(row, left, title, My.Character.mLevel));
        }
        PersonAwardButtonState(news.nPersonState);
        GuildMoneyState(news.nGuildMoneyState);
    }

    public void ChangePanelData(S_C_GetDomainAwardsSucc? news)
    {
        if (news is null || panelData is null) return;
        if (news.nType == GuildMoney) GuildMoneyState(news.nState);
        else PersonAwardButtonState(news.nState);
    }

    /// <summary>Few titles may fetch it.</summary>
    public void GuildMoneyState(int _state) =>
        Show(GuildTitleDB is { _getGuildDomainWarAward: 1 } ? _state : CannotTake, guildMoneyTips.Node, GetGuildMoney_go, yilingqu_go);

    public void PersonAwardButtonState(int _state) => Show(_state, PersonTips_go, GetPersonAward_go, yilingqu_2_go);

    public void ClickGetGuildAward() => Hub.Send_GetPersonAndGuildAward(GuildMoney);

    public void ClickGetPersonAward() => Hub.Send_GetPersonAndGuildAward(Personal);

    public void OnClickClose() => UIManager.GetInstance().Close(BangPaiDuiZhanViewData.DomainAwardPanel);

    protected override void OnCreate()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("DomainAward_Title"), OnClickClose, Width, Height);
        this.Listen<S_C_DomainAwardsPanel?>(BangPaiDuiZhanViewData.Guild_DomainAwardsPanel, UpdatePanelData);
        this.Listen<S_C_GetDomainAwardsSucc?>(BangPaiDuiZhanViewData.Guild_GetDomainAwards, ChangePanelData);
        Show(CannotTake, guildMoneyTips.Node, GetGuildMoney_go, yilingqu_go);
        Show(CannotTake, PersonTips_go, GetPersonAward_go, yilingqu_2_go);
        Hub.Send_DomainReward();
    }

    private static void Show(int state, Node refusal, Node claim, Node taken)
    {
        if (state is < CannotTake or > Taken) return;
        refusal.SetActive(state == CannotTake);
        claim.SetActive(state == CanTake);
        taken.SetActive(state == Taken);
    }
}
