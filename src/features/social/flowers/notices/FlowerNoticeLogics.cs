using Lantern;

namespace LogicLibrary;

/// <summary>Hands a gift to the notice that shows it.</summary>
public sealed partial class FlowerSystemGetPanelLogic : ModelBase
{
    public void OnReceiveFlowerResult(FlowerSystem.S_C_InformReceIcon gift) =>
        MsgDispatch.SendMsg(FlowerSystemGetPanelView.UpdateShowInfo, gift, true);
}

/// <summary>Opens the notice of flowers that were sent.</summary>
public sealed partial class FlowerSystemOverPanelLogic : ModelBase
{
    private const int ModelDepth = 1000;

    /// <summary>They are for whoever was chosen last: the answer does not say it.</summary>
    public void UpdateGetShowInfo(FlowerSystem.s_c_ClickGiveButton_res result) =>
        UpdateGetShowInfo(result, FlowerSystemPanelView.lastRoleId);

    public void UpdateGetShowInfo(FlowerSystem.s_c_ClickGiveButton_res result, string roleId) => UIManager.GetInstance().Open(
        FlowerSystemOverPanelView.panelName, new Dictionary<string, object?> { ["msg"] = result, ["ullRoleID"] = roleId }, ModelDepth);
}
