namespace Lantern;

/// <summary>The shield, whose skills nobody can read yet.</summary>
public sealed class HuDunSystemPanelView : GrowthPageView
{
    protected override GrowthPageKind Kind { get; } = new(
        408, 408, nameof(LogicLibrary.FaZhenSystemLogic), 1262, EquipUtil.cloakEquipPos, EquipUtil.IsInCloakEquipBag,
        UtilPubItemUIType.FazhenSystem, Source: 5, PillGrade: 6, Help: 171);

    protected override Dictionary<string, int> GearWindow() => WithWearer(base.GearWindow());

    protected override void LoadModel(UI3DModel stage, int look) =>
        stage.LoadOtherModel(new PlayerSculptParam { systemUId = 1338, instanceID = look, centerSprite = mModTran });
}
