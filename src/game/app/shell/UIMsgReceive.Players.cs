using System.Text.RegularExpressions;

namespace Lantern;

/// <summary>The character himself, and his dealings with others.</summary>
public sealed partial class UIMsgReceive
{
    /// <summary>Posted when the client knows who its player is: what came before may be sorted now.</summary>
    internal const string CharacterLoaded = "Shell_CharacterLoaded";

    private const int FriendTitle = 100;

    /// <summary>Who asks to be a friend, by role id.</summary>
    public Dictionary<string, CommonSpace.PlayerFacadeInfo> mAllReqFriendInfoDic = [];

    /// <summary>Pictures of turntables, by their icon.</summary>
    public Dictionary<int, string> ZhuanPanDic = [];
    public bool mIfShowZhuanPanTips = true;
    public bool mIfShowBigZhuanPanTips = true;

    public void cNotifyCharacterLoad(object? param)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        var me = session.mMainCharacter;
        StorylineManager.OnGetMeal(null);
        session.FriendFresh();
        session.GetGuildInfo(me.mGuildName, 0);
        session.mGroupMemberList.Clear();
        session.ReqGroupMemberList();
        session.mRedPointDic.Clear();
        ToServer.redpoint.AllRedPoints();
        session.ChatShowDic.Clear();
        session.mSubIcons.Clear();
        session.iconEnterIdDic.Clear();
        me.mPlayerSystemDic.Clear();
        me.mPlayerSystemLevelDic.Clear();
        DownControllerView.Instance.OrNull()?.ChangeBlockbusterBtnShow(null);
        ZhuanPanDic.Clear();
        LogicLibrary.QuickSellLogic.Reset();
        LocalEmailInit();
        MsgDispatch.SendMsg(CharacterLoaded, null, true);
        ToServer.plugin.OfflineIdleResultAfterLogin();
        InitManagersProxy(0);
    }

    public void OnAttributeChange(object? param)
    {
        if (param is null) return;
        if (DisplayMap.mTarget) DisplayMap.mTarget.SetMainMoveSpeed(BusParam.Get<int>(param, "walkSpeed"));
        var before = BusParam.Get<long>(param, "oldAllce");
        if (before == 0 || before == BusParam.Get<long>(param, "newAllce")) return;
        LeftTopControllerView.Instance.OrNull()?.UpdatePower();
        var isInWorld = Global.mInterClient is { Destroyed: false, isEnterGameOver: true };
        if (isInWorld) MsgDispatch.SendMsg(LocalMsgType.PLAY_POWER_UP_ANIMATION, param);
    }

    public void OnGuildStateChange(object? param) => MsgDispatch.SendMsg("JoinGuildBtnChange");

    public void AddFriend(object? param)
    {
        try
        {
            var session = Global.mInterClient!;
            session.FriendChange(Convert.ToInt64(param), FriendTitle);
            if (session.mMainCharacter.mFriends.Values.All(friend => friend.title != FriendTitle)) session.FriendFresh();
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"AddFriend error!!!\n{error.Message}    StackTrace:{error.StackTrace}");
        }
    }

    public void OnTabTarget(object? param)
    {
        if (_DisplayGround && param is int kind) _DisplayGround.ChangeRangeTarget(kind);
    }

    public void ShowPlayerAttribute(object? param, object? paramX = null, object? paramY = null, bool isLocal = false)
    {
        LoggerHelper.Debug("显示玩家可操作信息" + isLocal);
        if (!_PlayerAttributePanel) return;
        _PlayerAttributePanel.Node.SetActive(true);
        UIManager.GetInstance().AddOtherPanelLayer(_PlayerAttributePanel.Node, false, 1000);
        _PlayerAttributePanel.GetData(param, paramX, paramY, isLocal);
    }

    /// <summary>Typed links are taken out.</summary>
    public void SendChatMsg(NewChatType mNowType, string msg, int pos)
    {
        if (Global.mInterClient is not { Destroyed: false } session) return;
        var text = Masked(msg);
        switch (mNowType)
        {
            case NewChatType.WORLD or NewChatType.ZHUBO: session.WorldChat(text, pos); break;
            case NewChatType.GUILD when GuildUtil.IsInGuild(): session.GuildChat(text, pos); break;
            case NewChatType.GUILD: Global.Alert("UIM_R_10514", true); break;
            case NewChatType.TEAM when session.mMainCharacter.mGroupID > 0: session.GroupChat(text, pos); break;
            case NewChatType.TEAM: Global.Alert("UIM_R_10515", true); break;
            case NewChatType.FUJIN: session.NormalChat(text, pos); break;
        }
    }

    public int SortSkill(InterMsg.InterSlaveSkill left, InterMsg.InterSlaveSkill right) => XmlDataParse.SortSkill(left, right);

    // For scripts to fill.

    public void InviteTeam(object? param) { }

    public void openOtherPlayerPanel(object? param) { }

    public void OnOpenOtherPlayerPanel(object? param) => openOtherPlayerPanel(param);

    public void OtherPlayerTradeInvite() { }

    public void ProcessChinaLimit(object? param) { }

    private static string Masked(string text)
    {
        // Only the links to follow a player and to give him flowers keep their tags, as [vrl=...] and [/vrl].
        var parts = Regex.Split(text, @"(\[url=event:local_(?:concern_\d+|flower_\d+_[^\[\]]*)\]|\[/url\])");
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = i % 2 == 1 ? parts[i].Replace("[url", "[vrl").Replace("[/url", "[/vrl") : ChatMarkUp.Mask(parts[i]);
        }
        return string.Concat(parts);
    }
}
