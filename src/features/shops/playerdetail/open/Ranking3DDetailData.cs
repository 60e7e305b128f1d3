using System.Collections;
using AttributeSpace;
using DataLibrary;

namespace Lantern;

/// <summary>Another player: who he is, what he wears and how strong he is. The first page of the window that shows him.</summary>
public sealed partial class Ranking3DDetailData : AttributeData
{
    private const string AllValues = "viewingplayerattributepanel";
    private const int OthersModels = 3003;
    private const int HeadFrameLook = 2000;
    private const int HeadIconLook = 2200;

    /// <summary>Whom the page showed last; its tab is opened without a parameter.</summary>
    public static OpenParam? mParam2;

    public OpenParam? mParam;
    public InterGhost? mIg;

    /// <summary>His values by system, for scripts.</summary>
    public IDictionary? mDic;

    /// <summary>What the server tells now is about him. Menus and pages above this one ask it about others.</summary>
    private bool isAboutHim;

    /// <summary>He is asked about again while a menu is open above him. A new figure would lie over that menu.</summary>
    private bool keepsFigure;

    public override void Init(object? param)
    {
        if (param is OpenParam next && next.roleid != mParam2?.roleid) ForgetTheLast();
        mParam = param is null ? mParam2 : mParam2 = param as OpenParam;
        if (mParam is null) return;
        keepsFigure = false;
        Ask(mParam);
        mModelPanel.OrNull()?.Node.SetActive(false);
        if (mParam.mainData.GetValueOrDefault("job") is int job)
        {
            jobTxt_lbl.Text = StringHelper.GetRoleJobName(job);
            if (mParam.mainData.GetValueOrDefault("head_icon") is int head && mParam.mainData.GetValueOrDefault("gender") is int gender)
            {
                Icon.Set(roleIcon_spr, Global.GetPlayerHeadIconName(head, gender, job));
            }
        }
        SettingButtonStste();
    }

    /// <summary>Whoever was asked about in a menu or window above has left his mount and his god power in place of this one's.</summary>
    public override void OnStart()
    {
        if (isAboutHim) return;
        ForgetTheLast();
        Init(mParam);
    }

    /// <summary>Which buttons are offered: those that the setting allows, and that lead somewhere.</summary>
    public void SettingButtonStste()
    {
        var flags = Global.GetGlobalConfig("ChaKan_ButtonState_Tip") is { Length: > 0 } setting ? setting.Split(';') : [];
        Node[] buttons = [addFriendBtn, sendFlowerBtn, privateChatBtn];
        bool[] leads = [true, SystemOpenUtil.Exists(Functions.Flowers), SystemOpenUtil.Exists(Functions.Whispers)];
        for (var i = 0; i < buttons.Length; i++) buttons[i].SetActive(leads[i] && (i >= flags.Length || flags[i] == "1"));
        details_go.SetActive(PanelTemplates.Has(AllValues));
        btnGrid.Reposition();
    }

    public void OnResInfoPlayer(object? param)
    {
        if (param is null) return;
        var wasAboutHim = isAboutHim;
        isAboutHim = mParam is not { roleid: > 0 and var wanted } || BusParam.Get<long>(param, "role_id") == wanted;
        if (!isAboutHim)
        {
            // Under a window this waits until that is closed.
            if (!wasAboutHim || !Node.Active || mParam is null) return;
            keepsFigure = true;
            ForgetTheLast();
            Ask(mParam);
            return;
        }
        var id = BusParam.Get<uint>(param, "player_id");
        LoggerHelper.Debug("查看==神力==0==curPlayerId-->" + id);
        (GodPowerEquipPanelLogic.curPlayerId, GodPowerEquipPanelLogic.curPlayerRoleId) = (id, BusParam.Get<long>(param, "role_id"));
        mIg = Global.GetMiniPlayer(id);
        if (mIg is null) return;
        if (!keepsFigure || playerShowData.OrNull()?.playerShowParam?.ig != mIg)
        {
            playerShowData.OrNull()?.Node.Destroy();
            var figure = new PubPlayerShowParam(Node, false, mIg, 0, true, false, true) { downType = 1 };
            playerShowData = Global.uiMsgReceive.OrNull()?.ShowPubPlayerShowPrefab(figure);
            ChangeInternalLayer();
        }
        RoleAttribute();
        (ViewingMountBasePanelView.TempId, ViewingMountBasePanelView.mIg) = (mIg.mID, mIg);
        UpdateAttribute();
    }

    public void OnNoitfyPlayerSystemInfo(object? param) => mDic = param as IDictionary;

    public void RoleAttribute()
    {
        if (mIg is null) return;
        nameLabel!.Text = StringHelper.GetShortName(mIg.mName) ?? "";
        roleJob_lbl!.Text = StringHelper.GetRoleJobName(mIg.mGhostJob);
        Icon.Set(icon!, Global.GetPlayerHeadIconName(0, mIg.mGhostGender, mIg.mGhostJob));
        roleCountry_lbl!.Text = Global.GetTip("P&R_M_P&4") + Global.GetCountryName(mIg.mNation.ToString());
        guildLabel!.Text = string.IsNullOrEmpty(mIg.mGuildName)
            ? Global.GetTip("Rank_WBP")
            : Global.GetTip("P&R_M_P&5") + StringHelper.GetShortName(mIg.mGuildName);
        levelLabel!.Text = Global.GetTip("P&R_M_P&3") + mIg.mLevel;
        roleID_lbl!.Text = $"（ID:{mIg.roleID}）";
        SettingHeadKuangIcon(Global.GetPlayerHeadIconBgName(mIg.GetAppearanceID(HeadFrameLook)));
    }

    public new void UpdateAttribute() => (helper ??= new AttributeHelper(this)).UpdateOtherAttribute(mIg);

    /// <summary>The frame around his head.</summary>
    public void SettingHeadKuangIcon(string nameIcon) =>
        Icon.Set(headKuang_spr, headKuang_tex, Global.FrameOrPlain(nameIcon));

    public void SetModelSystemID()
    {
        if (mModelPanel) mModelPanel.systemPanelUID = OthersModels;
    }

    public void ClickAddFriend()
    {
        if (mParam is null) return;
        MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, mParam.roleid);
        Global.Alert("R_F_I_D_11611", true);
    }

    public void ClickPrivateChat()
    {
        if (mIg is null || mParam is null)
        {
            LoggerHelper.Debug("排行榜无此角色，私聊失败");
            return;
        }
        var partner = Facts(mIg, mParam.roleid, mParam.playerName);
        partner["guildName"] = mIg.mGuildName;
        ChatMessage.OpenPrivatePanel(partner);
    }

    /// <summary>Sends him flowers.</summary>
    public void ClickTeam()
    {
        if (mIg is null || mParam is null) return;
        mParam.mainData = Facts(mIg, mParam.roleid, mIg.mName);
        mParam.mainData["isChat"] = false;
        SystemOpenUtil.OpenPanel(Functions.Flowers, mParam);
    }

    public void ClickCopyButton()
    {
        if (mIg is not null) Global.CopyRoleID(mIg.roleID);
    }

    public void ClickDetails_Btn() => UIManager.OpenPanel(AllValues, mIg);

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<object?>(InterProtocol.cResInfoPlayer, OnResInfoPlayer);
        this.Listen<object?>(InterProtocol.cNotifyPlayerSystemInfo, OnNoitfyPlayerSystemInfo);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
    }

    /// <summary>The figure comes with the server's answer.</summary>
    protected override void OnFirstFrame()
    {
    }

    private static void Ask(OpenParam about)
    {
        Global.otherPlayerHardenNodeDic.Clear();
        Global.otherPlayerSignatureNodeDic.Clear();
        My.Session.InfoPlayer(about.roleid, about.playerName);
    }

    private static Dictionary<object, object> Facts(InterGhost who, long role, string name)
    {
        var facts = new Dictionary<object, object>
        {
            ["job"] = who.mGhostJob, ["level"] = who.mLevel, ["name"] = name, ["ullRoleID"] = role, ["title"] = 0, ["isNear"] = false,
            ["gender"] = who.mGhostGender, ["head_icon"] = who.GetAppearanceID(HeadIconLook), ["countryId"] = who.mNation,
        };
        if (who.mPlayerSystem.TryGetValue(HeadFrameLook, out var frame)) facts["head_bg_id"] = frame;
        return facts;
    }
}
