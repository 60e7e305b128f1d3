namespace Lantern;

/// <summary>Players without a team, to be ticked and asked in.</summary>
public sealed partial class TeamInvitorData() : TeamHost("TeamInvitor")
{
    public const string panelName = "teaminvitorpanel";

    public void Button1_Click() => Tell(nameof(Button1_Click));

    public void Button2_Click() => Tell(nameof(Button2_Click));

    public void Button3_Click() => Tell(nameof(Button3_Click));

    public void Operation_Click(Node row) => Tell(nameof(Operation_Click), row);

    public void ClickInvite() => Tell("YaoQin_Click");

    public void Close_Click() => Tell(nameof(Close_Click));
}
