namespace Lantern;

/// <summary>Currencies and points, numbered like items.</summary>
public static class UtilCurrencyItemID
{
    public const int Shoes = 1132;
    public const int Courage = 19000;
    public const int Exp = 19001;
    public const int Honor = 19007;
    public const int Diamond = 19008;
    public const int DiamondBind = 19009;
    public const int SkillPotential = 19010;
    public const int Gold = 19011;
    public const int UnionContribution = 19012;
    public const int HuntingIntegrate = 19013;
    public const int UnionMoney = 19014;
    public const int UnionConstruction = 19015;
    public const int Perstige = 19016;
    public const int Yinzi = 19017;
    public const int MeritoriousService = 19019;
    public const int AchievePoint = 19021;
    public const int GnosisValue = 19022;
    public const int SpiritValue = 19030;
    public const int BossTreasureScore = 19032;
    public const int GodPowerScore = 19033;
    public const int BloodValue = 19034;
    public const int HeroValue = 19035;
    public const int RedPacketIntegral = 19036;
    public const int FashionClothCoin = 19037;
    public const int DragonSuol = 19038;
    public const int DragonCrystal = 19039;
    public const int Anchor_Score = 19040;
    public const int BlueDiamond = 19041;
    public const int EquipTreasureHuntScore = 19042;
    public const int DiamondTreasureHuntScore = 19043;
    public const int DragonGod = 19044;
    public const int FashionTreasureScore = 19045;
    public const int CashPoint = 19046;
}
