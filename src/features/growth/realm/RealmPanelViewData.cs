/*
 * Passes the realm window's three requests straight to the server and sends the server's one
 * answer on as a message; nothing of the answer is kept here.
 */
using Lantern;

namespace DataLibrary;

/// <summary>The requests of the realm, and its one answer.</summary>
public sealed class RealmPanelViewData : ModelBase
{
    public const string RealmPaneOpenlInfo = "RealmPaneViewData_Realm1";
    public const int Advance = 1, BreakThrough = 2;

    public void Send_OpenInfo() => ToServer.Realm.RealmPage();

    /// <summary>
    /// Carries Advance or BreakThrough as it is, without checking it.
    /// </summary>
    public void SendUpBtn(int type) => ToServer.Realm.AdvanceOrBreakThroughRealm(new() { nClickType = type });

    public void Send_ChallengeBtn() => ToServer.Realm.EnterRealmChallenge();

    public void UpdateRealmPanelInfo(Realm.S_C_OpenPanel info) => MsgDispatch.SendMsg(RealmPaneOpenlInfo, info, true);
}
