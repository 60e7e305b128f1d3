namespace Lantern;

/// <summary>The voice channel that the player is in; one at a time.</summary>
public enum PrChannelMode
{
    mute,
    anchor,
    command,
    guild,
}

public enum PrRankMode
{
    common,
    today,
    yesterday,
    history,
}

/// <summary>A voice message that was recorded or is to be heard.</summary>
public sealed class GamePrVoideMsg
{
    public string path = "";
    public string serverpath = "";
    public ulong reqid;

    /// <summary>Whole seconds.</summary>
    public int time;

    /// <summary>1 when the file is here.</summary>
    public int state;

    /// <summary>What was said, as far as it was understood.</summary>
    public string strText = "";
}

public sealed class GamePrVoideDownMsg
{
    public string msg = "";
    public ulong reqid;
    public int time;
}

/// <summary>Whatever somebody sends to a chat room or to the player.</summary>
public abstract record RoomMessage(string Receiver, string Sender);

public sealed record RoomText(string Receiver, string Sender, string Content, string AttachParam) : RoomMessage(Receiver, Sender);

public sealed record RoomBytes(string Receiver, string Sender, byte[] Content) : RoomMessage(Receiver, Sender);

/// <param name="Request">For its download.</param>
public sealed record RoomClip(string Receiver, string Sender, ulong Request, int Seconds, string Text) : RoomMessage(Receiver, Sender);

public sealed record RoomGift(string Receiver, string Sender, int Gift, int Count, string Anchor) : RoomMessage(Receiver, Sender);

/// <summary>When an anchor is on duty.</summary>
public sealed class PrAnchorScheInfo
{
    public string AnchorID = "";
    public string ChannelID = "";
    public string GameID = "";

    /// <summary>The day as yyyyMMdd.</summary>
    public int Date;
    public string BeginTime = "";
    public string EndTime = "";
}

public sealed class PrAnchorBaseInfo
{
    public string AnchorID = "";
    public string Nickname = "";
    public string ProfilePhoto = "";
    public string UserID = "";
    public string Signature = "";
}

public sealed class PrAnchorScoreInfo
{
    public string ActionStatus = "";
    public long GiftCount;
    public long GiftScore;
}

/// <summary>A player who gave gifts, and to whom.</summary>
public sealed class PrRankInfo
{
    public List<PrFavoriteAnchorInfo> FavoriteAnchor = [];
    public long GiftCount;
    public long GiftScore;
    public string Location = "";
    public string NickName = "";
    public string SvrArea = "";
    public string UserID = "";

    /// <summary>The anchor who got the most; an empty one when none got anything.</summary>
    public PrFavoriteAnchorInfo GetScoreAnchor() =>
        FavoriteAnchor.Where(anchor => anchor.GiftScore > 0).MaxBy(anchor => anchor.GiftScore) ?? new PrFavoriteAnchorInfo();
}

public sealed class PrFavoriteAnchorInfo
{
    public string AnchorID = "";
    public long GiftScore;
    public long GiftCount;
}
