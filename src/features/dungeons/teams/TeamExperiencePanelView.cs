using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

/// <summary>The raids, and the garden for two.</summary>
public sealed partial class TeamExperiencePanelView : DungeonListView
{
    /// <summary>For scripts: a type that has no pane here.</summary>
    public void LuaLoadPanel(int typeId) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        mainPanelDic[TEAM_KING] = GlodView.Node;
    }

    protected override IEnumerable<(int Type, int Function)> Kinds() => Named(logic.teamLeftDic, team: true);

    protected override void Show(int typeId)
    {
        LoggerHelper.Debug($"副本类型==111=={typeId}");
        var inEntryPane = typeId is EXPERIENCE_TEAM_COUPLE or TEAM_KING or TEAM_THIEF;
        ChangeMainPanel(inEntryPane ? TEAM_KING : typeId);
        if (inEntryPane) GlodView.SetInfo(typeId);
        else LuaLoadPanel(typeId);
    }
}
