using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

/// <summary>The dungeons that a player enters alone.</summary>
public sealed partial class SelfExperiencePanelView : DungeonListView
{
    /// <summary>What the list was opened with.</summary>
    public int openSystemId;

    public override void Init(object? param)
    {
        openSystemId = param as int? ?? 0;
        base.Init(param);
    }

    /// <summary>The material dungeons share an entry.</summary>
    public static int GetMaterialId(int function) => function is 113103 or 113104 or (>= 113107 and <= 113109) ? 1002 : function;

    /// <summary>For scripts: a type that has no pane here.</summary>
    public void LuaLoadPanel(int typeId) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        mainPanelDic[EXPERIENCE_SELF_TOWER] = TowerView.Node;
        mainPanelDic[EXPERIENCE_SELF_Materials] = MaterialView.Node;
        mainPanelDic[EXPERIENCE_SELF_Gold] = GlodView.Node;
    }

    protected override IEnumerable<(int Type, int Function)> Kinds() => Named(logic.selfLeftDic, team: false);

    protected override int EntryOf(int function) => GetMaterialId(function);

    protected override void Show(int typeId)
    {
        var inEntryPane = typeId is EXPERIENCE_SELF_Story or EXPERIENCE_SELF_Gold or EXPERIENCE_SELF_Exp or EXPERIENCE_SELF_Card;
        ChangeMainPanel(inEntryPane ? EXPERIENCE_SELF_Gold : typeId);
        if (inEntryPane) GlodView.SetInfo(typeId);
        else if (typeId == EXPERIENCE_SELF_Materials) MaterialView.SetInfo(typeId, openSystemId);
        else if (typeId != EXPERIENCE_SELF_TOWER) LuaLoadPanel(typeId);
    }
}
