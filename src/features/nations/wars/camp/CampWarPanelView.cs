/*
 * Shows the camp wars on the shared map, with the time of the war that sorts first, a mark for
 * rewards and a list of past wars. OnCreate registers its listeners before the base call sends the
 * first request, whose answer reaches Update_OpenInfo and is kept in Info. The mark and the reward
 * panel both work from that record. History has its own request, sent when its panel is opened.
 */
using CampWar;
using DataLibrary;

namespace Lantern;

/// <summary>The wars of the camps: who has declared one on whom, what they bring, and how the last ones went.</summary>
public sealed partial class CampWarPanelView : WarMapView
{
    private const int Claimable = 1;

    public S_C_SendCampWarPanel? Info;

    protected override WarType Kind => WarType.Camp;

    private static CampSystemPanelViewData Camps => ModelManager.Instance.Get<CampSystemPanelViewData>();

    /// <summary>
    /// Negated times put the later war first, and equal times fall back to the lower attacker id.
    /// Times 100 and 200 compare as -100 and -200, so 200 leads.
    /// </summary>
    public static int CompareItem(CampWarAnnounce one, CampWarAnnounce other) =>
        (-one.nWarTime, one.nAttackCountryId).CompareTo((-other.nWarTime, other.nAttackCountryId));

    public static int CompareItemWarRecord(CampWarHistory one, CampWarHistory other) =>
        (-one.nWarTime, one.nAttackCountryId, one.nCostTime).CompareTo((-other.nWarTime, other.nAttackCountryId, other.nCostTime));

    public void Update_OpenInfo(S_C_SendCampWarPanel? news)
    {
        if (news is null) return;
        Info = news;
        news.announceList.Sort(CompareItem);
        // The map takes Country.CountryInfo, so each camp record is copied into a new one, and
        // later changes to it don't reach countryList. nState is cast by value, so its numbers
        // have to agree with Country.CountryState.
        var nations = news.countryList.ConvertAll(nation => new Country.CountryInfo
        {
            countryId = nation.nCountryId,
            allyCountryId = nation.nAllyCountryId,
            remainBeDeclareNum = nation.nRemainBeDeclareNum,
            state = (Country.CountryState)nation.nState,
        });
        ShowMap(nations, news.announceList.Select(war => (war.nAttackCountryId, war.nDefenseCountryId)));
        ShowCampWarAnnounceTime();
        UpdateAwardBtnRpState(null);
    }

    public void ShowCampWarAnnounceTime()
    {
        var next = Info?.announceList.FirstOrDefault();
        warAnnounceTime_lbl.Text = next is null ? "" : WarTimes.Of(next.nWarTime) + Global.GetTip("CampWarPanel_Tip_1");
        noWar_go.SetActive(next is null);
    }

    /// <summary>A reward was claimed, or none was and the list is new.</summary>
    public void UpdateAwardBtnRpState(S_C_ReceiveDailyAward? news)
    {
        // The entry is changed inside Info, so a reward panel opened later with it shows the new
        // state. News of a type not in the list changes nothing.
        if (news is not null && Info?.awardList.Find(award => award.nType == news.nType) is { } claimed) claimed.nState = news.nState;
        awardRp_go.SetActive(Info?.awardList.Exists(award => award.nState == Claimable) == true);
    }

    public void Result_HistroyInfo(S_C_CampWarHistory? news)
    {
        news?.recordList.Sort(CompareItemWarRecord);
        CreatWarItem(news?.recordList ?? []);
    }

    public void CreatWarItem(List<CampWarHistory> wars)
    {
        none_go.SetActive(wars.Count == 0);
        Rows.Fill<nationWarItemView, CampWarHistory>(item_tf, nationWarItem_pref, wars, (row, war) => row.SetInfo(war));
        item_sv.ResetPosition();
    }

    /// <summary>
    /// A declaration changes the arrows and the counts, so the page is asked for anew instead of
    /// being patched from the news.
    /// </summary>
    public void CampSystem_DeclareWar(S_C_CountryDeclareWar? news) => Ask();

    public override void AwardClick() => UIManager.OpenPanel("campwarawardpanel", Info);

    public void ViewHistoryClick()
    {
        campWarHistoryPanel_go.SetActive(true);
        Camps.Send_HistroyInfo();
    }

    public void HistoryCloseClick() => CloseCampWarHistoryPanel();

    public void HistoryMaskCloseClick() => CloseCampWarHistoryPanel();

    public void CloseCampWarHistoryPanel()
    {
        // Emptied on closing, so that the next opening doesn't show old rows while its answer is
        // still on the way.
        CreatWarItem([]);
        campWarHistoryPanel_go.SetActive(false);
    }

    protected override void Ask() => Camps.Send_CampWarOpneInfo();

    protected override void OnCreate()
    {
        this.Listen<S_C_SendCampWarPanel?>(CampSystemPanelViewData.CampSystem_UpdatePanelInfo, Update_OpenInfo);
        this.Listen<S_C_CampWarHistory?>(CampSystemPanelViewData.CampSystem_Histroy, Result_HistroyInfo);
        this.Listen<Country.s_c_country_war_data_extra?>(CampSystemPanelViewData.CampSystem_WarInfo, Result_WarInfo);
        this.Listen<S_C_CountryDeclareWar?>(CampSystemPanelViewData.CampSystem_DeclareWar, CampSystem_DeclareWar);
        this.Listen<S_C_ReceiveDailyAward?>(CampSystemPanelViewData.CampSyatem_UpdateAwardBtnRpState, UpdateAwardBtnRpState);
        base.OnCreate();
    }
}
