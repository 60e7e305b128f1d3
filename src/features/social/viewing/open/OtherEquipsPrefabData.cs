namespace Lantern;

/// <summary>Another player between the things that he wears.</summary>
public sealed partial class OtherEquipsPrefabData : Component
{
    private const int Display = 3003, Talisman = -28, Column = 6, Apart = 76;

    /// <summary>Places on the body, in the order of the cells.</summary>
    public int[] EquipPos = [-4, -8, -6, -12, -10, -14, -18, -16, -22, -20, Talisman, -34];

    public UI3DModel ui3DModel = null!;
    public InterGhost? mIg;
    public readonly Dictionary<int, OtherEquipsItemData> cacheEquips = [];

    public void Init(InterGhost? ig)
    {
        if (ig is null) return;
        mIg = ig;
        CreateEquip();
        ShowModel();
    }

    protected override void OnCreate()
    {
        foreach (var (i, place) in equip_go.Children.Index()) place.QXSetY(place.LocalPosition.Y - i % Column * Apart);
        ui3DModel = UI3DModelMgr.Pool(modelParent_tf)!;
        ui3DModel.SetRotateStatus(true);
    }

    private void CreateEquip()
    {
        foreach (var (position, place) in EquipPos.Zip(equip_go.Children.ToArray()))
        {
            var cell = cacheEquips[position] = Global.AddWidget<OtherEquipsItemData>(place, equipItem_pre)!;
            cell.Node.SetActive(true);
            cell.InitPos(position);
        }
        foreach (var (position, item) in mIg!.mInfoItems) cacheEquips.GetValueOrDefault(position).OrNull()?.SetEquipInfo(item, mIg.mID);
        cacheEquips[Talisman].SetEquipInfo(new InterItem { mTypeID = mIg.GetTalismanItemID() }, mIg.mID);
    }

    private void ShowModel() => ui3DModel.LoadClothModel(new PlayerSculptParam
    {
        job = mIg!.mGhostJob, gender = mIg.mGhostGender, clothID = mIg.mCloth, lWeaponID = mIg.mWeapon, wingID = mIg.mWing,
        systemUId = Display, centerSprite = modelParent_tf.Get<Sprite>(),
    });
}
