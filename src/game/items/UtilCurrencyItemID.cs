/*
 * Gives currency numbers a second set of names as compile-time constants, nearly all taken
 * straight from Money, so a number changed there carries over here with the next build. The two
 * vocabularies differ, so check the right-hand side before choosing a name.
 */
namespace Lantern;

/// <summary>The names that scripts use for <see cref="Money"/>.</summary>
public static class UtilCurrencyItemID
{
    /// <summary>
    /// The one literal here: 1132 lies within IsDissipative's range of 1 to 18999 and outside
    /// IsResourcesItem, so those tests take it for something used up, not for money.
    /// </summary>
    public const int Shoes = 1132;
    public const int Courage = Money.Courage;
    public const int Exp = Money.Experience;
    public const int Honor = Money.Honour;
    /// <summary>
    /// Diamond maps to Jade, while BlueDiamond maps to BlueJade and CashPoint to SoulJade, so they
    /// are not interchangeable.
    /// </summary>
    public const int Diamond = Money.Jade;
    public const int DiamondBind = Money.BoundJade;
    public const int SkillPotential = Money.Potential;
    public const int Gold = Money.Gold;
    public const int UnionContribution = Money.Contribution;
    public const int HuntingIntegrate = Money.HuntPoints;
    public const int UnionMoney = Money.GuildFunds;
    public const int UnionConstruction = Money.GuildBuilding;
    public const int Perstige = Money.Prestige;
    public const int Yinzi = Money.Silver;
    public const int MeritoriousService = Money.Merit;
    public const int AchievePoint = Money.AchievementPoints;
    public const int GnosisValue = Money.Insight;
    public const int SpiritValue = Money.Spirit;
    public const int BossTreasureScore = Money.BossPoints;
    public const int GodPowerScore = Money.GodPowerPoints;
    public const int BloodValue = Money.Blood;
    public const int HeroValue = Money.HeroPoints;
    public const int RedPacketIntegral = Money.PacketPoints;
    public const int FashionClothCoin = Money.FashionCoins;
    public const int DragonSuol = Money.DragonSoul;
    public const int DragonCrystal = Money.DragonCrystal;
    public const int Anchor_Score = Money.HostPoints;
    public const int BlueDiamond = Money.BlueJade;
    public const int EquipTreasureHuntScore = Money.GearHuntPoints;
    public const int DiamondTreasureHuntScore = Money.JadeHuntPoints;
    public const int DragonGod = Money.DragonFavour;
    public const int FashionTreasureScore = Money.RibbonPoints;
    public const int CashPoint = Money.SoulJade;
}
