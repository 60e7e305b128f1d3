namespace Lantern;

/// <summary>A thing or a general that the player has put into the line he is writing.</summary>
/// <param name="Name">In brackets, as it stands in the input.</param>
/// <param name="Position">In the bag, or the general's slot.</param>
public sealed record ChatSelection(string Name, int Id, int Quality, int Position);

// What the player was writing outlasts the chat's panel.
public sealed partial class UIMsgReceive
{
    public string mChatInputContent = "";
    public ChatSelection? mSelectItem;
    public ChatSelection? mSelectSlave;
}
