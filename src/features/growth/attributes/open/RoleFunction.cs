namespace Lantern;

/// <summary>The functions that the role window leads to.</summary>
public static class RoleFunction
{
    public const int Role = 1034;
    public const int Fashion = 1035;
    public const int Equipment = 1048;
    public const int Titles = 1061;
    public const int RolePage = 1074;
    public const int Guild = 1076;
    public const int Recharge = 1108;
    public const int Awakening = 1137;
    public const int Mate = 1167;
    public const int Realm = 1176;
    public const int Vip = 1222;
    public const int Advice = 1295;
    public const int Achievements = 1312;
    public const int HeadFrames = 103505;
}
