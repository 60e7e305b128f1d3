using LogicLibrary;

namespace Lantern;

/// <summary>What a row tells of its activity, and the way there.</summary>
public sealed partial class DailyPanelDataView
{
    private const int Over = 0, Closed = 1, Running = 2, ByGuild = 5;
    private const int Crusade = 107207;
    private const int GuildPig = 29, SecretPlace = 38;

    /// <summary>In <c>GuildActCfg</c>.</summary>
    private const int RowOfThePig = 6, RowOfThePlace = 3;

    public void OnClickItem(object? map)
    {
        PlaySound();
        if (!Go_DesPanel.ActiveSelf)
        {
            Go_DesPanel.SetActive(true);
            UIManager.GetInstance().AddInternalPanelLayer(Go_DesPanel, false, 1000);
        }
        label_ActivityName_lbl.Text = Text("s_activityName");
        label_ActivityTime_lbl.Text = Text("s_activityTime");
        label_ActivityDes_lbl.Text = Text("s_activityContent");
        label_ActivityHouYueDu_lbl.Text = Text("s_activityHouYueDu");
        label_ActivityLevel_lbl.Text = Text("s_activityLevel");
        label_ActivityType_lbl.Text = Text("s_activityType");
        npcName_lbl.Text = Text("s_npcName");
        curSelectItemData = BusParam.Get<DailyItemDataView>(map, "s_this");
        if (ShowDetailModel) ShowModel(BusParam.Get<int>(map, "i_npcModelId"));
        var rewards = CellPair.AllOf(Text("s_activityReward"));
        ItemCell.Fill(grid_RewardParent_grid, rewards.Select(reward => new UtilItemParam { mTypeID = reward.Id }));
        RewardParentSv.ResetPosition();

        string Text(string name) => BusParam.Get<string>(map, name) ?? "";
    }

    public void ClickHideDesPanel()
    {
        if (!Go_DesPanel.ActiveSelf) return;
        UIManager.GetInstance().RemoveInternalPanelLayer(Go_DesPanel);
        Go_DesPanel.SetActive(false);
    }

    public void ShowModel(int modelID)
    {
        if (modelID < 1) return;
        UI3DModelMgr.Pool(modelParent_tf).OrNull()?.LoadOtherModel(new PlayerSculptParam { systemUId = Daily, instanceID = modelID });
    }

    public void OnClickGoIn(object? param)
    {
        if (param is not DailyItemDataView { Destroyed: false } row) return;
        curSelectItemData = row;
        // Whoever goes elsewhere is no longer led.
        Guide.CheckNeedEndGuide();
        ClickGoIn();
    }

    public void ClickGoIn()
    {
        PlaySound();
        if (!curSelectItemData || curSelectItemData.Entry is not { } entry) return;
        if (entry.IsTimed && !entry.IsReached)
        {
            Global.Alert("TIP_DAILYPANEL_LEVELTIP", true, Global.GetTotalLevelString(entry.Level, true, false, false));
            return;
        }
        ClickHideDesPanel();
        if (!entry.IsReached) Global.Alert("TIP_DAILYPANEL_COPYNOOPEN", true);
        else if (!entry.IsTimed || entry.mState == Running) GoTo(entry);
        else if (entry.mState == Over) Global.Alert("TIP_DAILYPANEL_EXPIRED", true);
        else if (entry.mState == ByGuild) GoWithGuild(entry);
        else if (entry.Activity is SecretPlace or GuildPig && My.Character.mGuildName.Length == 0) Global.Alert("P&G_T_P&3", true);
        else if (entry is { mState: Closed, Activity: SecretPlace }) SystemOpenUtil.EnterActivity(SecretPlace);
        else Global.Alert("TIP_DAILYPANEL_UNOPENED", true);
    }

    private static void GoTo(CalendarEntry entry)
    {
        // The rounds lead to the list of guilds.
        var needsGuild = entry is { Panel: 0, mActivityWindowDB._drop_tips: DailyItemDataView.Guild };
        if (needsGuild && !GuildUtil.IsInGuild()) Global.Alert("P&G_T_P&3", true);
        else if (entry.Target.Length > 0 && entry.Activity != 0) SystemOpenUtil.EnterActivity(entry.Activity, entry.Target);
        else if (entry.Target.Length > 0) Follow(entry.Target);
        else if (entry.Panel != 0)
        {
            LoggerHelper.Debug($"日常任务==按钮点击==事件==333==panelID=={entry.Panel}");
            SystemOpenUtil.OpenPanel(entry.Panel, entry.Panel == Crusade ? Daily.ToString() : null);
        }
        else if (entry.Activity != 0)
        {
            LoggerHelper.Debug($"日常任务==按钮点击==事件==333==relatedActivityID=={entry.Activity}");
            SystemOpenUtil.EnterActivity(entry.Activity);
        }
    }

    private static void Follow(string link)
    {
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
        UIManager.GetInstance().CloseAllQxwindow();
    }

    /// <summary>Whoever may begin it is led to where that is done.</summary>
    private static void GoWithGuild(CalendarEntry entry)
    {
        var title = My.Character.mGuildTitle;
        if (title is not (GuildUtil.Leader or GuildUtil.Deputy))
        {
            if (!GuildUtil.IsInGuild()) Global.Alert("P&G_T_P&3", true);
            else if (entry.Activity is SecretPlace or GuildPig) Global.Alert("Union_Tips", true);
            return;
        }
        if (entry.Activity == 0 || JsonDB.Get_GuildTitleDB(title) is not { _GuildRaisePig: > 0 }) return;
        var row = entry.Activity == GuildPig ? RowOfThePig : RowOfThePlace;
        if (JsonDB.Get_GuildActCfgDB(row) is not { _npc.Length: > 0 } activity) return;
        UIManager.GetInstance().CloseAllQxwindow();
        SystemOpenUtil.GoToGuildActivity(activity);
    }
}
