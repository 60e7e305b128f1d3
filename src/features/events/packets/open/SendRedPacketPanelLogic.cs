namespace Lantern;

/// <summary>Red packets that players send and grab.</summary>
public partial class SendRedPacketPanelLogic : ModelBase
{
    public readonly List<int> allRobRedPacketIds = [];

    /// <summary>The words on a packet's card in the chat.</summary>
    public string GetChatRedPacketName(int configId, int type) => "";
}
