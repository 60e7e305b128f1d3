namespace Lantern;

/// <summary>What the player has or reads of a pair.</summary>
public static class CellPairs
{
    extension(CellPair pair)
    {
        public bool InBag => pair.Amount > 0 && InterItemDef.GetItemNumInBag(pair.Id) >= pair.Amount;

        public string AttributeName => Global.GetDBAttriTypeName(pair.Id, false);

        public string AttributeValue => Global.GetAttributeNum(pair.Id, pair.Amount);
    }
}
