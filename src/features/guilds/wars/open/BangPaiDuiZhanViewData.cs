namespace Lantern;

/// <summary>What the server has told about the wars of the guild.</summary>
public partial class BangPaiDuiZhanViewData : ModelBase
{
    /// <summary>The war for a domain that is about to begin; none until it has been asked for.</summary>
    public static object? DomainWarPanelInfo;
}
