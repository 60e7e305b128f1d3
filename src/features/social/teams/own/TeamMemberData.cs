namespace Lantern;

/// <summary>A member of the team as a figure, by his place in the list.</summary>
public sealed partial class TeamMemberData() : TeamHost("TeamMember")
{
    public int mIndex;

    public void AddMember_Click() => Tell(nameof(AddMember_Click));

    public void Member_Click() => Tell(nameof(Member_Click));

    protected override void OnFirstFrame() => Tell("Start", this);
}
