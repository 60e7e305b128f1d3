namespace LogicLibrary;

/// <summary>A general's awakening as scripts keep it.</summary>
public class PetAwakeState(int slaveID, int awakeLevel, string equipState) : DataLibrary.PetAwakeState(slaveID, awakeLevel, equipState);
