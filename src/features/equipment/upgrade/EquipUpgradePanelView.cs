using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>The tab "Gear" of the forge: level-up, strengthening, gems, fusing and signatures.</summary>
public sealed partial class EquipUpgradePanelView : InnerTabsView
{
    protected override int DefaultTag => EquipFunction.LevelUp;

    public override void Init(object? param)
    {
        base.Init(param);
        InitGuide();
    }

    protected override string? PanelOf(int function) => function switch
    {
        EquipFunction.LevelUp => "equipleveluppanel",
        EquipFunction.Harden => "equiphardenpanel",
        EquipFunction.Gem => "equipgempanel",
        EquipFunction.Compose => "equipcomposepanel",
        EquipFunction.Signature => "equipsignaturepanel",
        _ => null,
    };

    private void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(GuideIdentify.EquipComposeRoleMsgBtn)) return;
        if (Tag(EquipFunction.Compose) is not { ActiveSelf: true } compose)
        {
            guide.BreakOff();
            return;
        }
        guide.AddGuideAllBtnDic((int)GuideIdentify.EquipComposeTagBtn, compose, () => ClickTag(compose), false);
        guide.PointAtWindowClose(GuideIdentify.EquipCompareCloseBtn);
        guide.DoNextGuideStep();
    }
}
