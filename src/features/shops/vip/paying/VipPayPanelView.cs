using DataLibrary;
using MonthCard;
using RechargePanelNamespace;

namespace Lantern;

/// <summary>Jade for money, behind the week card and the month card.</summary>
public sealed partial class VipPayPanelView : PayList
{
    /// <summary>The place of the first grade.</summary>
    public int showIndex;

    public void Init()
    {
        const int Cards = Functions.MonthCards;
        if (SystemOpenUtil.CheckSystemOpen(Cards) && SystemOpenUtil.CheckUIDOpen($"{Cards}")) ToServer.MonthCard.MonthAndWeekCards();
        else ToServer.vip.RechargeTiers();
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("vip", id, msg);

    public void YueKaInfo(object? param)
    {
        if (param is S_C_OpenPanel { weekCard: { } week, monthCard: { } month })
        {
            showIndex = 2;
            Cell(0, PayItem_pre).InitWeekCard(week);
            Cell(1, PayItem_pre).InitMonthCard(month);
        }
        ToServer.vip.RechargeTiers();
    }

    public void ChongZhiItems(object? param)
    {
        if (param is not RechargePanel grades) return;
        Keep(grades.listDisplayInfo);
        CreatPayItem();
    }

    public void CreatPayItem()
    {
        for (var i = 0; i < moneyInfos_list.Count; i++) Cell(showIndex + i, PayItem_pre).Init(moneyInfos_list[i]);
    }

    public void LeftSelClick() => Global.SetScroll(payItemSV_sv, UtilScrollDic.Down, Step);

    public void RightSelClick() => Global.SetScroll(payItemSV_sv, UtilScrollDic.Up, Step);

    protected override void OnCreate()
    {
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_MonthAndWeekCard, YueKaInfo);
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_PayMoney, ChongZhiItems);
        Init();
    }
}
