using DataLibrary;
using EscortPrincess;

namespace Lantern;

/// <summary>A nation that the princess could be sent through.</summary>
public sealed partial class EscortPrincessCountryItemView : Component
{
    public CountryInfo? countryInfo;

    public int CountryId => countryInfo?.countryId ?? 0;

    public void InitData(country_baseDB row, CountryInfo? info)
    {
        var pictures = row._country_id switch
        {
            1 => ("img_ycs_xiangd", "img_dt_xian"),
            2 => ("img_ycs_mogd", "img_dt_mo"),
            3 => ("img_ycs_yaogd", "img_dt_yao"),
            4 => ("", ""),
            _ => (bg_spr.SpriteName, countryIcon_spr.SpriteName),
        };
        (bg_spr.SpriteName, countryIcon_spr.SpriteName) = pictures;
        name_lbl.Text = row._name;
        if (row._country_show == 0)
        {
            Global.SetGrey(bg_spr, true);
            Global.SetGrey(countryIcon_spr, true);
            ShowAlly(0);
            return;
        }
        countryInfo = info;
        ShowAlly(info?.allyCountryId ?? 0);
        state_spr.Node.SetActive(info is { state: > 0 });
        if (info is { state: > 0 }) state_spr.SpriteName = Global.GetNationState((Country.CountryState)info.state);
    }

    public void ItemClick()
    {
        if (countryInfo is null) Global.Alert("P&W_A_N_I&10", true);
        else if (My.Character.mAllyNation > 0 && CountryId == My.Character.mAllyNation) Global.Alert("P&W_A_N_I&11", true);
        else MsgDispatch.SendMsg(EscortPrincessPanelViewData.EscortPrincess_EscortPrincessSelectCountryItem, this, true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private void ShowAlly(int ally)
    {
        noAllyTips_go.SetActive(ally < 1);
        ally_go.SetActive(ally > 0);
        if (ally > 0) countryAlly_spr.SpriteName = Global.GetCountryIconName(ally);
    }
}
