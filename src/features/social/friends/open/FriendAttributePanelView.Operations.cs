using DataLibrary;
using LogicLibrary;

namespace Lantern;

// Every operation has a number on the bus, so that others can start it too.
public sealed partial class FriendAttributePanelView
{
    public const string GetDataInfo_Str = "GetDataInfo";
    public const string ChaKan_Button_Str = "ChaKan_Button";
    public const string SiLiao_Button_Str = "SiLiao_Button";
    public const string ZuDui_Button_Str = "ZuDui_Button";
    public const string AddFriend_Button_Str = "AddFriend_Button";
    public const string DeleteEnemy_Button_Str = "DeleteEnemy_Button";
    public const string AddBlackList_Button_Str = "AddBlackList_Button";
    public const string QiuHun_Button_Str = "QiuHun_Button";
    public const string Songhua_Button_Str = "Songhua_Button";
    public const string KickGuild_Button_Str = "KickGuild_Button";
    public const string ReqDoubleMount_Button_Str = "ReqDoubleMount_Button";
    public const string ClosePanel_Str = "ClosePanel";
    public const string CloseIfNear_Str = "CloseIfNear";

    private const string ProposalPanel = "marryproposepanel";
    private const int Members = 101;

    private string ShortName => StringHelper.GetShortName(playerName) ?? "";

    public void ChaKan_Button(object? param)
    {
        LoggerHelper.Debug("查看:" + playerName);
        SystemOpenUtil.OpenPanel(Functions.PlayerDetails, Chosen());
        Hide();
    }

    public void SiLiao_Button(object? param)
    {
        UIManager.GetInstance().Close(ChatMessage.PanelName);
        ChatMessage.OpenPrivatePanel(About());
        ClosePanel(null);
    }

    public void ZuDui_Button(object? param)
    {
        if (!SystemOpenUtil.CheckUIDOpen($"{Functions.Team}"))
        {
            Global.Alert(SystemOpenUtil.GetUIDErrorText(Functions.Team));
            return;
        }
        My.Session.InviteGroup(m_roleId);
        Hide();
    }

    public void AddFriend_Button(object? param)
    {
        LoggerHelper.Debug($"查看好友属性==添加好友=={m_type}=={m_roleId}");
        Toggle(Friend);
    }

    public void DeleteEnemy_Button(object? param) => Toggle(Enemy);

    public void AddBlackList_Button(object? param) => Toggle(Blocked);

    public void QiuHun_Button(object? param)
    {
        var rule = Global.GetGlobalConfig("MARRIED_SET"); // May be absent: then nothing is asked.
        if (rule == "1" && m_type != Friend) Global.Alert("MARRIED_NEED_FRIENDTIP", true);
        else if (rule.Length > 0 && ullMateRoleId > 0) Global.Alert("ALERT_MARRY_GET_MARRIED_ALREADY", true);
        else
        {
            UIManager.OpenPanel(ProposalPanel, new MarryProposeParam { rollID = m_roleId, name = playerName });
            Hide();
        }
    }

    public void Songhua_Button(object? param)
    {
        var chosen = Chosen();
        chosen.mainData = About();
        SystemOpenUtil.OpenPanel(Functions.Flowers, chosen);
        Hide();
    }

    public void KickGuild_Button(object? param) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Title = Global.GetTip("G_O_T"), Text = Global.GetTip("G_O_TIP", ShortName), RCallBack = KickGuild,
    });

    public void KickGuild()
    {
        ClosePanel(null);
        ModelManager.Instance.Get<GuildSystemViewData>().Send_ChangeTitle($"{m_roleId}", 0, 0);
        FreshGuildMember();
    }

    public void FreshGuildMember() => My.Session.ListGuildMember(My.Character.mGuildName, Members);

    public void OnClickInviteJoinGuild()
    {
        if (isOnLine) ModelManager.Instance.Get<GuildSystemViewData>().Send_InviteJoin($"{m_roleId}");
        else Global.Alert("offLineInvite", true);
        ClosePanel(null);
    }

    public void AppointClick()
    {
        MsgDispatch.SendMsg("Guild_OnClickAppoint", $"{m_guildTitle};{playerName};{m_roleId}");
        Hide();
    }

    public void JinYanClick()
    {
        var target = (ulong)m_roleId;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = Global.GetTip("JinYan_Title"), Text = Global.GetTip("JinYan_Content"), RButtonFont = Global.GetTip("JinYan"),
            RCallBack = () =>
            {
                LoggerHelper.Debug($"查看玩家属性==禁言==RoleId=={target}");
                ToServer.Country.MutePlayerInNationChat(new() { targetRoleId = target });
            },
        });
        Hide();
    }

    /// <summary>Asks him onto the own mount, if that has a second seat.</summary>
    public void ReqDoubleMount_Button(object? param)
    {
        if (m_igId.Length == 0) Global.Alert("F_A_P_L_10960", true);
        else if (!My.Session.mMap.mGhosts.ContainsKey(m_igId)) Global.Alert("F_A_P_L_10959", true);
        else if (RidesForTwo()) ToServer.mount.InvitePlayerOntoMount(new() { strTargetRoleID = $"{m_roleId}" });
        ClosePanel(null);
    }

    public void SongLiClick()
    {
        Global.Alert("Function_OpenTip", true);
        Hide();
    }

    public void FlyClick()
    {
        LoggerHelper.Error("点击帮派英雄令，还没有功能");
        Hide();
    }

    public void ClosePanel(object? param)
    {
        Hide();
        UIManager.GetInstance().RemoveOtherPanelLayer(Node);
    }

    /// <summary>Whom it shows is no longer the target.</summary>
    public void CloseIfNear(object? param)
    {
        if (m_IsNear) Hide();
    }

    public void ChaKan_Button() => Start(ChaKan_Button_Str);

    public void SiLiao_Button() => Start(SiLiao_Button_Str);

    public void ZuDui_Button() => Start(ZuDui_Button_Str);

    public void AddFriend_Button() => Start(AddFriend_Button_Str);

    public void DeleteEnemy_Button() => Start(DeleteEnemy_Button_Str);

    public void AddBlackList_Button() => Start(AddBlackList_Button_Str);

    public void QiuHun_Button() => Start(QiuHun_Button_Str);

    public void SongHua_Button() => Start(Songhua_Button_Str);

    public void KickGuild_Button() => Start(KickGuild_Button_Str);

    public void ReqDoubleMount_Button() => Start(ReqDoubleMount_Button_Str);

    public void ClosePanel() => Start(ClosePanel_Str);

    public void ChaKanClick() => ChaKan_Button();

    public void SiLiaoClick() => SiLiao_Button();

    public void ZuDuiClick() => ZuDui_Button();

    public void AddFriendClick() => AddFriend_Button();

    public void DeleteEnemyClick() => DeleteEnemy_Button();

    public void AddBlackListClick() => AddBlackList_Button();

    public void QiuHunClick() => QiuHun_Button();

    public void SongHuaClick() => SongHua_Button();

    public void KickGuildClick() => KickGuild_Button();

    public void DoubleMountClick() => ReqDoubleMount_Button();

    public void ClosePanelClick() => ClosePanel();

    public void MengBanClick() => ClosePanel();

    private static void Start(string operation) => MsgDispatch.SendMsg(operation, null, true);

    private void ListenForOperations()
    {
        (string Id, Action<object?> Operation)[] operations =
        [
            (GetDataInfo_Str, GetDataInfo), (ChaKan_Button_Str, ChaKan_Button), (SiLiao_Button_Str, SiLiao_Button),
            (ZuDui_Button_Str, ZuDui_Button), (AddFriend_Button_Str, AddFriend_Button), (DeleteEnemy_Button_Str, DeleteEnemy_Button),
            (AddBlackList_Button_Str, AddBlackList_Button), (QiuHun_Button_Str, QiuHun_Button), (Songhua_Button_Str, Songhua_Button),
            (KickGuild_Button_Str, KickGuild_Button), (ReqDoubleMount_Button_Str, ReqDoubleMount_Button),
            (ClosePanel_Str, ClosePanel), (CloseIfNear_Str, CloseIfNear),
        ];
        foreach (var (id, operation) in operations) this.Listen(id, operation);
        this.Listen<object?>(InterProtocol.cResInfoPlayer, Info_Player);
    }

    /// <summary>More than the page told that opened it: the server has answered since.</summary>
    private Dictionary<object, object> About() => new()
    {
        ["ullRoleID"] = m_roleId, ["name"] = playerName, ["level"] = m_Level, ["job"] = mJobId, ["gender"] = mGender,
        ["countryId"] = mCountryId, ["head_icon"] = headIconID, ["head_bg_id"] = headBackgroundID,
        ["title"] = m_type, ["isNear"] = m_IsNear, ["isChat"] = m_IsChat, ["online_state"] = isOnLine ? 1 : 0,
    };

    private Ranking3DDetailData.OpenParam Chosen() => new() { roleid = m_roleId, rank = -1, playerName = playerName };

    /// <summary>The same relation again ends it.</summary>
    private void Toggle(int relation)
    {
        My.Session.FriendChange(m_roleId, m_type == relation ? -1 : relation);
        Hide();
    }

    /// <summary>It keeps its place among the panels; the next opening finds it there.</summary>
    private void Hide() => Node.SetActive(false);
}
