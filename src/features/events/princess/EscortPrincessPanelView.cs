using DataLibrary;
using EscortPrincess;

namespace Lantern;

/// <summary>Through whose fields the princess shall be sent.</summary>
public sealed partial class EscortPrincessPanelView : CustomBehavior
{
    public const string panelName = "escortprincesspanel";
    public const int Help = 267;

    public EscortPrincessCountryItemView? selectCountryItem;

    public void UpdatePanelInfo(object? param)
    {
        if (param is not S_C_EscortPrincessPanel panel) return;
        var told = panel.countryList.GroupBy(nation => nation.countryId).ToDictionary(same => same.Key, same => same.Last());
        var (own, isChosen) = (My.Character, false);
        foreach (var (id, row) in JsonDB.country_baseDBDict.OrderBy(nation => nation.Key))
        {
            if (id == own.mNation || row._country_show != 1) continue;
            if (Global.AddWidget<EscortPrincessCountryItemView>(country_grid.Node, EscortPrincessCountryItem_pref) is not { } cell) return;
            cell.Node.SetActive(true);
            cell.InitData(row, told.GetValueOrDefault(id));
            country_grid.Reposition();
            if (isChosen || row._country_id == own.mAllyNation) continue;
            isChosen = true;
            cell.ItemClick();
        }
    }

    public void SelectCountryItem(object? param)
    {
        if (param is not EscortPrincessCountryItemView chosen || chosen == selectCountryItem) return;
        selectCountryItem = chosen;
        select_tf.SetParent(chosen.Node);
        select_tf.QXReset();
        select_tf.SetActive(true);
    }

    public void EscortClick()
    {
        if (!selectCountryItem) return;
        ToServer.EscortPrincess.StartPrincessEscort(new() { nCountry = selectCountryItem.CountryId });
        CloseClick();
    }

    public void HelpClick() => Global.ShowHelp(Help);

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object>(EscortPrincessPanelViewData.EscortPrincess_UpdatePanelInfo, UpdatePanelInfo);
        this.Listen<object>(EscortPrincessPanelViewData.EscortPrincess_EscortPrincessSelectCountryItem, SelectCountryItem);
    }

    protected override void OnFirstFrame()
    {
        PrincessFigure.Show(princess_spr);
        ReqCountryData();
    }

    private void ReqCountryData()
    {
        ToServer.EscortPrincess.PrincessEscortPanel();
        if (JsonDB.Get_EscortPrincessPublicDB(1) is { } terms) cost_lbl.Text = Global.GetTip("P&E_P_P&2", terms._declareConsume);
    }
}
