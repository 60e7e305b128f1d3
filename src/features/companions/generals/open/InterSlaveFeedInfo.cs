namespace InterMsg;

/// <summary>Something that a general can be fed, and what it may bring.</summary>
public partial class InterSlaveFeedInfo
{
    public int nItemID;
    public int nRemainCount;
    public int nMinAddValue;
    public int nMaxAddValue;
}
