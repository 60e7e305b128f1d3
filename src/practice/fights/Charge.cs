namespace Lantern.Practice;

/// <summary>Somebody who is guarded, or something: it strikes nobody, and nothing blesses or afflicts it.</summary>
public abstract class Charge : Fighter
{
    private const int Plate = 130;

    private readonly mondefDB row;

    /// <param name="type">Its row among the monsters.</param>
    protected Charge(int type, int nation, int level, long life)
    {
        row = JsonDB.Get_mondefDB(type)!;
        (Type, Nation, Level, Life, Name) = (type, nation, level, life, row._name);
        Traits = new Traits { [Trait.MostLife] = life };
    }

    public override ThingKind Kind => ThingKind.Monster;

    public int Type { get; }

    public int Nation { get; }

    public override Traits Traits { get; }

    public override float Speed => 0;

    /// <summary>False for what only stands there: clients aim at nothing that cannot be hurt.</summary>
    protected virtual bool CanBeHurt => true;

    public override void Renew()
    {
    }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        (meet.mCloth, meet.mWeapon, meet.mNameHeight, meet.mNation) = (Parse.Number(row._res_id), -1, Plate, Nation);
        (meet.mHp, meet.mMaxHp, meet.mIsBeHurt) = (Life, MostLife, CanBeHurt ? 1 : 0);
        yield return meet;
        yield return new cNotifyMonsterAddInfo { id = Id, mLevel = Level, mMonsterTypeID = Type };
    }
}
