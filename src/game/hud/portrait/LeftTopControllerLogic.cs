using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>Keeps the player's corner of the main screen true.</summary>
public sealed partial class LeftTopControllerLogic
{
    private const int AssistanceFunction = 1322;
    private const int VipFunction = 1229;

    public LeftTopControllerView data = null!;

    /// <summary>Below this level a button lifts the player up to the others; 0 for never.</summary>
    public int upLevel;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void Awake(object view)
    {
        data = (LeftTopControllerView)view;
        data.Listen((int)InterProtocol.cNotifyLevelChange, () => OnLevelChange(null));
        data.Listen<object?>((int)InterProtocol.S_C_ChangeName, RefreshMainPanelName);
        data.Listen<object?>((int)InterProtocol.cNotifyPlayerChange, ChangeIcon);
        data.Listen((int)InterProtocol.cResChangeAttackMode, () => ChangeAttackMode(null));
        data.Listen(LocalMsgType.FRESH_RED_POINT, () => OnUpdateRedPointTip(null));
        data.Listen(LocalMsgType.ENTER_GAME_OVER, () => OnEnterGameOver(null));
        data.Listen(InterProtocol.S_C_Leave_Group, LeftTopOtherLogic.OnLeaveGroup);
        ListenForTargets();
        ListenForVip();
        ListenForVoice();
        SetUpLevel();
        LoadMiniTaskController();
        NewAttributeChangePanel();
        NewBuffManager();
        NewBossPlayerHeadController();
        OnLevelChange(null);
    }

    public void LogicStart()
    {
        OnUpdateRedPointTip(null);
        ChangeAttackMode(null);
    }

    public void LogicOnEnable()
    {
        selectVoiceType = NotChosen;
        FirstRefreshInfo();
    }

    public void LogicClearCritText(object? param)
    {
        foreach (var number in data.Node.GetAllBelow<RisingText>()) number.Node.Destroy();
    }

    public void LogicUpdatePower(object? param) => data.power_lbl.Text = Global.GetTip("MainUISkill_4", Me?.mAllce ?? 0);

    public void LogicUpdateLevelAndName(object? param) =>
        data.level_lbl.Text = Me is { } me ? Global.GetTotalLevelString(me.mLevel, false, false, false) : "";

    public void FirstRefreshInfo()
    {
        if (Me is not { } me) return;
        ToServer.vip.FreeVIPGrade();
        data.playerName_lbl.Text = StringHelper.GetShortName(me.mName) ?? "";
        SetPortrait();
        data.UpdateHpMp();
        LogicUpdatePower(null);
        LogicUpdateLevelAndName(null);
        RefreshVIPStatus(null);
        OfferLift();
        SetVoiceControl();
    }

    /// <summary>For scripts: the same once the scene has settled.</summary>
    public IEnumerator wait()
    {
        yield return Wait.Seconds(0.5f);
        FirstRefreshInfo();
    }

    /// <summary>For scripts: a hint that goes by itself.</summary>
    public static IEnumerator delayHide(Node node)
    {
        yield return Wait.Seconds(7);
        node.QXHide();
    }

    public void SetPortrait()
    {
        if (Me is not { } me) return;
        var face = me.GetAppearanceID(UtilPlayerSystemType.HEAD_ICON);
        data.headIcon_spr.SpriteName = Global.GetPlayerHeadIconName(face, me.mGender, me.mJob, false);
        var frame = Global.GetPlayerHeadIconBgName(me.GetAppearanceID(UtilPlayerSystemType.HEAD_BACKGROUND));
        LoggerHelper.Debug("主界面==左上角==头像框名称-->" + frame);
        Icon.Set(data.headKuang_spr, data.headKuang_tex, Global.FrameOrPlain(frame));
        data.country_spr.SpriteName = Global.SetCardNationIcon(me.mNation);
        data.country_spr.Node.SetActive(me.mNation > 0);
    }

    public void ChangeIcon(object? param)
    {
        if (Me is { } me && BusParam.Get<uint>(param, "id") == me.mID) SetPortrait();
        RefreshVIPStatus(null);
    }

    public void RefreshMainPanelName(object? param)
    {
        if (Me is not { } me || !uint.TryParse(BusParam.Get(param, "id")?.ToString(), out var id) || id != me.mID) return;
        data.playerName_lbl.Text = StringHelper.GetShortName(me.mName) ?? "";
        UIManager.GetInstance().Close("changenamepanel");
    }

    public void OnUpdateRedPointTip(object? param)
    {
        MsgDispatch.SendMsg("DownController_ShowBecomeStrBtn", true, true);
        MsgDispatch.SendMsg("DownController_UpdateAssistanceRp", RedPointTipsData.HasRedPoint(AssistanceFunction), true);
        data.vipRP_go.SetActive(RedPointTipsData.HasRedPoint(VipFunction));
    }

    public void OnLevelChange(object? param)
    {
        data.UpdateHpMp();
        LogicUpdateLevelAndName(null);
        if (CheckNeedShowFriendPanel()) ShowFriendPanel();
        OfferLift();
    }

    /// <summary>On one level, when the story asks for more than the player has, he is told what else there is.</summary>
    public bool CheckNeedShowFriendPanel()
    {
        var level = Global.GetGlobalConfig("FRIENDLYPANELTIPPANEL_OPENLEVEL_CONFIG").Split('|')[0];
        if (Me is not { } me || level.Length == 0 || me.mLevel != level.QXToInt()) return false;
        return me.mTasks.Values.Any(Waits);

        bool Waits(InterTask task) =>
            InterTask.IsMainTask(task.mTaskID) && me.mLevel < TaskSteps.Of(task.mTaskID, task.mState).t_needlevel;
    }

    public void ShowFriendPanel()
    {
        if (Global.MapRow is { _auto_push: not 0 }) ToServer.autopushfunction.GrowthHintsShownOnMainScreen();
    }

    public void SetUpLevel() => upLevel = Global.GetGlobalConfig("DIRECT_UP_LEVEL").Split(';')[0].QXToInt();

    public void OnEnterGameOver(object? param)
    {
        selectVoiceType = NotChosen;
        FirstRefreshInfo();
        ChangeAttackMode(null);
    }

    // Parts that live in this corner

    /// <summary>The dragon's errand lies on the card of the quests, and goes where that goes.</summary>
    public void LoadMiniTaskController()
    {
        var card = MainPanel.Put(data.MiniTaskController_pref, data.rolePanel_go);
        if (card.OrNull()?.Get<MiniTaskControllerData>() is { } tracker) data.dgtPanel_go.SetParent(tracker.dragon_tf);
    }

    /// <summary>Beside the main screen, not on it: power changes while that is hidden or has made way.</summary>
    public void NewAttributeChangePanel()
    {
        var beside = MainPanel.instance.OrNull()?.Node.Parent;
        MainPanel.Put(data.AttributeChangePanel_pref, beside ? beside : data.Node);
    }

    public void NewBuffManager() => MainPanel.Put(data.BuffManager_pref, data.rolePanel_go);

    private void OfferLift()
    {
        data.zhisheng_go.SetActive(Me?.mLevel < upLevel && PanelTemplates.Has("zhishengpanel"));
        data.offers_grid.Reposition();
    }
}
