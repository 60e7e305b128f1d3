using LogicLibrary;

namespace Lantern;

/// <summary>A bounty.</summary>
public sealed class RewardTaskHandler : TaskHelpView.IHelpHandler
{
    public bool OnHelp(TaskHelpButtonView button)
    {
        MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Reward);
        return true;
    }
}

/// <summary>A quest of the guild, for its members.</summary>
public sealed class GuildTaskHandler : TaskHelpView.IHelpHandler
{
    public bool OnHelp(TaskHelpButtonView button)
    {
        if (GuildUtil.IsInGuild()) MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Guild);
        else Global.Alert("TIP_DAILYPANEL_NOGUILD", true);
        return true;
    }
}

/// <summary>A quest of the border.</summary>
public sealed class BorderTaskHandler : TaskHelpView.IHelpHandler
{
    public bool OnHelp(TaskHelpButtonView button)
    {
        MiniTaskControllerData.Instance.OrNull()?.ClickFirstTask(UtilClickTaskType.Border);
        return true;
    }
}

/// <summary>Sitting down to meditate.</summary>
public sealed class GoToHookHandler : TaskHelpView.IHelpHandler
{
    public bool OnHelp(TaskHelpButtonView button)
    {
        ModelManager.Instance.Get<SittingLogic>().GoSitting();
        return true;
    }
}

/// <summary>The way to the king's statue, which on a shared server only the server knows.</summary>
public sealed class KingworshipHandler : TaskHelpView.IHelpHandler
{
    /// <summary>The entry that waits to be followed.</summary>
    private static TaskHelpButtonView? button;

    public static task_directDB? GetTaskDirectDef(TaskHelpButtonView entry) =>
        JsonDB.task_directDBDict.Values.FirstOrDefault(row => row._t_id == entry.id);

    public static bool OnHelpImpl()
    {
        var entry = button;
        button = null;
        if (!entry || GetTaskDirectDef(entry) is not { _t_event: { Length: > 0 } link }) return false;
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
        return true;
    }

    public bool OnHelp(TaskHelpButtonView entry)
    {
        button = entry;
        if (!Global.IsInCrossServer()) return OnHelpImpl();
        Global.mInterClient.OrNull()?.LuaMsg("kingkneel", 500, "");
        return true;
    }
}

/// <summary>Whatever else has a panel.</summary>
public sealed class OpenUIHandler : TaskHelpView.IHelpHandler
{
    public bool OnHelp(TaskHelpButtonView button)
    {
        SystemOpenUtil.OpenPanel(button.id);
        return true;
    }
}
