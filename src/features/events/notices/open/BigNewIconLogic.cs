using BigEvent;
using Lantern;

namespace LogicLibrary;

/// <summary>Announces great events: with an icon that counts down, and with a popup where nothing else is open.</summary>
public partial class BigNewIconLogic : ModelBase
{
    private const int Page = 995;
    private const int CampWar = 48;
    private const int SmallIcon = 1, BigIcon = 2;
    private const string Advance = "advance";

    private static bool IsGuiding => ModelManager.Instance.Get<GuideManagerLogic>().isGuiding;

    public void UpdateBigNewEventData(BigEventList? news)
    {
        foreach (var entry in news?.listEvent ?? [])
        {
            var parts = entry.nPanelId.Split('#');
            StartEvent(parts[0].QXToInt(), parts.ElementAtOrDefault(1).QXToInt(), entry.nNeedDisPanel);
        }
    }

    public void UpdateBigNewEventStatus(CloseBigEvent? over)
    {
        if (over is not null) EndEvent(over.nCloseFlag);
    }

    /// <summary>For scripts, as what follows.</summary>
    public void UpdateBigNewEventPreviewData(object? cmd) { }

    public void UpdateBigNewEventPreviewStatus(object? cmd) { }

    /// <summary>An event that an alert has announced. Whoever is led by the hand hears of it later.</summary>
    public virtual void OpenHDTSPanel(string param)
    {
        if (IsGuiding || !DisplayMap.mTarget) return;
        if (param.Split('#') is [var id, var seconds, ..] && seconds != Advance) StartEvent(id.QXToInt(), seconds.QXToInt(), 1);
    }

    /// <param name="nNeedDisPanel">For scripts.</param>
    public virtual void StartEvent(int eventID, int countdownSec, int nNeedDisPanel)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        session.BigNewStateDic[Page] = true;
        if (JsonDB.Get_bigdealDB(eventID) is not { } row) return;
        if (row._id == CampWar) FeatureCall.Invoke("CampSystemPanelViewData.Send_CampWarFightStartPanel");
        else if (row._pop_big_event_window == "1") OpenBigNewTipPanel(eventID.ToString());
        var start = new Dictionary<string, object> { ["eventID"] = eventID, ["countdownSec"] = countdownSec };
        if (row._show_pic_type == BigIcon)
        {
            session.BigNewEventDic[eventID] = start;
            MsgDispatch.SendMsg(LocalMsgType.UPDATABIGNEW, start, true);
        }
        else if (row._show_pic_type == SmallIcon)
        {
            MsgDispatch.SendMsg(LocalMsgType.UPDATEBIGNEWSMLLLICON, start, true);
        }
    }

    public static void EndEvent(int eventID)
    {
        Global.mInterClient.OrNull()?.BigNewEventDic.Remove(eventID);
        MsgDispatch.SendMsg(LocalMsgType.CLOSEBIGNEW, eventID, true);
    }

    /// <summary>Only over the main screen. Whoever speaks with somebody, or fights in a dungeon, finds the icon afterwards.</summary>
    public virtual void OpenBigNewTipPanel(string BigNewtype)
    {
        if (IsGuiding || StoryManager.IsTalking || !UIManager.IsScreenFree || !SystemOpenUtil.IsFreeForEvents) return;
        SystemOpenUtil.OpenPanel(Page, BigNewtype);
    }
}
