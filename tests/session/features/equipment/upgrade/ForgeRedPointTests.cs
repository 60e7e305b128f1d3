using DataLibrary;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A point is lit exactly while the bag holds what would improve the piece.</summary>
public sealed class ForgeRedPointTests : AtTheForge
{
    private const int Whetstone = 3005, FinestStone = 3003, CraneWeapon = 3101, CraneHelm = 3102, TigerWeapon = 3111;

    [Fact]
    public void A_level_needs_all_of_its_cost_and_a_piece_that_is_behind()
    {
        Wear(20310);
        var cost = JsonDB.Get_EquipUpLevelDB(WornWeapon)!._upLevelConsume.ToDictionary(part => part._key, part => part._value);
        Give(Gold, cost[Gold]);
        Give(Whetstone, cost[Whetstone] - 1);
        Assert.False(IsLit(EquipFunction.LevelUp));
        Give(Whetstone, 1);
        Assert.True(IsLit(EquipFunction.LevelUp));

        Give(Gold, 100_000);
        Give(Whetstone, 50);
        Wear(20311);
        Assert.False(IsLit(EquipFunction.LevelUp));
    }

    [Theory]
    [InlineData(14, true)]
    [InlineData(15, false)]
    public void No_stones_help_a_piece_that_has_all_its_stars(int level, bool lit)
    {
        Fittings.At(Player, Weapon).Level = level;
        World.Server.World.Get<Fittings>().Greet(Player);
        Give(FinestStone, 20);
        Assert.Equal(lit, EquipUpgradeViewData.Instance.IsLit(Weapon, EquipFunction.Harden));
    }

    [Fact]
    public void Fusing_needs_three_others_of_the_same_quality_and_level()
    {
        Wear(20211);
        Wear(200411);
        Give(200211, 2);
        Give(200210, 1);
        Give(200111, 1);
        Assert.False(IsLit(EquipFunction.Compose));
        Give(200211, 1);
        Assert.True(IsLit(EquipFunction.Compose));
    }

    [Fact]
    public void A_card_must_fit_the_place_and_beat_the_one_that_is_signed()
    {
        Give(CraneHelm, 1);
        Assert.False(IsLit(EquipFunction.Signature));
        Give(CraneWeapon, 1);
        Assert.True(IsLit(EquipFunction.Signature));

        Fittings.At(Player, Weapon).Soul = CraneWeapon;
        World.Server.World.Get<Fittings>().Greet(Player);
        Give(CraneWeapon, 1);
        Assert.False(IsLit(EquipFunction.Signature));
        Give(TigerWeapon, 1);
        Assert.True(IsLit(EquipFunction.Signature));
    }

    /// <summary>On the weapon; its tab must say the same.</summary>
    private static bool IsLit(int function)
    {
        var lit = EquipUpgradeViewData.Instance.IsLit(Weapon, function);
        Assert.Equal(lit, RedPointTipsData.HasRedPoint(function));
        return lit;
    }
}
