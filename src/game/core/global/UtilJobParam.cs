namespace Lantern;

/// <summary>What a job is and does, in words.</summary>
public sealed class UtilJobParam
{
    public int mJob;
    public string mName = "";
    public string mType1 = "";
    public string mType2 = "";
    public string mDesc1 = "";
    public string mDesc2 = "";
}
