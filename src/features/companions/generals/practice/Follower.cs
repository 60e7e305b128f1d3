namespace Lantern.Practice;

/// <summary>A general who is out with his master. He fights with a share of that one's strength, and nobody strikes him.</summary>
public sealed class Follower : Fighter
{
    /// <summary>A little faster than his master, or he would never catch up.</summary>
    private const float Haste = 1.2f;

    /// <summary>The height of a name plate counts from here.</summary>
    private const int PlateBase = 50;

    private readonly pet_baseDB row;

    public Follower(Player master, pet_baseDB row)
    {
        (Master, this.row, Name, Level) = (master, row, row._name, master.Level);
        Life = MostLife;
    }

    public override ThingKind Kind => ThingKind.General;

    public override Player Master { get; }

    public int General => row._id;

    public override Traits Traits => Master.Traits;

    public override float Speed => Master.Speed * Haste;

    /// <summary>Percent of his master's blows.</summary>
    public int Strength { get; set; }

    public Fighter? Foe { get; set; }

    /// <summary>When he may do his next thing, and cast again, in the world's milliseconds.</summary>
    public long BusyUntil { get; set; }

    public long CastsAt { get; set; }

    /// <summary>He only walks along.</summary>
    public bool IsCalm { get; set; }

    public override bool IsFoeOf(Player player) => false;

    public override void Renew()
    {
    }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        var plate = (JsonDB.Get_model_colliderDB(row._modelID)?._height ?? 0) - PlateBase;
        (meet.mCloth, meet.mWeapon, meet.mNameHeight, meet.mNation) = (row._modelID, -1, plate, Master.Role.Nation);
        (meet.mHp, meet.mMaxHp) = (Life, MostLife);
        yield return meet;
        // Clients colour the name by the next quality.
        yield return new cNotifySlaveAddInfo { id = Id, mAI = "", mOwnerID = (int)Master.Id, mPetQuality = row._quality - 1 };
    }
}
