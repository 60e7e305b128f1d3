namespace Lantern;

public sealed partial class VMHotkey
{
    /// <summary>Functions, and the window or panel that tells whether they are open. F attacks, so gems lead to the forge.</summary>
    private static readonly (Func<hotKeyParam, Key> Key, int Function, string Window)[] Windows =
    [
        (keys => keys.主角界面, Functions.Attributes, "menu_role"),
        (keys => keys.背包界面, Functions.Bag, "menu_bag"),
        (keys => keys.宝石界面, Functions.Gems, "menu_forge"),
        (keys => keys.战宠界面, 1319, "petsystempanel"),
        (keys => keys.公会界面, Functions.Guild, "unionhallpanel"),
        (keys => keys.排行榜界面, Functions.Rankings, "rankingpanel"),
        (keys => keys.成就称号界面, Functions.Goals, "targetpanel"),
        (keys => keys.任务界面, 1072, "menu_daily"),
        (keys => keys.组队界面, Team, ""),
        (keys => keys.设置界面, 1278, "menu_3dmmo_setting"),
    ];

    private static readonly (Func<hotKeyParam, Key> Key, Action Do)[] Deeds =
    [
        (keys => keys.开始挂机, () => MsgDispatch.SendMsg("hook")),
        (keys => keys.使用治疗药水, () => DownControllerView.Instance.OrNull()?.potions.OnButtonClick()),
        (keys => keys.切换选中玩家, () => MsgDispatch.SendMsg(LocalMsgType.TAB_TARGET, InterGhost.GHOST_TYPE_PLAYER)),
        (keys => keys.切换选中怪物, () => MsgDispatch.SendMsg(LocalMsgType.TAB_TARGET, InterGhost.GHOST_TYPE_MONSTER)),
        (keys => keys.坐骑, () => UIJoystickView.Instance.OrNull()?.MountStateClick()),
    ];

    /// <summary>Nothing disturbs a story, or what presents itself.</summary>
    private void CheckOthers(hotKeyParam keys)
    {
        if (!DisplayMap.mTarget || StoryManager._instance.IsBusy || StoryManager.IsTalking || Presentations.IsOn()) return;
        foreach (var (key, act) in Deeds)
        {
            if (Ui.Input.WentDown(key(keys))) act();
        }
        // It would open behind the question.
        if (CommTipData.IsAsking) return;
        foreach (var (key, function, window) in Windows)
        {
            if (Ui.Input.WentDown(key(keys))) OpenPanel(window, function);
        }
        if (Ui.Input.WentDown(keys.地图界面)) ToggleMap();
    }
}
