namespace Lantern;

/// <summary>Money and points, under the names that players read. They are numbered like things, but counted and never carried.</summary>
public static class Money
{
    public const int Courage = 19000;
    public const int Experience = 19001;
    public const int Honour = 19007;
    public const int Jade = 19008;
    public const int BoundJade = 19009;
    public const int Potential = 19010;
    public const int Gold = 19011;
    public const int Contribution = 19012;
    public const int HuntPoints = 19013;
    public const int GuildFunds = 19014;
    public const int GuildBuilding = 19015;
    public const int Prestige = 19016;
    public const int Silver = 19017;
    public const int Merit = 19019;
    public const int GodhoodPoints = 19020;
    public const int AchievementPoints = 19021;
    public const int Insight = 19022;
    public const int Spirit = 19030;
    public const int TrailMarks = 19031;
    public const int BossPoints = 19032;
    public const int GodPowerPoints = 19033;
    public const int Blood = 19034;
    public const int HeroPoints = 19035;
    public const int PacketPoints = 19036;
    public const int FashionCoins = 19037;
    public const int DragonSoul = 19038;
    public const int DragonCrystal = 19039;
    public const int HostPoints = 19040;
    public const int BlueJade = 19041;
    public const int GearHuntPoints = 19042;
    public const int JadeHuntPoints = 19043;
    public const int DragonFavour = 19044;
    public const int RibbonPoints = 19045;
    public const int SoulJade = 19046;
}
