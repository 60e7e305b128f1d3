using DataLibrary;
using MonthCard;

namespace Lantern;

/// <summary>The page of the week card and the month card.</summary>
public sealed partial class YueKaPanelView : Component
{
    public card_info? monthCard;
    public card_info? weekCard;

    public void Init() => ToServer.MonthCard.MonthAndWeekCards();

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("MonthCard", id, msg);

    public void YueKaInfo(object? param)
    {
        if (param is not S_C_OpenPanel cards) return;
        (monthCard, weekCard) = (cards.monthCard, cards.weekCard);
        InitMonthCard(monthCard);
        InitWeekCard(weekCard);
    }

    public void InitMonthCard(card_info? info) => monthPanel.Init(info, this);

    public void InitWeekCard(card_info? info) => weekPanel.Init(info, this);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_MonthAndWeekCard, YueKaInfo);
        Init();
    }
}
