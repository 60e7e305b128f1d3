namespace Lantern;

/// <summary>
/// Brings the client from its first frame to the login: local lists, the start-up answer with its servers and switches, the
/// update, patch and tables. Keeps the server list for the login afterwards.
/// </summary>
public sealed partial class GameHttpManager : Component
{
    private static GameHttpManager? single;

    public static GameHttpManager instance => single ? single : new Node(nameof(GameHttpManager)).Add<GameHttpManager>();

    protected override void OnCreate()
    {
        single = this;
        GameTimeWatchLog.GameUpdateLoadWatchStart();
        GameTimeWatchLog.GameUpdateLoadWatchPrint("GameHttpManager");
        MsgDispatch.AddListener(LocalMsgType.UPDATE_LOAD_DEP_COMPLETE, LoadDepeAbCallback);
    }

    protected override void OnDestroy() => MsgDispatch.RemoveListener(LocalMsgType.UPDATE_LOAD_DEP_COMPLETE, LoadDepeAbCallback);
}
