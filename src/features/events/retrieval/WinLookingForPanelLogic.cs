using Lantern;
using ResourceRecover;

namespace LogicLibrary;

/// <summary>What the player missed, and what it costs to have it after all.</summary>
public sealed partial class WinLookingForPanelLogic : ModelBase
{
    public const string RefreshPanelShow = "Wlf_RefreshPanelShow";
    public const string RefreshResInfo = "Wlf_RefreshResInfo";

    private const int msgId_1 = 100, msgId_2 = 200, msgId_3 = 300;
    private const int Claimable = 0;

    private readonly List<resource_recoverDB> allResourceRecoverDbs = [];

    public readonly Dictionary<int, ResourceInfo> resInfoList = [];

    /// <summary>Where the middle of the window stands, so that a tip opens towards it.</summary>
    public float GetMiddlePosX { get; set; }

    /// <param name="values">The request: all entries (100), one (200, its id, how it is paid) or everything (300, how it is paid).</param>
    public void SendMsg(params int[] values)
    {
        if (values is [msgId_1]) ToServer.ResourceRecover.MissedResources();
        else if (values is [msgId_2, var id, var way]) ToServer.ResourceRecover.RetrieveOneActivity(new() { nId = id, nClickType = way });
        else if (values is [msgId_3, var payment]) ToServer.ResourceRecover.RetrieveEverything(new() { nClickType = payment });
    }

    /// <summary>A whole list: what it no longer holds is gone.</summary>
    public void ReceivePanelData(S_C_ResourcePanel? panel)
    {
        if (panel is null) return;
        resInfoList.Clear();
        foreach (var entry in panel.resourceList) resInfoList[entry.nId] = entry;
        MsgDispatch.SendMsg(RefreshPanelShow, panel);
    }

    public void ReceiveResourceInfo(ResourceInfo? info)
    {
        if (info is null) return;
        resInfoList[info.nId] = info;
        MsgDispatch.SendMsg(RefreshResInfo, info);
    }

    /// <summary>Nothing is left to take.</summary>
    public bool MainPanelIsGet() => resInfoList.Values.All(entry => entry.nState != Claimable);

    public List<resource_recoverDB> GetResource_RecoverDBs()
    {
        if (allResourceRecoverDbs.Count == 0) allResourceRecoverDbs.AddRange(JsonDB.resource_recoverDBDict.Values);
        return allResourceRecoverDbs;
    }

    public static resource_recoverDB? GetResource_recoverDB(int key) => JsonDB.Get_resource_recoverDB(key);
}
