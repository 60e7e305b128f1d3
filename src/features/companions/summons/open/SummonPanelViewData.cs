namespace Lantern;

public partial class SummonPanelViewData : ModelBase
{
    /// <summary>Seconds until each can be called again.</summary>
    public Dictionary<int, int> summonCountTimeDic = [];

    /// <summary>What each has called last.</summary>
    public Dictionary<int, Summon.S_C_UseSummonRet> GetPanelDatas = [];
}
