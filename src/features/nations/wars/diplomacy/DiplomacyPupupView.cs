/*
 * Offers an alliance, its end, or a war to the nation handed over in SetInfo, without which the
 * buttons send nothing. A click first asks Hub whether the step is allowed, then has the player
 * confirm, and only then sends the request. Answers come back as messages: one about an alliance
 * closes the popup, one about a war lowers the count shown. The popup serves both kinds of war,
 * and warType decides which model sends the declaration.
 */
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>What the player's nation can be to another one: its ally, or its enemy.</summary>
public sealed partial class DiplomacyPupupView : CourtPopup
{
    private const int Apply = 1, End = 2;

    public CountryInfo? selectInfo;
    public WarType warType;

    /// <summary>What the alliance button asks for: 1 an alliance, 2 the end of it.</summary>
    public int tp = Apply;
    public string nationName = "";

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    /// <summary>The page that opens it hands over its own record, which follows the declarations.</summary>
    public void SetInfo(object? param, WarType war_type)
    {
        (warType, selectInfo) = (war_type, param as CountryInfo);
        // A parameter that is no CountryInfo leaves selectInfo null: the labels keep what they
        // showed, and neither button goes on to a request.
        if (selectInfo is not { } nation) return;
        nationName = Nations.NameOf(nation.countryId);
        // The ally id must be above zero before it is compared, so 0 on both sides doesn't pass
        // for an alliance. With allyCountryId 3 and mNation 3 the button offers the end; with 0
        // and 3, an alliance.
        var ours = nation.allyCountryId > 0 && nation.allyCountryId == My.Character.mNation;
        (tp, ally_lbl.Text) = ours ? (End, Global.GetTip("BTN_TYPE_9")) : (Apply, Global.GetTip("BTN_TYPE_16"));
        object_lbl.Text = Global.GetTip("SELECTNATION", nationName);
        flag_spr.SpriteName = Global.GetNationSprName((UtilCountryType)nation.countryId);
        state_spr.Node.SetActive(nation.state != CountryState.enStateNone);
        state_spr.SpriteName = Global.GetNationState(nation.state);
        price_lbl.Text = Global.GetTip("WARPRICE", Hub.GetMiscDB()?._declareWar_cost ?? 0);
        ShowRemaining(nation);
    }

    public void AllyClick()
    {
        PlaySound();
        OnClickAlly();
    }

    public void WarClick()
    {
        PlaySound();
        OnClickWar();
    }

    public void OnClickAlly()
    {
        if (selectInfo is not { countryId: var nation }) return;
        // Copied because the confirmation runs later: SetInfo may have changed tp by then, and the
        // request must match the question that was asked.
        var wish = tp;
        var (allowed, question) = wish == Apply ? (Hub.IsCanAlly(), "ALLY_VERIFY") : (Hub.IsCanUnAlly(), "UNALLY_VERIFY");
        if (allowed) Confirm.Ask(Global.GetTip(question, nationName), () => Hub.Send_ApplyAlly(nation, wish));
        else Global.Alert("OFFICE_E", true);
    }

    public void OnClickWar()
    {
        if (selectInfo is not { countryId: var nation }) return;
        if (!Hub.IsCanWar())
        {
            Global.Alert("OFFICE_E", true);
            return;
        }
        Confirm.Ask(Global.GetTip("NATION_WAR_TIP", nationName), () =>
        {
            if (warType == WarType.Camp) ModelManager.Instance.Get<CampSystemPanelViewData>().Send_DeclareWar(nation);
            else Hub.Send_DeclareWar(nation);
        });
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        // An alliance answer closes the popup through here too, so the war data is asked for again
        // afterwards, with the same request as in NationWarPanelView.Ask.
        Hub.Send_WarOpneInfo();
    }

    public void Result_AllyInfo(s_c_country_apply_ally? news)
    {
        if (news is null) return;
        Global.Alert(news.tp == Apply ? "APPLY_SUCC1" : "APPLY_SUCC2", true);
        OnClickClose();
    }

    public void Result_WarInfo(s_c_country_declareWar? news) => Declared(news?.targetCountryId);

    public void CampSystem_DeclareWar(CampWar.S_C_CountryDeclareWar? news) => Declared(news?.nTargetCountryId);

    public void PlaySound() => Global.OpenCloseSound();

    public void SetBg() => Frame(bg_tf, Global.GetTip("DIPLOMACYTIP"));

    protected override void OnCreate()
    {
        SetBg();
        this.Listen<s_c_country_apply_ally?>(NationSystemPanelViewData.Nation_ApplyAlly, Result_AllyInfo);
        this.Listen<s_c_country_declareWar?>(NationSystemPanelViewData.Nation_DeclareWar, Result_WarInfo);
        this.Listen<CampWar.S_C_CountryDeclareWar?>(CampSystemPanelViewData.CampSystem_DeclareWar, CampSystem_DeclareWar);
    }

    private void Declared(int? nation)
    {
        // Null news gives a null id, which equals no countryId, so it is dropped just like a
        // declaration on another nation.
        if (selectInfo is not { } shown || shown.countryId != nation) return;
        // Counted down on the spot, without waiting for fresh data: 3 becomes 2, and the label is
        // redrawn from the record.
        shown.remainBeDeclareNum--;
        ShowRemaining(shown);
    }

    private void ShowRemaining(CountryInfo nation)
    {
        warNum_lbl.Text = Global.GetTip("WARNUM", nation.remainBeDeclareNum);
        treasury_lbl.Text = Global.GetTip("TREASURY_N", NationSystemPanelViewData.mTreasury);
    }
}
