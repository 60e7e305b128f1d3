using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WeaponSymbolTests : AtTheBag
{
    private const int Page = 221702, First = 24900, Second = 24901, InBag = 24000, Life = 1, Accuracy = 6, Dodge = 7;
    private const int Armoury = 221701, Weapons = 2217, Sun = 4803, Moon = 4804, Wax = 4805, Powder = 4806, Steel = 4811, Sand = 4812;
    private const int Reed = 274301, BetterReed = 274401, Heron = 274302;

    public WeaponSymbolTests()
    {
        Command("/level 44");
        Player.Keep<GodWeapons.Armoury>().Of(1).Level = 1;
        Hands.Wait(2);
    }

    private static LogicLibrary.ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<LogicLibrary.ShenBingPracticeSpiritPanelLogic>();

    [Fact]
    public void ASymbolIsReplacedAndItsSignsRaiseTheWeapon()
    {
        Put(First, Reed, More(Life, 8, 1), More(Life, 8, 1));
        Put(InBag, BetterReed, More(Life, 8, 3), More(Life, 8, 3));
        Put(InBag + 1, Heron, More(Life, 8, 1));
        var symbols = World.Server.World.Get<WeaponSymbols>();
        Assert.Equal(30 + 50, symbols.WeaponBonus(Player, 1));
        Assert.Equal(10_080, LifeWith("1;10000") - LifeWith("1;0"));
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Sight.Is(Shown(signsWorn: 2, signsInBag: 6, power: 8), Seen<ShenBingPracticeSpiritPanelView>());
        Press("lock");
        Assert.Contains("It waits for Heron's Beak to wake.", Words);

        Press("rItem_grid/0/rItem_tf/PubItemPrefab/quaBg_spr");
        Assert.Contains("6 signs: Reedcutter +1.5%", Words);
        Sight.Is("""
            Worn
            Reed Symbol
            Reed Symbol | [Reed Symbol] | (star-blue) | (star-blue) | (star-blue) | Level 41
            [Reed Symbol] | (star-blue) | (star-blue) | (star-blue) | Level 41 | Weapon symbol | Power 10
            Weapon symbol | Power 8
            Attributes
            Attributes | Life +14
            Life +11 | Dodge +4
            Dodge +3 | Added
            Added | Life +8 | (times-3)
            Life +8 | (times-1) | Life +8 | (times-3)
            Life +8 | (times-1) | Signs
            Signs
            6 signs: Reedcutter +1.5% 9 signs: Reedcutter +2.5%
            2 signs: Reedcutter +0.5% 4 signs: Reedcutter +1.0%
            Where to get it
            Where to get it
            Dungeons
            Dungeons
            (money-silver) | Yields: 200 | Decompose
            (money-silver) | Yields: 150
            Wear | Fuse
            """, Seen<ShenBingLLingItemTipView>());
        Assert.Contains("Worn", Words);
        Press("Wear");
        Assert.Equal((BetterReed, Reed), (Player.Role.Items[First].Type, Player.Role.Items[InBag].Type));
        Assert.Equal(30 + 150, symbols.WeaponBonus(Player, 1));
        Sight.Is(Shown(signsWorn: 6, signsInBag: 2, power: 10), Seen<ShenBingPracticeSpiritPanelView>());

        Logic.AskPiece(1, InBag + 1, First);
        Logic.AskPiece(1, InBag + 1, Second);
        Logic.AskLevel(Second, 1, 0, true);
        Hands.Wait(0.5f);
        Assert.Equal((BetterReed, 1), (Player.Role.Items[First].Type, Session.ShenBing_BaGuaItemDic.Count));

        // A way out of its tip closes that.
        Press("rItem_grid/0/rItem_tf/PubItemPrefab/quaBg_spr");
        Press("Dungeons");
        Assert.Null(Seen<ShenBingLLingItemTipView>());

        long LifeWith(string weapon)
        {
            JsonDB.Get_godWeapon_baseDB(1)!._attr = weapon;
            Player.Renew();
            return Player.Traits[Trait.Life];
        }

        static string Shown(int signsWorn, int signsInBag, int power) => $"""
            Symbols
            Array level 0 | (times-{signsWorn})
            [Reed Symbol] | (times-{signsInBag}) | (times-1)
            (star-blue) | (star-blue) | [Reed Symbol] | [Heron's Symbol]
            +0.3% | (star-blue) | (star-blue) | (star-blue)
            (cell-locked) | (lock) | (cell-locked) | (lock)
            (cell-locked) | (lock) | (cell-locked) | (lock)
            (cell-locked) | (lock)
            •
            Power | {power} | All Values | Decompose | Raise
            """;
    }

    [Fact]
    public void ARaisedTrigramAndItsSymbolOutlastALogin()
    {
        Put(First, Reed, More(Life, 8, 1), More(Life, 8, 1));
        Put(InBag, Heron, More(Life, 8, 1));
        Player.Reward(new Pile(Sun, 2), new Pile(Moon, 2));
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Press("Raise");
        Sight.Is("""
            Trigrams
            Heaven | •
            Level 1 | (row-on) | [Reed Symbol] | Heaven, level 1
            (star-blue) | (star-blue)
            Reedcutter +0.3%
            Lake
            Level 1 | At the next level 0.6%
            Fire
            Level 1 | Yang
            0% | 0 / 20 | [Sun Dew 17]
            Thunder
            Level 1 | Yin
            0% | 0 / 20 | [Moon Dew 17]
            Wind | (grey)
            Opens at level 47
            Feed
            Water | (grey)
            """, Seen<TrigramLevelsView>());
        Press("Feed");
        Press("Next level");
        Assert.Contains("Heaven, level 2", Words);
        Press("closeSpr");

        // What a bound symbol yields is bound, too.
        Player.Role.Items[InBag].Bound = true;
        var sun = BoundSun();
        Press("rItem_grid/0/rItem_tf/PubItemPrefab/quaBg_spr");
        Press("Decompose");
        Sight.Is("""
            Decompose
            Heron's Symbol
            It yields
            [Sun Dew 4] | [Moon Dew 4] | [Silver 150]
            (button-grey) | Keep it | Decompose
            """, Seen<TalismanSplittingView>());
        Press("confirm_go");
        Assert.True(BoundSun() > sun);
        Assert.Empty(Session.ShenBing_LingFuBagItemDic);

        Session.ShenBing_BaGuaItemDic.Clear();
        LogInAgain();
        Assert.Equal(2, Logic.GetGuaNum(First));
        Assert.Equal(60 + 50, World.Server.World.Get<WeaponSymbols>().WeaponBonus(Player, 1));

        int BoundSun() => Player.Role.Items.Values.Where(thing => thing is { Type: Sun, Bound: true }).Sum(thing => thing.Count);
    }

    [Fact]
    public void SymbolsWithSignsMakeASuitAndItsValuesCount()
    {
        Put(First, Reed, More(Life, 8, 1));
        Player.Renew();
        var life = Player.Traits[Trait.Life];
        Put(Second, Heron);
        Assert.Equal(-1, Logic.GetBaGuaZhenSuitLevel());
        Put(Second, Heron, More(Life, 8, 1));
        Player.Renew();
        Assert.Equal(life + 11 + 8 + 20, Player.Traits[Trait.Life]);
        Assert.Equal(0, Logic.GetBaGuaZhenSuitLevel());

        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Logic.RefineSpiritAllAttr(new GodWeapon.S_C_RefineSpiritAllAttr { attributeList = [new() { key = Life, value = 3_000_000_000 }] });
        Hands.Wait(0.5f);
        Sight.Is("""
            All Values
            Array level 1 | Suit | All together
            Works once all six trigrams are open. | 2 or more symbols, all with 1+ signs (2/2) | Life +3000000000
            Life +10 | Life +20
            Armour +1 | Accuracy +2
            4 or more symbols, all with 3+ signs (0/4)
            Life +40
            Accuracy +4
            """, Seen<ShenBingPracticeSpiritTipPanelView>());
    }

    [Fact]
    public void EachLockMakesAFusionDearer()
    {
        const int Target = InBag + 2;
        Put(Target, Reed, More(Life, 8, 1), More(Dodge, 2, 2), More(Life, 8, 2));
        Put(InBag, Reed, More(Accuracy, 2, 1), More(Dodge, 2, 1));
        Put(InBag + 1, Heron, More(Life, 8, 1));
        Player.Reward(new Pile(Wax, 3), new Pile(Powder, 2));
        var (wax, powder) = (Player.Count(Wax), Player.Count(Powder));
        UIManager.OpenPanel(ShenBingLingFuRhPanelView.panelName, Session.ShenBing_LingFuBagItemDic[Target]);
        Hands.Wait(1);
        Press("addIconBg_go");
        Assert.DoesNotContain("Heron", Words);
        Press("select_go");
        foreach (var place in new[] { 1, 3 }) Press($"leftAttr_grid/{place}/box_spr");
        Assert.DoesNotContain("takes the free place", Words);
        Press("leftAttr_grid/2/box_spr");
        Assert.Contains("At most 2 can be locked.", Words);
        Assert.Contains($"{wax}[-]/3", Words);
        Assert.Contains("[Sigil Wax 7/3] | Sigil Wax | [Sigil Powder 6/2]", Sight.Of(Seen<ShenBingLingFuRhPanelView>()));
        Press("rongHe_go");
        Assert.Equal([More(Life, 8, 1), More(Accuracy, 2, 1), More(Life, 8, 2)], Player.Role.Items[Target].Keep<Talisman>().More);
        Assert.Equal((wax - 3, powder - 2, 2), (Player.Count(Wax), Player.Count(Powder), Session.ShenBing_LingFuBagItemDic.Count));
        Assert.Contains("Choose one from the bag", Words);

        UIManager.GetInstance().Close(ShenBingLingFuRhPanelView.panelName);
        UIManager.OpenPanel(ShenBingLingFuRhPanelView.panelName, Session.ShenBing_LingFuBagItemDic[InBag + 1]);
        Hands.Wait(1);
        Press("leftAttr_grid/1/box_spr");
        Assert.Contains("The new attribute takes the free place.", Words);
    }

    [Fact]
    public void SymbolsLightTheArmouryButNotTheTabOfTheWeapons()
    {
        foreach (var thing in new[] { Steel, Sand }) Player.Pay(new Pile(thing, Player.Count(thing)));
        Put(InBag, Reed, More(Life, 8, 1));
        Hands.Wait(1);
        Assert.Equal((true, false), (RedPointTipsData.HasRedPoint(Armoury), RedPointTipsData.HasRedPoint(Weapons)));
    }

    [Theory]
    [InlineData(1, "2;50")]
    [InlineData(2, "2;50|4;100")]
    [InlineData(5, "4;100|6;150")]
    [InlineData(6, "6;150|9;250")]
    [InlineData(9, "9;250|9;250")]
    [InlineData(12, "9;250|9;250")]
    public void SignsNameTheStepThatTheyReachAndTheNext(int signs, string steps) => Assert.Equal(steps, Logic.GetAddGodweaponAttr(signs));

    private static Talisman.Added More(int trait, int amount, int mark) => new(trait, amount, mark);

    private void Put(int place, int type, params Talisman.Added[] more)
    {
        Lay(place, type);
        Player.Role.Items[place].Keep<Talisman>().More = [.. more];
        Bags.Tell(Player, place);
        Hands.Wait(0.2f);
    }
}
