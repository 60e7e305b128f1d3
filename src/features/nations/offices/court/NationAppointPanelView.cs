using Country;
using DataLibrary;

namespace Lantern;

/// <summary>
/// The posts of the nation: its officers, its lifeguards, its commander. Whoever may appoint names somebody by his number.
/// </summary>
public sealed partial class NationAppointPanelView : CourtPopup
{
    private const int Officers = 1, Lifeguards = 2, Commander = 3;
    private const int King = 1, FirstOffice = 2, Lifeguard = 9;
    private const int Appoint = 1;

    public List<OfficeRoleData> officeList = [];
    public List<SodierInfo> liftguardList = [];
    public List<CommanderInfo> commandList = [];

    /// <summary>The office that somebody is appointed to; 0 for the commander.</summary>
    public int SetOffice = FirstOffice;

    /// <summary>As it was typed last; 0 for none.</summary>
    public ulong roleId;

    private Choice tabs = null!;
    private DropDown list = null!;

    /// <summary>The tab that is shown, from 1 on.</summary>
    public int BtnType => tabs.Chosen + 1;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    private static country_officeDB[] Offered =>
        [.. JsonDB.country_officeDBDict.Values.Where(row => row._office_id is not (King or Lifeguard))];

    public void SetInfo(s_c_country_base_data info) => Take(info.officeList, info.soldierList, info.commander);

    public void UpdateInfo(s_c_country_appointment_office? news)
    {
        if (news is not null) Take(news.officeList, news.soldierList, news.commander);
    }

    /// <summary>Fills the list with officers, lifeguards or the commander.</summary>
    public void CreateItem(IReadOnlyCollection<ProtoRecord> people)
    {
        none_go.SetActive(people.Count == 0);
        Rows.Fill<nationOfficeItemView, ProtoRecord>(item_tf, nationOfficeItem_pref, people, (row, one) => row.SetInfo(one));
    }

    /// <summary>Only digits count, up to the first other sign.</summary>
    public void InputChange()
    {
        var text = input_go.Value;
        var digits = string.Concat(text.TakeWhile(char.IsAsciiDigit));
        if (digits.Length < text.Length)
        {
            Global.Alert("INPUT_TIP", true);
            input_go.Value = digits;
        }
        if (ulong.TryParse(digits, out var number)) roleId = number;
    }

    public void OnClickSure()
    {
        if (roleId == 0) Global.Alert("N_I_T", true);
        else Hub.Send_GetRoleName(roleId);
    }

    /// <summary>Asks whether it is the one who was meant.</summary>
    public void Result_Name(s_c_country_get_role_name? news)
    {
        var (role, office) = (roleId, SetOffice);
        if (string.IsNullOrEmpty(news?.roleName))
        {
            Hub.Send_Office(role, office, Appoint);
            return;
        }
        var (name, title) = (Mark(StringHelper.GetShortName(news.roleName) ?? ""), Mark(officeType_lbl.Text));
        Confirm.Ask(Global.GetTip("OFFICE_TIP", name, title), () => Hub.Send_Office(role, office, Appoint));

        static string Mark(string text) => ColorFormatHelper.ChangeSingleUIColor(text, UtilUIColor.Orange);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        input_go.Value = "";
        Hub.Send_OpenInfo();
    }

    public void OnClickCancel() => OnClickClose();

    protected override void OnCreate()
    {
        Frame(bg_tf, Global.GetTip("P&N_A_P&7"));
        input_go.DefaultText = Global.GetTip("P&N_A_P&8");
        tabs = new Choice([officer_go, liftguard_go, command_go], _ => ShowType());
        list = DropDown.On(officeType_go, officeTypeBtn_go, arrow_go);
        list.Changed = OfferOffices;
        this.Listen<s_c_country_appointment_office?>(NationSystemPanelViewData.Nation_Office, UpdateInfo);
        this.Listen<s_c_country_get_role_name?>(NationSystemPanelViewData.Nation_RoleName, Result_Name);
    }

    private void Take(List<OfficeRoleData> officers, List<SodierInfo> lifeguards, CommanderInfo? commander)
    {
        (officeList, liftguardList) = (officers, lifeguards);
        commandList = commander is { roleId: > 0 } ? [commander] : [];
        if (tabs.Chosen < 0) tabs.Choose(0);
        else ShowType();
    }

    private void ShowType()
    {
        var type = BtnType;
        arrow_go.Node.SetActive(type == Officers);
        list.IsOpen = false;
        SetOffice = type switch { Lifeguards => Lifeguard, Commander => 0, _ => FirstOffice };
        var (title, nobody) = type switch
        {
            Lifeguards => ("P&N_P&7", "P&N_P&7"),
            Commander => ("P&N_A_P&1", "P&N_A_P&1"),
            _ => ("P&N_A_P&9", "P&N_A_P&2"),
        };
        (officeType_lbl.Text, none_lbl.Text) = (Global.GetTip(title), Global.GetTip("P&N_A_P&10", Global.GetTip(nobody)));
        CreateItem(type switch
        {
            Lifeguards => [.. liftguardList.OrderBy(guard => guard.online).ThenBy(guard => guard.joinTime)],
            Commander => commandList,
            _ => [.. officeList.OrderBy(officer => officer.office).ThenBy(officer => officer.roleId)],
        });
    }

    /// <summary>Only officers have a choice. Whoever opens the list sees which office is meant, the first one until he chooses.</summary>
    private void OfferOffices(bool open)
    {
        if (!open) return;
        if (BtnType != Officers)
        {
            list.IsOpen = false;
            return;
        }
        var offered = Offered;
        Rows.Fill(btn_tf, btnItem_lbl, offered, (button, office, _) => button.Part("text").Get<Label>()!.Text = office._name);
        var buttons = btn_tf.Node.Children.Take(offered.Length).ToArray();
        var offices = new Choice(buttons, index => (SetOffice, officeType_lbl.Text) = (offered[index]._office_id, offered[index]._name));
        offices.Choose(Math.Max(0, Array.FindIndex(offered, row => row._office_id == SetOffice)));
        foreach (var (index, button) in buttons.Index())
        {
            button.OnClick(() =>
            {
                offices.Choose(index);
                list.IsOpen = false;
            });
        }
    }
}
