namespace Lantern.Practice;

/// <summary>Something that can be gathered or opened. Its life is the seconds that takes.</summary>
public sealed class Plant : Thing
{
    public Plant(Spawn spawn)
    {
        (Spawn, Name) = (spawn, spawn.Name);
        (X, Y, Direction) = (spawn.X, spawn.Y, spawn.Direction);
    }

    public override ThingKind Kind => ThingKind.Plant;

    public Spawn Spawn { get; }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        (meet.mCloth, meet.mNameHeight) = (Spawn.Model, Spawn.Plate);
        meet.mHp = meet.mMaxHp = Spawn.Life;
        yield return meet;
        yield return new S_C_Plant_Add_InfoNtfy { id = Id, plantTypeId = Spawn.Kind };
    }
}
