namespace Lantern;

/// <summary>What a talisman is chosen for: to be worn, or to be fused into another.</summary>
public class WingLianLingSelectPanelData
{
    /// <summary>The request that the choice is for.</summary>
    public int msgId;
    public int msgId_Type;

    /// <summary>Where it shall be worn, or where the other lies.</summary>
    public int selectPos;
    public int nAssistSelectAttr;
    public int nLockAttr;
    public bool bSelectAutoBuy;
}

/// <summary>The same for a symbol of the divine weapons.</summary>
public sealed class ShenBingLianLingSelectPanelData : WingLianLingSelectPanelData
{
    public int leftItemPos;

    /// <summary>Only symbols of the same weapon can be fused.</summary>
    public int leftItemId;
}
