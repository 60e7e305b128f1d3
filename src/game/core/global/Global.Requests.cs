namespace Lantern;

/// <summary>Short ways to ask others through the bus: tips, help, sounds.</summary>
public static partial class Global
{
    /// <summary>A floating tip: a text as it is, or the text of a key.</summary>
    public static void Alert(string msg, bool isKey = false, params object?[] param)
    {
        var hidden = GetTip("p_10209");
        if (hidden.Length > 0 && msg.Contains(hidden, StringComparison.Ordinal)) return;
        Post(LocalMsgType.ADDTASKTIPS, ("msg", isKey ? GetTip(msg, param) : msg));
    }

    public static void FindRoadTip(string? alert)
    {
        if (!string.IsNullOrEmpty(alert)) Alert(alert);
    }

    public static void ShowHelp(int id) => MsgDispatch.SendMsg("PubHelp_ShowHelp", id);

    public static void ShowHelp(string desc) => MsgDispatch.SendMsg("PubHelp_ShowHelpByString", desc);

    public static void SetHelpTitle(string title) => MsgDispatch.SendMsg("PubHelp_SetHelpTitle", title);

    public static void BarrageTip(object? param)
    {
        if (param is not null) MsgDispatch.SendMsg(LocalMsgType.BARRAGE_TIP, param);
    }

    public static void ShowItemTips(int itemId) => Post("ItemTipsViewData_ShowTips", ("typeid", itemId));

    public static void OpenSkillTips(int _skillId, int _type, int _count, int _lv, string[] _value, string skillName, string desc) =>
        UIManager.OpenPanel("skilltips", new Dictionary<string, object?>
        {
            ["SkillID"] = _skillId.ToString(),
            ["SkillLv"] = _lv.ToString(),
            ["SkillValue"] = _value,
            ["SkillType"] = _type,
            ["SkillCount"] = _count,
            ["SkillName"] = skillName,
            ["SkillDesc"] = desc,
        });

    /// <summary>Makes room on the main screen for somebody who talks.</summary>
    public static void UISlideOut()
    {
        if (DownControllerView.Instance) DownControllerView.Instance.ShowButtons(false);
        MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_OUT, null, true);
    }

    public static void UISlideIn() => MsgDispatch.SendMsg(LocalMsgType.NPCTALK_SLIDE_IN, null, true);

    public static void OpenCloseSound() => PlaySound("clickbutton");

    public static void CloseButtonSound() => PlaySound("closeui");

    public static void UIOpenSound() => PlaySound("openui");

    public static void PlayTabSound() { }

    public static void QXDebug(string msg) { }

    private static void PlaySound(string name) => MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, name, true);

    /// <summary>A map, since scripts and other listeners read these by key.</summary>
    private static void Post(EventId id, params (string Key, object? Value)[] entries) =>
        MsgDispatch.SendMsg(id, entries.ToDictionary(entry => entry.Key, entry => entry.Value));
}
