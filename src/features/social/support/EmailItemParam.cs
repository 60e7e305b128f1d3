namespace Lantern;

/// <summary>A question to the customer service.</summary>
public sealed class EmailItemParam
{
    public string id = "";
    public string title = "";
    public string content = "";

    /// <summary>1 question, 2 fault, 3 complaint, 4 anything else.</summary>
    public int type;

    /// <summary>Seconds since 1970.</summary>
    public int time;

    /// <summary>1 waits, 2 is answered.</summary>
    public int status;
    public string reply = "";
}
