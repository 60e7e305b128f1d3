using Lantern;
using Slave;

namespace LogicLibrary;

/// <summary>A general as scripts keep him.</summary>
public class PetData(sSlaveInfo? sSlaveInfo, pet_baseDB pet_baseDB) : DataLibrary.ShenJiangData(sSlaveInfo, pet_baseDB);
