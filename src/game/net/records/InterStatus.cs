namespace InterMsg;

/// <summary>A buff or another state that lasts for a time.</summary>
public partial class InterStatus
{
    public int id;

    /// <summary>Below 1 it has ended.</summary>
    public int dura;
    public int nowDura;
    public List<long> paramList = [];
    public int passive;
    public int from_type;
    public int from_id;
    public string from_name = "";
}
