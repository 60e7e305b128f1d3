using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>What steps can point at on the main screen, and how it comes into sight.</summary>
public sealed partial class GuidePanelData
{
    private const int ShowSkills = 2;
    private const int ShowFunctions = 1;
    private const int ShowIcons = 3;

    private static readonly HashSet<int> BesideMap =
    [
        999, 1008, 1009, 1031, 1033, 1059, 1060, 1072, 1131, 1160, 1203, 100301, 100401, 108601, 117901, 122701, 10480101, 10480201,
    ];

    private static readonly HashSet<int> InCorner =
    [
        1029, 1034, 1035, 1037, 1046, 1048, 1054, 1058, 1061, 1063, 1064, 1065, 1066, 1087, 1137, 1138, 1167, 1188, 1232, 1234, 1235, 1240,
        1312, 1314, 1315, 1316, 1317, 1318, 1319, 2218, 103600, 105501, 107501, 108701, 116800, 221701,
    ];

    private static readonly HashSet<int> InQuests = [1109, 110901, GuideManagerLogic.flyShoesGuide];

    /// <summary>Functions that lie behind the arrow in the corner.</summary>
    private static readonly HashSet<int> BehindArrow =
    [
        1029, 1034, 1035, 1037, 1041, 1046, 1048, 1054, 1058, 1061, 1087, 1137, 1138, 1167, 1232, 1234, 1235, 1240, 1312, 1314, 1315, 1316,
        1317, 1318, 1319, 2218, 116800, 221701,
    ];

    private static IconsManagerData? Icons =>
        LittleMapData.Instance.OrNull()?.Node.GetBelow<IconsManagerData>() is { Destroyed: false } icons ? icons : null;

    /// <summary>For scripts: the place of a function that is not known here.</summary>
    public Node? GetTargetTransHook(int systemId) => null;

    /// <summary>For scripts: 1 the functions, 2 the skills, 3 the icons beside the map.</summary>
    public int GetSwitchTypeHook(int id) => 0;

    public Node? GetTargetTrans(int systemId)
    {
        if (GuideManagerLogic.CheckIsUnlockSkill(systemId) is >= 0 and < 4 and var place)
        {
            return Global.uiMsgReceive.OrNull()?.Rotary.OrNull()?.ButtonTrans.ElementAtOrDefault(place).OrNull()?.Node;
        }
        if (systemId == (int)Step.GuideUnlockSkill)
        {
            return DownControllerView.Instance.OrNull()?.buttonDic.GetValueOrDefault(systemId / 100).OrNull()?.Node;
        }
        if (BehindArrow.Contains(systemId)) return DownControllerView.Instance.OrNull()?.buttonSwitch_go;
        return IconOf(systemId) is { } icon ? icon.Node : GetTargetTransHook(systemId);
    }

    private static IconButtonData? IconOf(int systemId) => Icons is not { } icons ? null : systemId switch
    {
        999 => icons.btnHuoDong,
        1008 or 1203 => icons.btnJingJi,
        1031 => icons.btnFuLi,
        1033 or 122701 => icons.btnShangCheng,
        1059 => icons.btnRank,
        1060 => icons.btnAchieveTarget,
        1072 => icons.btnMeiri,
        1131 => icons.btnFuBen,
        1160 => icons.btnAuctionBuy,
        1236 => icons.btnBoss,
        1331 => icons.btnWonderfulActivity,
        1333 => icons.btnComeBack,
        _ => null,
    };

    /// <summary>The part of the main screen that holds the target comes into sight.</summary>
    private void Switch(int id)
    {
        if (InQuests.Contains(id)) MiniTaskControllerData.Instance.OrNull()?.ShowQuests();
        switch (BesideMap.Contains(id) ? ShowIcons : InCorner.Contains(id) ? ShowSkills : GetSwitchTypeHook(id))
        {
            case ShowIcons:
                MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", true, true);
                break;
            case ShowSkills:
                DownControllerView.Instance.OrNull()?.ShowButtons(false);
                break;
            case ShowFunctions:
                DownControllerView.Instance.OrNull()?.ShowButtons(true);
                break;
        }
    }

    private void SetBtnDic()
    {
        var guide = Guide;
        guide.allBtnDic.Clear();
        foreach (var row in JsonDB.guide_step_configDBDict.Values)
        {
            if (row._guide_type == (int)GuideManagerLogic.GuideType.Unlock && GetTargetTrans(row._guide_move_target_id) is { } target)
            {
                guide.AddGuideAllBtnDic(row._id, target, null, false);
            }
        }
        if (Icons is { } icons)
        {
            PointAt(icons.btnAchieveTarget, Step.GuideTarget);
            PointAt(icons.btnFuBen, Step.GuideExperienceSelf, Step.GuideExperienceTeam);
            PointAt(icons.btnMeiri, Step.GuideCopyMaterial, Step.GuideArena);
            PointAt(icons.btnShangCheng, Step.ShopPanelIcon);
        }
        if (LeftTopControllerView.Instance is not { Destroyed: false } corner) return;
        foreach (var step in new[] { Step.EquipUpHeadIcon, Step.EquipComposeHeadIcon, Step.TitleHeadIcon })
        {
            guide.AddGuideAllBtnDic((int)step, corner.headIcon_spr.Node, corner.Attribute_Click, false);
        }
    }

    private static void PointAt(IconButtonData icon, params Step[] steps)
    {
        foreach (var step in steps) Guide.AddGuideAllBtnDic((int)step, icon.Node, icon.OnButtonClicked, false);
    }
}
