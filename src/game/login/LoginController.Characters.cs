namespace Lantern;

/// <summary>Which of the account's characters shall it be? Without any, a first one is made.</summary>
public partial class LoginController
{
    private const string LastRole = "last_roleid";

    public void ListCharacter()
    {
        ShowWaiting(true);
        if (crossPlayName.Length == 0)
        {
            Session.OrNull()?.ListCharacter(DisplayMap.mGameArea.QXToInt());
            Await();
            return;
        }
        // He has come from another server, and was chosen there.
        userEntergame(new EnterGameRequest(crossPlayName, mCharacterUid));
        UpdateProgress(1);
        crossPlayName = "";
    }

    public void Process_LIST_CHARACTER(int count)
    {
        GameTimeWatchLog.GameStartGameToRoleWatchPrint("role list");
        GameHttpReportedManager.instance.ReportedLoginUserLog();
        Answered();
        if (DisplayMap.mIsAutoLogin)
        {
            Enter(new EnterGameRequest(mCharacterName, mCharacterUid));
            return;
        }
        CloseLogin();
        if (count == 0)
        {
            ForgetTalk(3);
            if (CheckCanCreateCharacter()) PlayMovie();
            else LimitCreateCharacter();
        }
        else if (NeedOpenSelectRolePanel()) UIManager.GetInstance().Open("selectrolepanel", tfParent: Shell.Login);
        else
        {
            var first = EnterGameRequest.Of(Session!.mCharList[0]);
            ForgetTalkBefore(first);
            Enter(first);
        }
    }

    public static bool NeedOpenSelectRolePanel() => RolePlaces > 1;

    /// <summary>How many characters an account may have on a server.</summary>
    public static int RolePlaces => Global.GetGlobalConfig("NEED_MORE_ROLES_NO").QXToInt();

    /// <summary>Full servers take no new people.</summary>
    public bool CheckCanCreateCharacter()
    {
        var server = GameHttpManager.instance.FindServer(GameSdkManager.GetPlatServerID());
        return server is not { role_limit: > 0 } || Session is { mCharList.Count: > 0 };
    }

    public void LimitCreateCharacter()
    {
        LimitedCreateCharacterBack();
        ShowCreateCharacterLimitedTips();
    }

    public void LimitedCreateCharacterBack()
    {
        HideProgressUI();
        MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL, 1);
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
    }

    public void ShowCreateCharacterLimitedTips() => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        isSystemTip = true, Text = Global.GetTip("TIP_LIMIT_CREATECHARACTER"), RCallBack = EnterRecommondServer,
    });

    public void EnterRecommondServer()
    {
        if (GameHttpManager.instance.FindRecommendServer() is not { } server) return;
        limitCreateCharAutoEnter = true;
        MsgDispatch.SendMsg(LocalMsgType.CHAGESERVER, server);
    }

    /// <summary>Whoever was somebody else before doesn't read on in that one's letters.</summary>
    public static void ForgetTalkBefore(EnterGameRequest next)
    {
        var role = next.enterCharUid.ToString()!;
        if (next.serverID >= 1 && Preferences.GetString(LastRole) == role) return;
        ForgetTalk(next.serverID >= 1 ? 1 : 2);
        Preferences.SetString(LastRole, role);
    }

    /// <param name="why">For the log: 3 there is nobody yet, 2 he lives on this server, 1 somebody else was here last.</param>
    private static void ForgetTalk(int why)
    {
        LoggerHelper.Debug("聊天消息==清除==" + why);
        foreach (var list in new[]
                 {
                     Global.ZongHeChatList, Global.ShiJieChatList, Global.GongHuiChatList, Global.DuiWuChatList, Global.FuJinChatList,
                     Global.ZhuBoChatList, Global.XiTongChatList, Global.CountryAllyChatList, Global.CountryChatList,
                 })
        {
            list.Clear();
        }
        Global.FriendChatDic.Clear();
        Shell._ChatMessage.OrNull()?.Clear();
    }
}

/// <summary>Who enters, and on which server he lives if that is another one.</summary>
public sealed record EnterGameRequest(string enterCharName, long? enterCharUid, int serverID = 0)
{
    public static EnterGameRequest Of(InterChar character) =>
        new(character.mName, character.roleId, character.mServerID);
}
