namespace Lantern;

/// <summary>One line of a private conversation.</summary>
public sealed class FriendChatParam
{
    public string msg = "";

    /// <summary>The player's own.</summary>
    public bool right;
    public int type;
    public string job = "";

    /// <summary>A voice message that was not heard yet.</summary>
    public bool isNewSound;

    /// <summary>Seconds.</summary>
    public int soundTime;
    public string soundKey = "";
    public int iBecomeFriendTm = -1;
    public int countryId;
}
