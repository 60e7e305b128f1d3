using System.Numerics;
using funcsystem;

namespace Lantern;

/// <summary>The magic array, tilted towards whoever looks at it.</summary>
public sealed class FaZhenSystemPanelView : GrowthPageView
{
    protected override GrowthPageKind Kind { get; } = new(
        300, 300, nameof(LogicLibrary.FaZhenSystemLogic), 1247, EquipUtil.fazhenEquipPos, EquipUtil.IsInFazhenEquipBag,
        UtilPubItemUIType.FazhenSystem, Source: 2, PillGrade: 3, Help: 172,
        KeepsMaterials: true, KeepsPills: true);

    protected override void LoadModel(UI3DModel stage, int look) => stage.LoadOtherModel(new PlayerSculptParam
    {
        systemUId = 1039, instanceID = look, scale = 0.8f, _modelRotate = new Vector3(90, 0, 0), centerSprite = mModTran,
    });
}
