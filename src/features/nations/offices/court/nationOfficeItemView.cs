using Country;
using DataLibrary;

namespace Lantern;

/// <summary>Somebody who holds a post of the nation, and the button that takes it from him.</summary>
public sealed partial class nationOfficeItemView : Component
{
    private const int King = 1, Commander = 0, Dismiss = 2;

    public ulong roleId;
    public int officeId;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    public void SetInfo(ProtoRecord person)
    {
        switch (person)
        {
            case OfficeRoleData officer: Show(officer.roleId, officer.name, officer.office, NameOf(officer.office)); break;
            case SodierInfo guard: Show(guard.roleId, guard.name, guard.office, NameOf(guard.office)); break;
            case CommanderInfo commander: Show(commander.roleId, commander.name, Commander, Global.GetTip("P&N_A_P&1")); break;
        }
        remove_go.SetActive(officeId != King && IsShowRemove());
    }

    /// <summary>Nobody dismisses his equals, nor himself.</summary>
    public bool IsShowRemove() => Hub.IsCanAppoint() && NationSystemPanelViewData.officeDB?._office_id != officeId;

    private static string NameOf(int office) => JsonDB.Get_country_officeDB(office)?._name ?? "";

    private void Show(ulong role, string? name, int office, string title)
    {
        (roleId, officeId) = (role, office);
        (name_lbl.Text, officeName_lbl.Text) = (StringHelper.GetShortName(name) ?? "", title);
    }

    private void RemoveClick()
    {
        Global.OpenCloseSound();
        Confirm.Show(new TipParam { Text = Global.GetTip("R_O_TIP"), RCallBack = () => Hub.Send_Office(roleId, officeId, Dismiss) });
    }
}
