namespace LogicLibrary;

/// <summary>Which soul of the ring to feed first: 0 attack, 1 armour, 2 life.</summary>
public sealed class MarryRingParam
{
    public int typeID;
    public MarriageRing.S_C_Ring_Panel? S_C_Ring_Panel;
}
