using GodPowerEquip;
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>What the server does with gear of god power, asked without a panel.</summary>
public sealed class GodPowerGearTests
{
    private const int Helm = 181101, BetterHelm = 181201, SunHelm = 182201, BestHelm = 181301, HelmPlace = 18001, Ember = 6209, Core = 6208;

    private readonly Visitor lin = new Visitor(Practising.Server()).Enter("Lin");

    public GodPowerGearTests() => lin.Player.World.Get<Growth>().Raise(lin.Player, 45);

    private Player Player => lin.Player;

    [Fact]
    public void What_is_worn_makes_value_level_title_and_strength()
    {
        var life = Player.Traits[Trait.Life];
        foreach (var part in Enumerable.Range(0, 8)) Wear(Helm + part);

        Assert.Equal((80, 1), (GodPower.ValueOf(Player), GodPower.LevelOf(Player)));
        // Eight pieces, their suit, and the first level.
        Assert.Equal(8 * 12 + 15 + 20, Player.Traits[Trait.Life] - life);
        var told = lin.Records<S_C_EnterGameSendData>(1010, 1).Last();
        Assert.Equal((80, 1, 24), (told.nGodPowerValue, told.nGodPowerLevel, told.nEnergy));
        Assert.Equal(1, lin.Last<cNotifyPlayerAddInfo>().godPowerLevel);
        // The second system opened with his level.
        Assert.Equal([1, 2], lin.Records<S_C_RefreshSubSystem>(1010, 5)[^1].nOpenSystem);

        lin.Say(new cReqUndressItem { position = HelmPlace });
        lin.Wait();
        Assert.Equal(70, GodPower.ValueOf(Player));
        Assert.Equal(1, Player.Count(Helm));
    }

    [Fact]
    public void A_place_keeps_its_strength_and_a_low_phase_holds_it_back()
    {
        Wear(Helm);
        // Ten cores and an ember were given when it opened.
        Player.Reward(new Pile(Money.Silver, 10_000));
        for (var tries = 0; tries < 5; tries++) Strengthen();
        Assert.Equal([3], lin.Records<S_C_RefreshStrengthenData>(1010, 3).Select(told => told.Strengthenlist[0].nLevel).TakeLast(1));
        Assert.Equal(7, Player.Count(Core));

        Wear(BetterHelm);
        Strengthen();
        Assert.Equal((4, 5), (lin.Records<S_C_RefreshStrengthenData>(1010, 3)[^1].Strengthenlist[0].nLevel, Player.Count(Core)));

        var other = Player.World.Players.First(player => player.Client is null);
        other.Keep<GodPower.GodPowerPlaces>().Levels = new() { [HelmPlace + 1] = 7 };
        Player.World.Get<GodPower>().Viewed(other, Player);
        lin.Wait();
        Assert.Equal(7, Assert.Single(lin.Records<ResGodPowerData>(1010, 10)[^1].Strengthenlist).nLevel);
        Player.World.Get<GodPower>().Viewed(Player, Player);
        lin.Wait();
        Assert.NotEmpty(lin.Records<ResGodPowerData>(1010, 10)[^1].GodPowerEquipList);
    }

    [Fact]
    public void The_second_phase_is_certain_and_the_third_a_matter_of_luck()
    {
        for (var part = 0; part < 10; part++) Wear(BetterHelm + part);
        Wear(Helm);
        Player.Reward(new Pile(Ember, 50), new Pile(Money.Silver, 100_000));
        Assert.Equal(1, Upgrade(HelmPlace));
        Assert.Equal((BetterHelm, 50), (Player.Role.Items[HelmPlace].Type, Player.Count(Ember)));
        Assert.True(Player.Role.Items[HelmPlace].Bound); // or it would sell for far more than this took

        // One piece succeeds in six of ten tries.
        var outcomes = new HashSet<int?>();
        for (var tries = 0; tries < 20 && outcomes.Count < 2; tries++)
        {
            Player.Role.Items[HelmPlace].Type = BetterHelm;
            Player.Reward(new Pile(SunHelm, 1));
            var (embers, silver) = (Player.Count(Ember), Player.Count(Money.Silver));
            var outcome = Upgrade(HelmPlace, PositionOf(SunHelm), PositionOf(SunHelm)); // named twice it counts once
            outcomes.Add(outcome);
            Assert.Equal(outcome == 1 ? BestHelm : BetterHelm, Player.Role.Items[HelmPlace].Type);
            Assert.Equal((embers - 2, silver - 2000, 0), (Player.Count(Ember), Player.Count(Money.Silver), Player.Count(SunHelm)));
        }
        Assert.Equal([0, 1], outcomes.Order());
    }

    [Fact]
    public void What_does_not_fit_takes_nothing()
    {
        for (var part = 0; part < 10; part++) Wear(BetterHelm + part);
        Player.Reward(new Pile(Ember, 9), new Pile(Money.Silver, 100_000));
        Player.Reward(new Pile(BetterHelm, 1), new Pile(BetterHelm + 1, 1), new Pile(Helm, 1));
        var before = Owned();
        var spare = PositionOf(BetterHelm);
        Assert.Null(Upgrade(HelmPlace));
        Assert.Null(Upgrade(HelmPlace, PositionOf(BetterHelm + 1)));
        Assert.Null(Upgrade(HelmPlace, PositionOf(Helm)));
        Assert.Null(Upgrade(HelmPlace, HelmPlace + 1));
        Assert.Null(Upgrade(spare, spare));
        Assert.Null(Upgrade(-4, spare));
        lin.Say(new cReqDestoryItem { position = HelmPlace, type_id = BetterHelm });
        lin.Say("GodPowerEquip", 103, new C_S_DressEquip { nSystemId = 1, nEquipId = BestHelm, nPos = spare });
        (Player.Level, Player.Role.Money[Money.Jade]) = (44, 1000);
        lin.Say("GodPowerEquip", 107, new C_S_BuyShopGoods { nGoodsId = 224, nBuyNum = 1 }); // of the shop that opens at 45
        lin.Wait();
        Assert.Equal(before, Owned());
    }

    [Fact]
    public void Energy_comes_back_by_the_hour_up_to_a_day_and_more_can_be_bought()
    {
        var (energy, days) = (Player.World.Get<GodPowerEnergy>(), Player.World.Get<Days>());
        Assert.Equal(24, energy.Of(Player));
        days.Skip(TimeSpan.FromMinutes(30)); // nothing comes while he has all
        Assert.True(energy.Spend(Player, 20));
        Assert.False(energy.Spend(Player, 5));
        Assert.InRange(energy.NextIn(Player), 3590, 3600);
        days.Skip(TimeSpan.FromHours(2));
        Assert.Equal(6, energy.Of(Player));
        lin.Wait();
        Assert.Equal(6, lin.Records<S_C_RefreshEnergyData>(1010, 6)[^1].nEnergy);
        days.Skip(TimeSpan.FromHours(30));
        Assert.Equal((24, 0), (energy.Of(Player), energy.NextIn(Player)));

        Player.Reward(new Pile(Money.BoundJade, 30));
        var jade = Player.Count(Money.BoundJade);
        Assert.True(energy.Buy(Player) && energy.Buy(Player));
        Assert.Equal((36, jade - 30), (energy.Of(Player), Player.Count(Money.BoundJade)));
        // Nothing is added to what was bought, and nothing lost.
        days.Skip(TimeSpan.FromHours(5));
        Assert.Equal(36, energy.Of(Player));

        Player.Reward(new Pile(Money.BoundJade, 1000));
        for (var bought = 2; bought < 5; bought++) Assert.True(energy.Buy(Player));
        Assert.False(energy.Buy(Player));
        jade = Player.Count(Money.BoundJade);
        days.Skip(TimeSpan.FromDays(1));
        Assert.True(energy.Buy(Player));
        Assert.Equal(jade - 10, Player.Count(Money.BoundJade));
    }

    [Fact]
    public void Limited_goods_are_back_the_next_day_the_next_week_or_never()
    {
        const int Daily = 102, Weekly = 103, Once = 112, Points = 19033;
        var days = Player.World.Get<Days>();
        Player.Reward(new Pile(Points, 5000));
        Assert.Equal([0, 0, 0], BuyAll());
        days.Skip(TimeSpan.FromDays(1));
        Assert.Equal([3, 0, 0], Left());
        days.Skip(TimeSpan.FromDays(7));
        Assert.Equal([3, 5, 0], Left());

        int[] BuyAll()
        {
            foreach (var (goods, most) in new[] { (Daily, 3), (Weekly, 5), (Once, 1) })
            {
                lin.Say("GodPowerEquip", 107, new C_S_BuyShopGoods { nGoodsId = goods, nBuyNum = most });
                lin.Say("GodPowerEquip", 107, new C_S_BuyShopGoods { nGoodsId = goods, nBuyNum = 1 });
            }
            return Left();
        }

        int[] Left()
        {
            lin.Say("GodPowerEquip", 106, new C_S_GodPowerShopPanel { nShopId = 1 });
            lin.Wait();
            var page = lin.Records<S_C_GodPowerShopPanel>(1010, 9)[^1].shopList;
            return [.. new[] { Daily, Weekly, Once }.Select(goods => page.Single(told => told.nGoodsId == goods).nRemainBuyCount)];
        }
    }

    private string Owned() => string.Join(' ', Player.Role.Items.Select(place => $"{place.Key}:{place.Value.Type}x{place.Value.Count}"));

    private int PositionOf(int type) => Player.Role.Items.First(place => place.Key >= 0 && place.Value.Type == type).Key;

    private void Wear(int type)
    {
        Player.Reward(new Pile(type, 1));
        lin.Say("GodPowerEquip", 103, new C_S_DressEquip { nSystemId = type / 1000 % 10, nEquipId = type, nPos = PositionOf(type) });
        lin.Wait();
    }

    private void Strengthen()
    {
        lin.Say("GodPowerEquip", 101, new C_S_Strengthen { nSystemId = 1, nPos = HelmPlace });
        lin.Wait();
    }

    /// <summary>What the server answers: 1 for a success, none for a refusal.</summary>
    private int? Upgrade(int position, params int[] pieces)
    {
        var ask = new C_S_EquipUpGrage { nSystemId = 1, nPos = position };
        ask.nConsumePos.AddRange(pieces);
        var known = lin.Records<S_C_EquipUpGrageSucc>(1010, 4).Count;
        lin.Say("GodPowerEquip", 102, ask);
        lin.Wait();
        return lin.Records<S_C_EquipUpGrageSucc>(1010, 4).Skip(known).SingleOrDefault()?.nFlag;
    }
}
