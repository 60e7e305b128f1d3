namespace Lantern;

/// <summary>The teams that ask the player in.</summary>
public sealed partial class TeamInvitorListData() : TeamHost("TeamInvitorList")
{
    public const string panelName = "teaminvitorlist";

    public void Operation_Click(Node button) => Tell(nameof(Operation_Click), button.Parent);

    public void Gou_Click() => Tell(nameof(Gou_Click));

    /// <summary>Refuses all.</summary>
    public void Button_Click() => Tell(nameof(Button_Click));

    public void Close_Click() => Tell(nameof(Close_Click));
}
