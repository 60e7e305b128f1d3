namespace Lantern;

// Which looks belong to which place, by the codes of the server.
public partial class Player3DLoadRenderComponent
{
    public const int Cloth = 0;
    public const int Weapon = 1;
    public const int Wing = 100;
    public const int Mount = 200;
    public const int SoulRing = 407;
    public const int Halo = 2400;
    public const int HousePet = 2800;
    public const int Cloak = 2900;
    public const int EquipHarden = 3000;
    public const int Treasure = 3100;
    public const int GodPower = 3200;
    public const int RaisedDragon = 3300;

    private double clothAskedAt, weaponAskedAt, mountAskedAt;

    /// <summary>Of the models that have come.</summary>
    private int wornClothId, wornWeaponId;

    /// <summary>Whom they were asked for: the same number is another model for another school or sex.</summary>
    private (int Job, int Gender) clothCut;
    private int weaponCut;

    public int dressingClothId { get; private set; }

    public int dressingWeaponId { get; private set; }

    public int dressingMountId { get; internal set; }

    /// <summary>Statues of the kings wear what their kings wear.</summary>
    public void Dress(int type, int id)
    {
        if (UtilPlayer3DHelper.IsHideInMap(type)) return;
        switch (type)
        {
            case Cloth: ChangeCloth(id); break;
            case Weapon: ChangeWeapon(id); break;
            case Wing: DressWing(id); break;
            case Mount: ChangeMount(id); break;
            case SoulRing: DressHunHuan(id); break;
            case Halo: DressHalo(id); break;
            case HousePet: DressHousepet(id); break;
            case Cloak: DressCloak(id); break;
            case EquipHarden: DressEquipHarden(id); break;
            case Treasure: DressTreasure(id); break;
            case GodPower: DressGodPower(id); break;
            case RaisedDragon: DressRaiseDragon(id); break;
        }
        if (type != Weapon && type != Mount && IsKingNPC()) DressAsKing();
    }

    private void ChangeCloth(int id)
    {
        if (Global.GetMapID().Contains(Maps.HotSpring) && id == -1) id = JsonDB.Get_sauna_miscDB(1)?._fashion_id_df ?? id;
        // A dungeon where everybody fights in the same plain clothes.
        if (Main && Global.GetMapID().Contains("lxmk") && Global.mInterClient is { Destroyed: false } session)
        {
            id = UtilPlayer3DHelper.JobBaseClothDic.GetValueOrDefault(session.mMainCharacter.mJob, id);
        }
        // No body is named: the one that he has stays, or that which is on its way.
        if (id == 0) return;
        var cut = (Job, mPlayer3d.mGender);
        if (id == dressingClothId && cut == clothCut && !IsKingNPC() && !WornPart.IsOverdue(id, wornClothId, clothAskedAt)) return;
        (dressingClothId, clothCut, clothAskedAt) = (id, cut, Clock.Now);
        DressCloth(id);
        SetCollider(id);
    }

    private void ChangeWeapon(int id)
    {
        if (id == dressingWeaponId && Job == weaponCut && !WornPart.IsOverdue(id, wornWeaponId, weaponAskedAt)) return;
        (dressingWeaponId, weaponCut, weaponAskedAt) = (id, Job, Clock.Now);
        DressWeapon(id);
    }

    private void ChangeMount(int id)
    {
        if (mPlayer3d.CheckInSwim() && id != mPlayer3d.mShipId) return;
        if (id == dressingMountId && (id < 1 || !WornPart.IsOverdue(id, curMountID, mountAskedAt))) return;
        (dressingMountId, mountAskedAt) = (id, Clock.Now);
        DressMount(id);
    }

    internal InterGhost? Record => mPlayer3d.Record;
}
