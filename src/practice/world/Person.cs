namespace Lantern.Practice;

/// <summary>Somebody who lives here, talks and trades.</summary>
public sealed class Person : Thing
{
    public Person(Spawn spawn, npcdefDB row)
    {
        (Spawn, Row, Name) = (spawn, row, spawn.Name);
        (X, Y, Direction) = (spawn.X, spawn.Y, spawn.Direction);
    }

    public override ThingKind Kind => ThingKind.Person;

    public Spawn Spawn { get; }

    public npcdefDB Row { get; }

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        (meet.mCloth, meet.mNameHeight) = (Spawn.Model, Spawn.Plate);
        yield return meet;
        yield return new cNtyNpcAddInfo { id = Id, mNpcDefId = Spawn.Kind };
    }
}
