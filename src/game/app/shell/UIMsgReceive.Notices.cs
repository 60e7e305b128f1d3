namespace Lantern;

/// <summary>Tips and small panels that anybody may ask for.</summary>
public sealed partial class UIMsgReceive
{
    private const string EventMark = "<HDTS>";
    private const int PlayerNotice = 1;

    public Node? activityTipPrefab;
    public Node? notEnoughTipsPrefab;
    public Node? activityTipsPanelForSystem;
    public Node? activityTipsPanelForPlayer;
    public ChatMessage? _ChatMessage;

    public void Process_ALERT_NOTIFY(object? param)
    {
        var text = BusParam.Get<string>(param, "msg") ?? "";
        if (Character?.mLevel > 1 && text.Contains(EventMark)) StartRoutine(WaitSendHDTS(text.Replace(EventMark, "")));
        else if (_ChatMessage) _ChatMessage.ShowSystemMessage(param);
    }

    /// <summary>Sliding notices: one strip for what concerns this player, one for everything else.</summary>
    public void AddActivityTips(object? param)
    {
        var text = BusParam.Get(param, "msg")?.ToString() ?? "";
        if (BusParam.Get<int>(param, "flag") != PlayerNotice)
        {
            OperateActivityTipsPanel(ref activityTipsPanelForSystem, text);
            return;
        }
        OperateActivityTipsPanel(ref activityTipsPanelForPlayer, text);
        activityTipsPanelForPlayer.OrNull()?.Get<ActivityTips>().OrNull()?.SetContentY(7);
    }

    public void OperateActivityTipsPanel(ref Node? panel, string msg)
    {
        if (!panel)
        {
            if (!Windows || BuiltIn(ref activityTipPrefab, "Start/ActivityTips") is not { } template) return;
            panel = Global.AddWidget<ActivityTips>(Windows, template)!.Node;
            panel.SetActive(true);
            UIManager.GetInstance().ChangeSpecificLayer(panel, UILayerType.ForegroundTip);
        }
        panel.Get<ActivityTips>().OrNull()?.AddAcitivityTips(msg);
    }

    public void AddActivateTips(object? param) => UIManager.OpenPanel("activatetipspanel", param);

    public void AddEquipTips(object? param) => Reopen("equiptipspanel", param);

    public void AddTaskTips(object? param) => Reopen("tasktipspanel", param, UILayerType.ForegroundTip);

    public void AddChangeItemTips(object? param) => UIManager.OpenPanel("changitemtipspanel", param);

    public void BarrageTips(object? param) => Reopen("barragetipspanel", param, UILayerType.ForegroundTip);

    public void BuySellItem(object? param) => Reopen("buysellpanel", param, modelZ: 3000);

    public void NumKeyBoard(object? param) => Reopen("numkeyboard", param);

    public void OpenFULI(object? param)
    {
        if (param is 0) SystemOpenUtil.OpenPanel(1116);
        else if (param is 2) SystemOpenUtil.OpenPanel(1120);
    }

    public void OnVcoinShopList(object? param) => Global.mInterClient.OrNull()?.VcoinShopList(0, 0);

    public void CloseNewPlayerTip(object? param)
    {
        if (_ChatMessage) _ChatMessage.Node.QXShow();
        if (_GamePanelController) _GamePanelController.Node.QXShow();
        AddMainPanelAlpha = true;
        XmlDataParse.mInstance.OrNull()?.StartToDoTask(InterTask.MainTask);
    }

    public void CHANGE_NAME(object? param) => Log.Error("renamepanel 已经删除");

    public void ChangeMap(object? param)
    {
        MsgDispatch.SendMsg(LocalMsgType.CLOSEACTIVITYTIPS);
        UIManager.GetInstance().Close("equiptipspanel");
    }

    public void FullShiledOpenImpl(object? param)
    {
        if (param is FullShieldWindowMsg message) QxWindowMgrView.Instance.OrNull()?.Show(message);
    }

    public void FullShiledCloseImpl(bool all)
    {
        if (!QxWindowMgrView.Instance) return;
        if (all) QxWindowMgrView.Instance.CloseAllQxWindow();
        else QxWindowMgrView.Instance.Close();
    }

    public void pubConfirm(object? param)
    {
        if (param is ConfirmWindowParam ask) ConfirmWindow.Instance.OrNull()?.Init(ask);
    }

    /// <summary>The line that panels show in place of an empty list.</summary>
    public Node? AddNotEnoughTips(string tips, Node parent, string color = "")
    {
        if (BuiltIn(ref notEnoughTipsPrefab, "Start/NotEnoughTips") is not { } template) return null;
        if (Global.AddWidget<NotEnoughTipsData>(parent, template) is not { } line) return null;
        line.SetTips(tips, color);
        return line.Node;
    }

    /// <summary>What scripts and friendly reminders need while a character plays.</summary>
    public void FuBenMessage()
    {
        LoadAssetBundle(ScriptData);
        LoadAssetBundle(Reminder);
    }

    // For scripts to fill.

    public void OpenCZJL(object? param) { }

    public void OpenCHAOZHIPanel(object? param) { }

    public void OnShowNewFunctionSpecial(object? param) { }

    public void OnNotifyHighFocus(object? param) { }

    private static void Reopen(string name, object? param, UILayerType layer = UILayerType.Default, int modelZ = 0)
    {
        var panels = UIManager.GetInstance();
        // Also one that is still loading: the newer wish counts.
        panels.Close(name);
        panels.Open(name, param, modelZ, layerT: layer);
    }
}
