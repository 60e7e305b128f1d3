using Country;
using DataLibrary;

namespace Lantern;

/// <summary>A nation on the map of the wars. A touch asks the page for its diplomacy; one's own and closed ones stay silent.</summary>
public sealed partial class nationItemView : Component
{
    public CountryInfo? info;
    public bool isLock;

    public void SetInfo(CountryInfo record)
    {
        info = record;
        isLock = !NationSystemPanelViewData.GetNationIDShow(record.countryId);
        if (isLock) record.state = CountryState.enStateNone;
        Node.SetActive(!isLock);
        Global.SetGreyRecursively(Node, isLock);
        state_spr.Node.SetActive(record.state != CountryState.enStateNone);
        state_spr.SpriteName = Global.GetNationState(record.state);
        nation_spr.SpriteName = Global.GetNationSprName((UtilCountryType)record.countryId);
        name_lbl.Text = Nations.NameOf(record.countryId);
        tip_go.SetActive(record.countryId == My.Character.mNation);
        ally_go.SetActive(false);
        ally_spr.SpriteName = Global.SetCardNationIcon(record.allyCountryId);
        tip_lbl.Text = Global.GetTip("P&N_I&1") + Global.GetTip("A_H_11413");
        tip_lbl.Node.SetActive(false);
    }

    public CountryInfo? GetInfo() => info;

    public void OnClickBg()
    {
        Global.OpenCloseSound();
        if (tip_go.ActiveSelf) return;
        if (isLock) Global.Alert("LOCK_Nation_Tip", true);
        else MsgDispatch.SendMsg(NationSystemPanelViewData.Nation_Diplomacy, this);
    }
}
