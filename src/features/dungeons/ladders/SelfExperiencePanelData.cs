using LogicLibrary;
using static LogicLibrary.ExperiencePanelLogic;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>Ladders of floors: trial, tower, palace and dream, and the dungeons of advancement.</summary>
public sealed partial class SelfExperiencePanelData : DungeonListView
{
    /// <summary>Here 104 is advancement; the solo list has the story dungeon under it.</summary>
    private const int Advancement = 104;

    private const string Expeditions = "1184";

    private static readonly OrderedDictionary<int, int> functions = new()
    {
        [EXPERIENCE_SELF_TRAIL] = 1169, [EXPERIENCE_SELF_TOWER] = 1170, [EXPERIENCE_SELF_PALACE] = 1171, [EXPERIENCE_SELF_DREAM] = 1004,
        [Advancement] = 1001,
    };

    /// <summary>For scripts: a type that has no pane here.</summary>
    public void LuaLoadPanel(int typeId) { }

    protected override void OnCreate()
    {
        base.OnCreate();
        mainPanelDic[EXPERIENCE_SELF_TRAIL] = trialPanelData.Node;
        mainPanelDic[EXPERIENCE_SELF_TOWER] = towerPanelData.Node;
        mainPanelDic[EXPERIENCE_SELF_PALACE] = palacePanelData.Node;
        mainPanelDic[EXPERIENCE_SELF_DREAM] = dreamPanelData.Node;
        mainPanelDic[Advancement] = jinJiePanelData.Node;
        PointAtExpeditions();
    }

    /// <summary>The guide to the team dungeons goes on at their tab.</summary>
    private static void PointAtExpeditions()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(Step.GuideExperienceTeam)) return;
        if (QxMenuControllerView.Instance.OrNull()?.menuBg.OrNull()?.BtnList.Find(tab => tab.Item?.UID == Expeditions) is { } tab)
        {
            guide.AddGuideAllBtnDic((int)Step.GuideExperienceTeamInRight, tab.Node, tab.ShowSub, false);
            guide.DoNextGuideStep();
        }
        else guide.BreakOff();
    }

    /// <summary>The setting names them by function; what opens first stands first.</summary>
    protected override IEnumerable<(int Type, int Function)> Kinds()
    {
        var listed = logic.Listed(team: false, text => LoggerHelper.Error(text));
        return functions.Where(kind => listed.Contains(kind.Value.ToString())).Select(kind => (kind.Key, kind.Value))
            .OrderBy(kind => SystemOpenUtil.GetUIDOPenLevel(kind.Value));
    }

    protected override void Show(int typeId)
    {
        ChangeMainPanel(typeId);
        switch (typeId)
        {
            case EXPERIENCE_SELF_TRAIL: trialPanelData.Init(); break;
            case EXPERIENCE_SELF_TOWER: towerPanelData.Init(); break;
            case EXPERIENCE_SELF_PALACE: palacePanelData.Init(); break;
            case EXPERIENCE_SELF_DREAM: dreamPanelData.Init(); break;
            case not Advancement: LuaLoadPanel(typeId); break;
        }
    }
}
