using Lantern;

namespace LogicLibrary;

/// <summary>What the player missed, and what it costs to have it after all.</summary>
public sealed partial class WinLookingForPanelLogic : ModelBase
{
    public const string RefreshPanelShow = "Wlf_RefreshPanelShow";
    public const string RefreshResInfo = "Wlf_RefreshResInfo";

    private const int Ask = 100, RetrieveAll = 300;

    /// <param name="values">The request, and for retrieving everything how it is paid: 1 silver, 2 gold.</param>
    public void SendMsg(params int[] values)
    {
        if (values is [Ask]) ToServer.ResourceRecover.MissedResources();
        else if (values is [RetrieveAll, var way]) ToServer.ResourceRecover.RetrieveEverything(new() { nClickType = way });
    }

    public void ReceivePanelData(ResourceRecover.S_C_ResourcePanel? panel) => MsgDispatch.SendMsg(RefreshPanelShow, panel);

    public void ReceiveResourceInfo(ResourceRecover.ResourceInfo? info) => MsgDispatch.SendMsg(RefreshResInfo, info);
}
