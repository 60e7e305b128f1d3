using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>Icons of what lasts only for a while. Their time runs on while they are hidden.</summary>
public sealed partial class IconButtonData
{
    private const string EventEffect = "ui_autoattack_effect";
    private const int CampWar = 48;
    private const float Bob = 3;
    private const int EventPicture = 42;

    /// <summary>Activities with a panel that no table names.</summary>
    private static readonly Dictionary<int, string> EventPanels = new()
    {
        [47] = "escortprincessmsgpanel", [25] = "weddingpatrolpanel", [18] = "marryweddingnotifypanel",
    };

    /// <summary>Nodes of these names show a word where the others count.</summary>
    private static readonly string[] Timeless = ["eventTipObj", "Event_UnStart", "Event_Over"];

    /// <summary>The great event behind it, where there is one.</summary>
    public int eventID;

    public int activityID = -1;

    private DelayedCall? count;
    private Motion? bobbing;

    public void TimeActive(int limittime)
    {
        count?.Cancel();
        var timeless = Timeless.Contains(Node.Name);
        TimeObj.SetActive(timeless || limittime > 0);
        if (timeless) return;
        if (limittime > 0) CountTime(limittime);
        else if (UID == BigEvent && eventID != 0) BigNewIconLogic.EndEvent(eventID);
    }

    /// <summary>An icon that is made anew goes on from there.</summary>
    public void UpdateCountDownSpecified(int mTime)
    {
        if (Session.OrNull()?.mSubIcons.GetValueOrDefault(UID) is { nCountDownSpecified: true } pushed) pushed.nCountDown = mTime;
    }

    /// <summary>Seen only while the way up has to be waited for.</summary>
    public void CheckFlyUpRodePanel()
    {
        count?.Cancel();
        var wait = Global.uiMsgReceive.OrNull()?.flyUpRodeData;
        if (wait is not { cd: > 0 }) Node.SetActive(false);
        TimeObj.SetActive(Node.ActiveSelf);
        if (wait is null || !Node.ActiveSelf) return;
        TimeLabel.Text = TimeFormatHelper.ConvertTime(wait.cd, false, false);
        count = After(1, () => FlyUpRodeCountTime(wait));
    }

    public void UpdateBigNewEventData(int event_id, int limit_time)
    {
        eventID = event_id;
        if (JsonDB.Get_bigdealDB(event_id) is not { } row) LoggerHelper.Debug("BigNewIconLogic.CreataEvent，大事件配置表找不到，eventID:" + event_id);
        else if (JsonDB.Get_activity_name_configDB(row._activityID) is not { } activity)
        {
            LoggerHelper.Debug("BigNewIconLogic.CreataEvent，所有副本活动id配置表找不到，activityID:" + row._activityID);
        }
        else ShowEvent(row, activity);
        // Also one that the tables do not know must end.
        TimeActive(limit_time);
    }

    /// <summary>A great event has a panel, somebody to talk to, or a page of its own.</summary>
    public void ParseBigNewEvent(int activity)
    {
        var row = JsonDB.Get_bigdealDB(eventID);
        if (EventPanels.TryGetValue(activity, out var panel)) UIManager.OpenPanel(panel);
        else if (row is { _id: CampWar }) FeatureCall.Invoke("CampSystemPanelViewData.Send_CampWarFightStartPanel");
        else OpenEvent(eventID, row is { _click_show_event_win: not 1 } ? row : null);
    }

    /// <param name="row">None for the event's page.</param>
    public static void OpenEvent(int id, bigdealDB? row)
    {
        if (row is { _panelID: > 0 }) SystemOpenUtil.OpenPanel(row._panelID, id);
        else if (row is { _npc.Length: > 0 }) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._npc, "", false, 0, false);
        else SystemOpenUtil.OpenPanel(BigEvent, id.ToString());
    }

    private void CountTime(int left)
    {
        Write();
        count = Every(1, 1, () =>
        {
            UpdateCountDownSpecified(--left);
            if (left < 1) TimeActive(0);
            else Write();
        });

        void Write() => TimeLabel.Text = TimeFormatHelper.TimeToDisplay(left / 3600, left / 60 % 60, left % 60, true, true, true);
    }

    private void ShowEvent(bigdealDB row, activity_name_configDB activity)
    {
        activityID = activity._id;
        name_lbl.Text = row._name;
        Icon.Set(mICON, row._icon);
        ground_spr.Node.SetActive(true);
        (mICON.Width, mICON.Height) = (EventPicture, EventPicture);
        if (row._show_effect == 1) LoadBigDealEffect();
        else effects.Hide(EventEffect);
        if (bobbing is { IsRunning: true }) return;
        bob_tf.LocalPosition = new Vector3(0, -Bob, 0);
        bobbing = Motion.Move(bob_tf, new Vector3(0, Bob, 0), 1).Loops(-1, thereAndBack: true);
    }

    private void LoadBigDealEffect() => effects.Play(EventEffect, particleEffectParent);

    private void FlyUpRodeCountTime(Misc.s_c_flyUpRoad_cd wait)
    {
        wait.cd--;
        CheckFlyUpRodePanel();
        if (!Node.ActiveSelf) MsgDispatch.SendMsg(LocalMsgType.FRESH_SUB_ICON);
    }
}
