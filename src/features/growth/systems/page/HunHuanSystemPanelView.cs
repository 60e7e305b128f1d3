namespace Lantern;

/// <summary>The soul ring, shown on the character.</summary>
public sealed class HunHuanSystemPanelView : GrowthPageView
{
    protected override GrowthPageKind Kind { get; } = new(
        410, 407, nameof(LogicLibrary.FaZhenSystemLogic), 1259, EquipUtil.jadeEquipPos, EquipUtil.IsInJadeEquipBag,
        UtilPubItemUIType.FazhenSystem, Source: 4, PillGrade: 5, Help: 170, KeepsMaterials: true);

    protected override Dictionary<string, int> GearWindow() => WithWearer(base.GearWindow());

    protected override void LoadModel(UI3DModel stage, int look)
    {
        var figure = Dressed(mModTran);
        (figure.systemUId, figure.instanceID, figure.hunHuanId) = (1337, look, look);
        stage.LoadClothModel(figure);
    }
}
