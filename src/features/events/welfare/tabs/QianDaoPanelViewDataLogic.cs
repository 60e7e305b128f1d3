using Lantern;
using WeekSignSpace;

namespace LogicLibrary;

/// <summary>Passes the week on to the tab for signing in.</summary>
public sealed class QianDaoPanelViewDataLogic : ModelBase
{
    public const string QianDaoPanelView_SetOneDay = "QianDaoPanelView_SetOneDay";
    public const string QianDaoPanelView_ShowView = "QianDaoPanelView_ShowView";
    public const string FuLiPanelView_ChangeQiaoDaoRed = "FuLiPanelView_ChangeQiaoDaoRed";

    public string luaName => "WeekSignIn";

    /// <summary>By day; the tab fills it.</summary>
    public Dictionary<int, int> DayState { get; } = [];

    public int nNeedDiamond { get; private set; }

    public (Dictionary<int, int> States, int Price) GetDayState() => (DayState, nNeedDiamond);

    public void InitReset() => MakeSendMsg(100, "");

    public void UpdataMsg() => InitReset();

    public void MakeSendMsg(int id, string text)
    {
        if (id == 100 && QxWindowCacheMgr.GetInstance().GetCache(luaName) is WeekSignInfo kept) WeekSignInfo(kept);
        else if (text.Length == 0) Global.SendLuaMsg(luaName, id, text);
        else My.Session.LuaMsg(luaName, id, text);
    }

    public void StateClear()
    {
        DayState.Clear();
        nNeedDiamond = 0;
    }

    public void ClearData() => StateClear();

    public override void Dipsose() => StateClear();

    public void WeekSignInfo(WeekSignInfo week)
    {
        nNeedDiamond = week.tabNeed?.nNeedDiamond ?? nNeedDiamond;
        var news = new Dictionary<string, object> { ["WeekSignInfo"] = week, ["StateInfo"] = DayState };
        MsgDispatch.SendMsg(QianDaoPanelView_ShowView, news, true);
    }

    public void SetOneDayInfo(SignState day)
    {
        if (!DayState.TryGetValue(day.nWeekIndex, out var before)) return;
        DayState[day.nWeekIndex] = day.nState;
        var news = new Dictionary<string, object> { ["signState"] = day, ["nWeekIndex"] = before };
        MsgDispatch.SendMsg(QianDaoPanelView_SetOneDay, news, true);
    }

    public void nNeedDiamondInfo(RemedySignDiamond price) => nNeedDiamond = price.nNeedDiamond;
}
