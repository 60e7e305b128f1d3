namespace Lantern;

/// <summary>Those who want to join the player's team.</summary>
public sealed partial class TeamReqListData() : TeamHost("TeamReqList")
{
    public const string panelName = "teamreqlist";

    /// <summary>The row bears the role id of whom it shows.</summary>
    public void Pass_Click(Node button) => Tell(nameof(Pass_Click), button.Parent);

    public void Refuse_Click(Node button) => Tell(nameof(Refuse_Click), button.Parent);

    /// <summary>Refuses all.</summary>
    public void Button_Click() => Tell(nameof(Button_Click));

    public void Close_Click() => Tell(nameof(Close_Click));
}
