using Immortal;
using Lantern;

namespace LogicLibrary;

/// <summary>Collected immortals, whose panel is a script: it hands on what the server said, and names the texts.</summary>
public sealed class XianyuanPanelLogic : ModelBase
{
    public const string XIANYUAN_SYSTEM_NAME = "Immortal";
    public const string Total_Data = "XianyuanPanelLogic_Total_Data";
    public const string Single_Data = "XianyuanPanelLogic_Single_Data";

    public const string TIP_XIANYUAN_SYSTEMLEVELNOT = nameof(TIP_XIANYUAN_SYSTEMLEVELNOT);
    public const string TIP_XIANYUAN_HOLENAME = nameof(TIP_XIANYUAN_HOLENAME);
    public const string TIP_XIANYUAN_HOLETARGETNOT = nameof(TIP_XIANYUAN_HOLETARGETNOT);
    public const string TIP_XIANYUAN_REBORNLEVELNOT = nameof(TIP_XIANYUAN_REBORNLEVELNOT);
    public const string TIP_XIANYUAN_HOLEPERCENTAGE = nameof(TIP_XIANYUAN_HOLEPERCENTAGE);
    public const string TIP_XIANYUAN_TIPPANELTEXT = nameof(TIP_XIANYUAN_TIPPANELTEXT);
    public const string TIP_XIANYUAN_VIP1UNLOCKTIP = nameof(TIP_XIANYUAN_VIP1UNLOCKTIP);
    public const string TIP_XIANYUAN_VIP2UNLOCKTIP = nameof(TIP_XIANYUAN_VIP2UNLOCKTIP);
    public const string TIP_XIANYUAN_VIP3UNLOCKTIP = nameof(TIP_XIANYUAN_VIP3UNLOCKTIP);
    public const string TIP_XIANYUAN_UNLOCK = nameof(TIP_XIANYUAN_UNLOCK);
    public const string TIP_XIANYUAN_VIPGETTIP = nameof(TIP_XIANYUAN_VIPGETTIP);
    public const string TIP_XIANYUAN_SYSTEMDES1 = nameof(TIP_XIANYUAN_SYSTEMDES1);
    public const string TIP_XIANYUAN_SYSTEMADDPERCENTAGE = nameof(TIP_XIANYUAN_SYSTEMADDPERCENTAGE);
    public const string TIP_XIANYUAN_SYSTEMDESLEVELNOT = nameof(TIP_XIANYUAN_SYSTEMDESLEVELNOT);
    public const string TIP_XIANYUAN_SYSTEMDESTARGETNOT = nameof(TIP_XIANYUAN_SYSTEMDESTARGETNOT);
    public const string TIP_XIANYUAN_SYSTEMDESREBORNLEVELNOT = nameof(TIP_XIANYUAN_SYSTEMDESREBORNLEVELNOT);
    public const string TIP_XIANYUAN_PANELTIP = nameof(TIP_XIANYUAN_PANELTIP);

    public void UpdateTotalData(Msg_S2C_Immortal_SendImmortalInfo told) => MsgDispatch.SendMsg(Total_Data, told);

    public void UpdateSingleData(Msg_S2C_Immortal_SendSingleImmortalInfo told) => MsgDispatch.SendMsg(Single_Data, told);
}
