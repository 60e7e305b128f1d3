namespace Lantern;

/// <summary>Shows the player in the clothes that are chosen.</summary>
public sealed class RoleFashionChange : Component
{
    public const string FashionChangeClothMode = "FashionChangeClothMode";

    public int defaultPlayAni;
    public bool showWeapon = true;
    public int cacheCloth, cacheWeapon;
    public UI3DModel? ui3DModel;

    public void ChangeClothMode(object? param)
    {
        if (!int.TryParse(param?.ToString(), out var cloth) || !ui3DModel) return;
        var me = My.Character;
        cacheCloth = cloth;
        if (showWeapon) cacheWeapon = me.mWeapon;
        ui3DModel.LoadClothModel(new PlayerSculptParam
        {
            job = me.mJob, gender = me.mGender, clothID = cloth, lWeaponID = cacheWeapon, centerSprite = Node.Get<Sprite>(),
            systemUId = FashionPreview.System, _defaultAni = defaultPlayAni,
        });
    }

    protected override void OnCreate()
    {
        ui3DModel = FashionPreview.On(Node);
        this.Listen<object?>(FashionChangeClothMode, ChangeClothMode);
    }
}
