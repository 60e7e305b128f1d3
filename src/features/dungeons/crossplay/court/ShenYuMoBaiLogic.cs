using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

/// <summary>Hands on what the server tells of the king of the shared server.</summary>
public sealed class ShenYuMoBaiLogic : ModelBase
{
    public const string Total_Data = "ShenYuMoBaiLogic_Total_Data";
    public const string Announcement_Data = "ShenYuMoBaiLogic_Announcement_Data";

    public void UpdateTotalData(MoBaiPanel? record) => MsgDispatch.SendMsg(Total_Data, record);

    public void UpdateAnnouncementData(NoticeInfo? record) => MsgDispatch.SendMsg(Announcement_Data, record);
}
