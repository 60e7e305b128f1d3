using Lantern;

namespace DataLibrary;

/// <summary>A general. One without a state has not been won yet.</summary>
public class ShenJiangData(Slave.sSlaveInfo? sSlaveInfo, pet_baseDB pet_baseDB)
{
    public Slave.sSlaveInfo? sSlaveInfo = sSlaveInfo;
    public pet_baseDB pet_baseDB = pet_baseDB;

    /// <summary>His numbers, all 0 while he has not been won.</summary>
    public Slave.sSlaveExtraData State => sSlaveInfo?.slaveExtraDataList ?? new();

    public string NameWithAwakening(string colour) =>
        pet_baseDB._name + (State.nAwakeLevel > 0 ? $"[-]{colour}+{State.nAwakeLevel}" : "");
}
