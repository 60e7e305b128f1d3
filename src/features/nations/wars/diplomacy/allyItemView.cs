/*
 * Shows one applicant as a row of allyApplyPupupView and, when touched, sends itself in a message,
 * which that popup takes as its new choice.
 */
using Country;
using DataLibrary;

namespace Lantern;

/// <summary>A nation that wishes to be an ally.</summary>
public sealed partial class allyItemView : Component
{
    /// <summary>
    /// Starts as an empty record, not null, so GetId can be called before SetInfo has run.
    /// </summary>
    public ApplyNode Info = new();

    public void SetInfo(ApplyNode node)
    {
        Info = node;
        icon_spr.SpriteName = GetNationSmallIconName(node.applyCountryId);
        state_spr.Node.SetActive(node.state != CountryState.enStateNone);
        state_spr.SpriteName = GetState(node.state);
        name_lbl.Text = Nations.NameOf(node.applyCountryId);
    }

    public int GetId() => Info.applyCountryId;

    public string GetNationSmallIconName(int id) => Global.GetCountryIconName(id);

    public string GetState(CountryState state) => Global.GetNationState(state);

    public void BgClick()
    {
        PlaySound();
        MsgDispatch.SendMsg(NationSystemPanelViewData.Nation_AllySelectItem, this);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
