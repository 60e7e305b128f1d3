using CommonSpace;

namespace Lantern;

/// <summary>The other one of a proposal: a tap on his head opens what one can do with him.</summary>
public sealed partial class MarryPersonView : Component
{
    private PlayerFacadeInfo? person;

    public void Show(PlayerFacadeInfo person, int intimacy)
    {
        this.person = person;
        Node.SetActive(true);
        head.Show(person.nHeadId, person.nGender, person.nJob, person.nHeadBgId);
        name_lbl.Text = StringHelper.GetShortName(person.strRoleName) ?? "";
        level_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(person.nLevel, false));
        intimacy_lbl.Text = Global.GetTip("F_S_P_10") + intimacy;
        Country_spr.SpriteName = Global.GetCountryIconName(person.nCountry);
    }

    public void IconClick()
    {
        if (person is not null) Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(SuitorRow.About(person), null, null, true);
    }
}
