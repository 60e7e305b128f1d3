namespace Lantern;

/// <summary>On a server that several share: the way back to one's own.</summary>
public sealed partial class QuitServerData : Component
{
    private const string SavedOption = "[save_opt]";

    public static bool mIsInSelfServer;

    /// <summary>The button of the main screen that leads home; it is there only on a server of several.</summary>
    public Node? InServer;

    public List<ServerInfoProto.SC_ServerInfoNodeSimple> serverInfo = [];
    public bool isShowServer;

    public void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != 41 || BusParam.Get<int>(param, "talkid") != 2) return;
        try
        {
            if (Global.ProtoDeserialize<ServerInfoProto.SC_ServerInfos>(BusParam.Get(param, "msg") as Stream) is { } servers)
            {
                serverInfo = servers.SimpleNodes;
            }
        }
        catch (Exception error)
        {
            LoggerHelper.Error(error.Message);
        }
    }

    /// <summary>Talk may carry a link behind this mark.</summary>
    public void GetPos(object? param)
    {
        var text = BusParam.Get(param, "msg") as string ?? "";
        var mark = text.IndexOf(SavedOption, StringComparison.Ordinal);
        if (mark >= 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(text[(mark + SavedOption.Length)..], "", false, 0, false);
    }

    public void QuitServer()
    {
        InServer.QXHide();
        Global.mInterClient.OrNull()?.ReqCrossPlay(config.serverThisID, config.serverThisID);
    }

    public void SetBg() { }

    protected override void OnCreate()
    {
        MsgDispatch.AddListener(219, CommonLuaMsg);
        MsgDispatch.AddListener(194, GetPos);
    }

    protected override void OnDestroy()
    {
        MsgDispatch.RemoveListener(219, CommonLuaMsg);
        MsgDispatch.RemoveListener(194, GetPos);
    }
}
