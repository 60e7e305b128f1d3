namespace Lantern;

public partial class SummonPanelViewData : ModelBase
{
    /// <summary>Seconds until each can be called again.</summary>
    public Dictionary<int, int> summonCountTimeDic = [];
}
