/*
 * Shows the nations' wars on the map, two tabs for declared and past wars, and the award for a
 * victory. OnCreate builds the tabs and listeners before the base call sends the first request,
 * because the answer in Update_OpenInfo uses them. Declared wars are drawn from Info, while
 * history is requested when its tab is shown and isn't stored here. Award news is written back
 * into Info, where the next click reads it.
 */
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>The wars of the nations: those declared, those past, and the one that is being fought.</summary>
public sealed partial class NationWarPanelView : WarMapView
{
    private const int NothingYet = 0, Claimable = 1, Claimed = 2;

    public s_c_country_war_data? Info;

    /// <summary>The thing that a victory brings.</summary>
    public int showId;

    private Choice tabs = null!;

    protected override WarType Kind => WarType.Country;

    /// <summary>
    /// The later war comes first, and the lower attacker id breaks a tie: time 200 with attacker 5
    /// stands before time 100 with attacker 2.
    /// </summary>
    public static int CompareItem(WarAnnounce one, WarAnnounce other) =>
        (-one.warTime, one.attackCountryId).CompareTo((-other.warTime, other.attackCountryId));

    public static int CompareItemWarRecord(WarRecord one, WarRecord other) =>
        (-one.warTime, one.attackCountryId, one.costTime).CompareTo((-other.warTime, other.attackCountryId, other.costTime));

    public void Update_OpenInfo(s_c_country_war_data? news)
    {
        if (news is null) return;
        Info = news;
        news.announceList.Sort(CompareItem);
        ShowMap(news.countryList, news.announceList.Select(war => (war.attackCountryId, war.defenseCountryId)));
        // Choosing a tab leads to ShowTab, which draws from Info, so Info has to be stored and
        // sorted before this. It also takes the player from history back to the declared wars.
        tabs.Choose(0);
        awardRp_go.SetActive(news.warAwardState == Claimable);
    }

    public void Result_HistroyInfo(s_c_country_war_record? news)
    {
        // Both tabs fill the same rows, so an answer that arrives after the player has left
        // history is dropped, or it would replace the declared wars.
        if (tabs.Chosen != 1) return;
        news?.recordList.Sort(CompareItemWarRecord);
        CreatWarItem(news?.recordList ?? []);
    }

    public void Result_Award(s_c_country_get_war_award? news)
    {
        if (news is null) return;
        awardRp_go.SetActive(news.warAwardState == Claimable);
        // AwardClick decides by this state: once the news brings 2, another click gives a notice
        // instead of a second request.
        if (Info is { } shown) (shown.warAwardState, shown.warAwardType) = (news.warAwardState, news.warAwardType);
    }

    public override void AwardClick()
    {
        switch (Info?.warAwardState)
        {
            case null: Global.Alert("T_P_D_10352", true); break;
            case NothingYet: Global.ShowItemTips(showId); break;
            case Claimable: Hub.Send_WarAward(); break;
            case Claimed: Global.Alert("TIP_VIPLEGEND_TIP2", true); break;
        }
    }

    protected override void OnCreate()
    {
        showId = Hub.GetMiscDB()?._countryWar_win_show ?? 0;
        tabs = new Choice([now_go, history_go], ShowTab, again: true);
        this.Listen<s_c_country_war_data?>(NationSystemPanelViewData.NationWar_OpneInfo, Update_OpenInfo);
        this.Listen<s_c_country_war_record?>(NationSystemPanelViewData.Nation_Histroy, Result_HistroyInfo);
        this.Listen<s_c_country_get_war_award?>(NationSystemPanelViewData.Nation_WarAwardInfo, Result_Award);
        this.Listen<s_c_country_war_data_extra?>(NationSystemPanelViewData.Nation_WarInfo, Result_WarInfo);
        base.OnCreate();
    }

    protected override void Ask() => Hub.Send_WarOpneInfo();

    private void ShowTab(int tab)
    {
        // The history branch draws nothing itself; the declared wars stay on screen until
        // Result_HistroyInfo replaces them.
        if (tab == 0) CreatWarItem(Info?.announceList ?? []);
        else Hub.Send_HistroyInfo();
    }

    private void CreatWarItem(IReadOnlyCollection<ProtoRecord> wars)
    {
        none_go.SetActive(wars.Count == 0);
        Rows.Fill<nationWarItemView, ProtoRecord>(item_tf, nationWarItem_pref, wars, (row, war) => row.SetInfo(war));
        item_sv.ResetPosition();
    }
}
