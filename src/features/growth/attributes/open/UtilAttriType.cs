namespace Lantern;

/// <summary>The kinds of attributes, as tables and messages number them; <c>character_attribute</c> has their names.</summary>
public static class UtilAttriType
{
    public const int RedName = -1;
    public const int Life = 1;
    public const int AttackDown = 2;
    public const int AttackUp = 3;
    public const int PhysicalDefense = 4;
    public const int MagicDefense = 5;
    public const int AccuracyRate = 6;
    public const int DodgeRate = 7;
    public const int CriticalRate = 8;
    public const int CriticalDefRate = 9;
    public const int CriticalHit = 10;
    public const int CriticalDef = 11;
    public const int HitDefense = 12;
    public const int DefBreak = 13;
    public const int MoveSpeed = 14;
    public const int AttackSpeed = 15;
    public const int HardHitRate = 16;
    public const int HardHitDefRate = 17;
    public const int HardHit = 18;
    public const int HardHitDef = 19;
    public const int HitReflect = 20;
    public const int BloodSuckRate = 21;
    public const int WaterElementDmg = 22;
    public const int WaterElementDef = 23;
    public const int FireElementDmg = 24;
    public const int FireElementDef = 25;
    public const int ThunderElementDmg = 26;
    public const int ThunderElementDef = 27;
    public const int SacredHit = 28;
    public const int CorrosionRate = 29;
    public const int HurtDeep = 30;
    public const int HurtDef = 31;
    public const int BasicAttack = 32;
    public const int BasicElmentDmg = 33;
    public const int BasicElmentDef = 34;
    public const int Accuracy = 35;
    public const int Dodge = 36;
    public const int LifeRecovery = 37;

    // Shares of another attribute

    public const int LifeRate = 1000;
    public const int AttackRate = 1001;
    public const int DefanceRate = 1002;
    public const int PhyDefRate = 1003;
    public const int MagicDefRate = 1004;

    // The same, without counting towards power

    public const int LifeRateOutPower = 2000;
    public const int AttackRateOutPower = 2001;
    public const int DefanceRateOutPower = 2002;
    public const int PhyDefRateOutPower = 2003;
    public const int MagicDefRateOutPower = 2004;
}
