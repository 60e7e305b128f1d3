namespace DataLibrary;

/// <summary>What scripts say of a general's awakening.</summary>
public class PetAwakeState(int slaveID, int awakeLevel, string equipState)
{
    public int slaveID = slaveID;
    public int awakeLevel = awakeLevel;

    /// <summary>A part for each piece, between bars.</summary>
    public string equipState = equipState;
}
