using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

/// <summary>Expeditions: the isles, the mine, and the garden for two.</summary>
public sealed partial class TeamExperiencePanelData : DungeonListView
{
    private const float Step = 180;

    /// <summary>Half the width of the tabs, which its own window does not have.</summary>
    private const int WithoutTabs = -64;

    public override void Requestor(FullShieldWindowMsg menu) => Node.QXSetX(menu.menu == "menu_expeditions" ? WithoutTabs : 0);

    /// <summary>For scripts.</summary>
    public void UpIconClick() => kinds.leftItemScrollView_sv.Scroll(Step);

    /// <summary>For scripts.</summary>
    public void DownIconClick() => kinds.leftItemScrollView_sv.Scroll(-Step);

    /// <summary>For scripts: a type that has no pane here.</summary>
    public void LuaPanel(int typeId) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        mainPanelDic[EXPERIENCE_TEAM_IMMORTAL] = immortalPanelData.Node;
        mainPanelDic[EXPERIENCE_TEAM_ANCIENTBLOOD] = ancientBloodPanelData.Node;
        mainPanelDic[EXPERIENCE_TEAM_COUPLE] = marryPanelData.Node;
    }

    protected override IEnumerable<(int Type, int Function)> Kinds()
    {
        var listed = logic.Listed(team: true, text => LoggerHelper.Error(text));
        return logic.teamLeftTypeIds.Zip(logic.teamLeftSystemIds).Where(kind => listed.Contains(kind.First.ToString()));
    }

    protected override void Show(int typeId)
    {
        ChangeMainPanel(typeId);
        switch (typeId)
        {
            case EXPERIENCE_TEAM_IMMORTAL: immortalPanelData.Init(); break;
            case EXPERIENCE_TEAM_ANCIENTBLOOD: ancientBloodPanelData.InitData(); break;
            case EXPERIENCE_TEAM_COUPLE: marryPanelData.Init(); break;
            default: LuaPanel(typeId); break;
        }
        // Whoever looks for companions now, looks for this.
        UIMsgReceive.instance!.mAutoGroupTypeID = typeId;
    }
}
