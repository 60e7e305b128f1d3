namespace Lantern;

/// <summary>
/// What the player can do with a member of his team, and the question about somebody who wants in. It stays for the whole run.
/// </summary>
public sealed partial class TeamMemberOperateData() : TeamHost("TeamMemberOperate")
{
    /// <summary>What leaves nobody to ask or to be asked.</summary>
    internal static readonly EventId[] Ends =
        [InterProtocol.S_C_Leave_Group, InterProtocol.cNotifySessionClosed, LocalMsgType.ResetGameData];

    public void Button_Click(Node button) => Tell(nameof(Button_Click), button);

    public void Hide_Click() => Tell("Hide");
}
