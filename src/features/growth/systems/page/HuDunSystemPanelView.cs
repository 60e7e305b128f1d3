using funcsystem;

namespace Lantern;

/// <summary>The shield, whose skills come and rise by themselves.</summary>
public sealed class HuDunSystemPanelView : GrowthPageView
{
    protected override GrowthPageKind Kind { get; } = new(
        408, 408, nameof(LogicLibrary.FaZhenSystemLogic), 1262, EquipUtil.cloakEquipPos, EquipUtil.IsInCloakEquipBag,
        UtilPubItemUIType.FazhenSystem, Source: 5, PillGrade: 6, Help: 171);

    public override void OnSkillItemClick(S_C_SystemSkill systemSkill) => Global.Alert("AURA_SKILLS_ALONE", true);

    protected override Dictionary<string, int> GearWindow() => WithWearer(base.GearWindow());

    protected override void LoadModel(UI3DModel stage, int look) =>
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = 1338, instanceID = look, centerSprite = mModTran });
}
