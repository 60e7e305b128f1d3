namespace InterMsg;

/// <summary>A general.</summary>
public partial class InterSlave
{
    public string strName = "";
    public int nType;
    public int nLevel;
    public int nScore;
    public int nIconID;
    public int nPos;
}
