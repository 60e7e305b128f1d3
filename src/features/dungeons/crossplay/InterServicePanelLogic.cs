using Lantern;
using ServerInfoProto;

namespace LogicLibrary;

/// <summary>Hands on what the server tells of the shared server, its fortress and its offices.</summary>
public sealed class InterServicePanelLogic : ModelBase
{
    public const string protoName = "cross_play";
    public const string UPDATESERVERINFOS = "InterServicePanelLogic_UpdateServerInfos";
    public const string UPDATEGUARDLEVELUPINFO = "InterServicePanelLogic_UpdateGuardLevelUpInfo";
    public const string UPDATEOFFICERWND = "InterServicePanelLogic_UpdateOfficerWnd";
    public const string UPDATEGUARDLEVELCHANGE = "InterServicePanelLogic_UpdateGuardLevelChange";
    public const string FORTRESSPRESTIGECHANGE = "InterServicePanelLogic_FortressPrestigeChagne";

    public void UpdateServerInfos(ServerInfos? record) => Pass(UPDATESERVERINFOS, record);

    public void UpdateGuardLevelUpInfo(SC_GuardLevelUpInfo? record) => Pass(UPDATEGUARDLEVELUPINFO, record);

    public void UpdateOfficerWnd(SC_OfficerWnd? record) => Pass(UPDATEOFFICERWND, record);

    public void UpdateGuardLevelChange(SC_GuardLevelChange? record) => Pass(UPDATEGUARDLEVELCHANGE, record);

    public void FortressPrestigeChagne(SC_FortressPrestigeChage? record) => Pass(FORTRESSPRESTIGECHANGE, record);

    private static void Pass(string happened, object? record)
    {
        if (record is not null) MsgDispatch.SendMsg(happened, record);
    }
}
