using Lantern;

namespace LogicLibrary;

/// <summary>What the player chose on the dream's page; forgotten at the logout.</summary>
public sealed class JingYanPanelLogic : ModelBase
{
    /// <summary>He is no longer asked before he is led to the recharge.</summary>
    public bool ignoreRechargeVip;
}
