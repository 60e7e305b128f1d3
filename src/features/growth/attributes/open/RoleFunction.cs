namespace Lantern;

/// <summary>Where the role window leads, beside the <see cref="Functions"/> that many features know.</summary>
public static class RoleFunction
{
    public const int RolePage = 1074;
    public const int GuildWindow = 1076;
    public const int Realm = 1176;
    public const int Vip = 1222;
    public const int Achievements = 1312;
    public const int HeadFrames = 103505;
}
