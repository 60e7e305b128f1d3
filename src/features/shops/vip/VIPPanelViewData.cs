using Lantern;
using MonthCard;
using RechargePanelNamespace;
using Vipwindow;

namespace DataLibrary;

/// <summary>Passes on what the server says of VIP, recharge grades and cards.</summary>
public sealed class VIPPanelViewData : ModelBase
{
    public const string VIPPanelLogic_VipLv = "VIPPanelLogic_TeQuanPanel_VipLv";
    public const string VIPPanelLogic_GetAward = "VIPPanelLogic_TeQuanPanel_GetAward";
    public const string VIPPanelLogic_PayMoney = "VIPPanelLogic_PayPanel_PayMoney";
    public const string VIPPanelLogic_MonthAndWeekCard = "VIPPanelLogic_YueKaPanel_MonthAndWeekCard";
    public const string VIPPanelLogic_ForeverCard = "VIPPanelLogic_ForeverVipPanel_ForeverCard";
    public const string VIPPanelLogic_SoulJadeInfo = "VIPPanelLogic_SoulJadeInfo";
    public const string VIPPanelLogic_PanelInfo = "VIPPanelLogic_PanelInfo";
    public const string VIPPanelLogic_SubstituteOpenState = "VIPPanelLogic_SubstituteOpenState";

    /// <summary>Soul jade is for sale. It stays so until the game ends.</summary>
    public static bool isOpenSubstitutePanel;

    public string ProtoName = "vip";

    public void UpDateVipLevelMsg(s_c_vip_info_res info) => MsgDispatch.SendMsg(VIPPanelLogic_VipLv, info);

    public void UpDateVipLevelAward(s_c_vip_get_level_award taken) => MsgDispatch.SendMsg(VIPPanelLogic_GetAward, taken);

    public void UpDateTeQuanPanelInfo(S_C_VIP_Panel_Info news) => MsgDispatch.SendMsg(VIPPanelLogic_PanelInfo, news);

    public void UpDateVipPayMoney(RechargePanel grades) => MsgDispatch.SendMsg(VIPPanelLogic_PayMoney, grades);

    public void UpDateMonthAndWeekCard(S_C_OpenPanel cards) => MsgDispatch.SendMsg(VIPPanelLogic_MonthAndWeekCard, cards);

    public void UpdateForeverCardPanelInfo(S_C_lifeLongCard card)
    {
        LoggerHelper.Debug("终身卡页面==数据返回");
        MsgDispatch.SendMsg(VIPPanelLogic_ForeverCard, card);
    }

    public void Result_SoulJadeInfo(SubstitutePanel grades) => MsgDispatch.SendMsg(VIPPanelLogic_SoulJadeInfo, grades);

    public void Result_SubstituteOpenState()
    {
        isOpenSubstitutePanel = true;
        MsgDispatch.SendMsg(VIPPanelLogic_SubstituteOpenState);
    }

    public void Send_OpenSoulJade() => My.Session.LuaMsg(ProtoName, 300, "");
}
