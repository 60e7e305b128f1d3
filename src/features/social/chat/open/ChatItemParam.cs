namespace Lantern;

/// <summary>One line of a channel, as the chat keeps and shows it.</summary>
public sealed class ChatItemParam
{
    /// <summary>The player's own.</summary>
    public bool isRight;

    /// <summary>The channel, a <see cref="NewChatType"/>.</summary>
    public int type;
    public int itemType;

    /// <summary>With its mark-up.</summary>
    public string msg = "";

    /// <summary>The tabs on which it stands.</summary>
    public List<int> showTypes = [];

    // Who said it

    public string name = "";
    public long roleid;
    public int job;

    /// <summary>200: not told.</summary>
    public int sex = 200;
    public int level;
    public int vipLv;
    public int title;
    public int countryId;
    public int country_officeId;
    public int officeId;
    public int bangPai_officeId;
    public int headIconID;
    public int headBackgroundID;
    public int chatBubbleID;

    // What it carries

    public string soundKey = "";

    /// <summary>Seconds.</summary>
    public int soundTime;

    /// <summary>Not heard yet.</summary>
    public bool isNewSound;
    public int eqid;
    public int redPacketState;

    /// <summary>No player wrote it.</summary>
    public bool IsSystem => itemType == (int)NewChatType.SYSTEM || roleid < 1;
}
