namespace Lantern;

/// <summary>What the player can do with a member of his team, and the question about somebody who wants in. It stays for the whole run.</summary>
public sealed partial class TeamMemberOperateData() : TeamHost("TeamMemberOperate")
{
    public void Button_Click(Node button) => Tell(nameof(Button_Click), button);

    public void Hide_Click() => Tell("Hide");
}
