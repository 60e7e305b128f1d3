namespace Lantern.Practice;

/// <summary>Something that fell to the ground. For a while only its owner may take it.</summary>
public sealed class LyingItem : Thing
{
    private readonly Player slayer;

    public LyingItem(Pile pile, itemdefDB row, Thing from, Player owner)
    {
        (Pile, From, slayer, Name) = (pile, from.Id, owner, row._name);
        (X, Y) = (from.X, from.Y);
    }

    public override ThingKind Kind => ThingKind.Drop;

    public Pile Pile { get; }

    public uint From { get; }

    /// <summary>It is still his when he has lost his line and come back.</summary>
    public Player Owner => slayer.World.Players.Find(player => player.Role == slayer.Role) ?? slayer;

    public override IEnumerable<BinaryMessage> Introduce()
    {
        var meet = Meet();
        meet.mCloth = Pile.Item;
        yield return meet;
        yield return new cNotifyMapItemOwner
        {
            id = (int)Id, mMapItemOwner = (int)Owner.Id, mMapItemType = Pile.Item, mFromSrcid = (int)From, mNumber = Pile.Count,
        };
    }
}
