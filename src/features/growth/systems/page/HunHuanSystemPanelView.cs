namespace Lantern;

/// <summary>The soul ring, shown on the character.</summary>
public sealed class HunHuanSystemPanelView : GrowthPageView
{
    protected override GrowthPageKind Kind { get; } = new(
        410, 407, nameof(LogicLibrary.FaZhenSystemLogic), 1259, EquipUtil.jadeEquipPos, EquipUtil.IsInJadeEquipBag,
        UtilPubItemUIType.FazhenSystem, Source: 4, PillGrade: 5, Help: 170, KeepsMaterials: true);

    protected override Dictionary<string, int> GearWindow() => WithWearer(base.GearWindow());

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<uint>(InterProtocol.cNotifyPlayerChange, DressAnew);
    }

    protected override void LoadModel(UI3DModel stage, int look)
    {
        var me = My.Character;
        stage.LoadClothModel(new PlayerSculptParam
        {
            systemUId = 1337, instanceID = look, hunHuanId = look, centerSprite = mModTran,
            job = me.mJob, gender = me.mGender, clothID = me.mCloth, lWeaponID = me.mWeapon,
        });
    }

    private void DressAnew(uint who)
    {
        if (who == My.Character.mID) ShowModel(curModelId + curIndex);
    }
}
