namespace Lantern;

/// <summary>A line of chat, whoever wrote it and on whichever channel; what a channel does not tell stays at its beginning.</summary>
public sealed class ChatLine
{
    public uint srcid;
    public long ullRoleID;
    public string name = "";
    public string msg = "";

    /// <summary>Name of the channel as players read it.</summary>
    public string type = "";
    public int vipflag;
    public int job;
    public int title;
    public int level;
    public int sex;
    public int headBackgroundID;
    public int chatBubbleID;
    public int headIconID;
    public int countryId;
    public int office;
    public int flag;

    // Answers to own lines
    public string uid = "";
    public string targetname = "";
    public int time;
    public bool GM;
}
