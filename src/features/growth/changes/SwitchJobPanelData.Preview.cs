namespace Lantern;

// The figure of the chosen school.
public sealed partial class SwitchJobPanelData
{
    private const int PreviewSystem = 1181;
    private const int Hundred = 100;

    /// <summary>Clothes, wings and weapon when the setting names none for a school.</summary>
    private static readonly int[] FallbackOutfit = [61001, 37043, 51001];

    public UI3DModel? ui3DModel;

    public void RefreshShowModel() => ShowModle();

    public void ShowModle()
    {
        if (mJob == 0) return;
        var outfit = Outfit();
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            clothID = outfit[0], wingID = outfit[1], lWeaponID = outfit[2], job = mJob, gender = mSex,
            _defaultAni = 1, centerSprite = model_tf, systemUId = PreviewSystem, modelLoadAction = ModelLoadCallback,
        });
    }

    /// <summary>Each school and sex has a shake of its own.</summary>
    public void ModelLoadCallback(int id)
    {
        const string Camera = CameraShakeEffectManager.createCharacterCamera;
        var shakes = CameraShakeEffectManager.Instance;
        shakes.EndHorizontalShake(Camera);
        shakes.EndVerticalShake(Camera);
        shakes.DoShake(mJob % Hundred * 2 + mSex % Hundred + 1, Camera);
    }

    private int[] Outfit()
    {
        var entry = Global.GetGlobalConfig("CHANGEJOB_MODEL_CONFIG").Split('|').ElementAtOrDefault(mJob % Hundred);
        if (entry?.Split(';') is { Length: >= 3 } parts) return Array.ConvertAll(parts, part => part.QXToInt());
        LoggerHelper.Info("杂项表CHANGEJOB_MODEL_CONFIG转职时装格式错误！将使用代码设置的时装61001翅膀37043武器51001！");
        return FallbackOutfit;
    }
}
