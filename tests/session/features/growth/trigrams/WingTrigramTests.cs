using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class WingTrigramTests : AtTheBag
{
    private const int Page = 123402, Heaven = 23900, Lake = 23901, Fire = 23902, Thunder = 23903, InBag = 23000;
    private const int Sun = 4803, Moon = 4804, Wax = 4805, Powder = 4806, Life = 1, Accuracy = 6, Dodge = 7;
    private const int FireSigil = 270003, SpiritSigil = 273003;

    public WingTrigramTests()
    {
        Command("/level 29");
        Hands.Wait(2);
    }

    private static LogicLibrary.WingLianLingPanelLogic Logic => ModelManager.Instance.Get<LogicLibrary.WingLianLingPanelLogic>();

    private static int Gain => Logic.GetWingAttrAdd;

    [Fact]
    public void ATrigramIsFedAndRaisedAndStaysSo()
    {
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Sight.Is("""
            Talismans
            Wings +0.9%
            +0.3%
            (cell-locked) | (lock)
            Lv 1★2 | +0.3%
            No talismans in the bag. They come out of talisman pouches.
            (cell-locked) | (lock)
            Lv 45 | +0.3%
            (cell-locked) | (lock) | (cell-locked) | (lock)
            Lv 40 | (cell-locked) | (lock) | Lv 32
            Lv 36
            •
            Power | 0 | All Values | Decompose | Raise
            """, Seen<WingLianLingMainPanelView>());
        Press("Raise");
        Choose("Thunder");
        Assert.Contains("Thunder is not open yet.", Words);
        Assert.DoesNotContain("Feed", Words);

        Choose("Heaven");
        var (silver, sun, moon) = (Player.Count(Money.Silver), Player.Count(Sun), Player.Count(Moon));
        Press("yanFuItem_grid/PubItemPrefab/quaBg_spr");
        Assert.Contains("10 / 20", Words);
        Sight.Is("""
            Trigrams
            Heaven | •
            Level 1 | (row-on) | Heaven, level 1
            • | Raises the wings by 0.3%
            Lake
            Level 1 | At the next level 0.6%
            Fire | •
            Level 1 | Yang
            50% | 10 / 20 | [Sun Dew 9]
            Thunder | (grey)
            Opens at level 32 | Yin
            0% | 0 / 20 | [Moon Dew 10]
            Wind | (grey)
            Opens at level 36
            Feed
            Water | (grey)
            """, Seen<TrigramLevelsView>());
        Press("Feed");
        Assert.Equal((sun - 2, moon - 2), (Player.Count(Sun), Player.Count(Moon)));
        Press("Next level");
        Assert.Contains("Heaven, level 2", Words);
        Assert.Equal(silver - 100, Player.Count(Money.Silver));
        Assert.Contains("Level 2 | (row-on) | Heaven, level 2", Sight.Of(Seen<TrigramLevelsView>()));
        Assert.Contains("At the next level 0.9%", Sight.Of(Seen<TrigramLevelsView>()));
        Assert.Contains("0% | 0 / 30 | [Sun Dew 8]", Sight.Of(Seen<TrigramLevelsView>()));
        Assert.Equal(30 * 4, Gain);
        Choose("Lake");
        Sight.Is("""
            Trigrams
            Heaven | •
            Level 2 | Lake, level 1
            • | Raises the wings by 0.3%
            Lake | (row-on)
            Level 1 | At the next level 0.6%
            Fire | •
            Level 1 | Yang
            0% | 0 / 20 | [Sun Dew 8]
            Thunder | (grey)
            Opens at level 32 | Yin
            0% | 0 / 20 | [Moon Dew 8]
            Wind | (grey)
            Opens at level 36
            Feed
            Water | (grey)
            """, Seen<TrigramLevelsView>());

        LogInAgain();
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Assert.Equal(30 * 4, Gain);
        Assert.Contains("+0.6%", Words);
    }

    [Fact]
    public void TwoPartnersRaiseTheWingsAndAMarkedAttributeGivesMore()
    {
        Put(InBag, FireSigil, (Lake, 4), More(Life, 8, Heaven));
        Put(InBag + 1, SpiritSigil, (Heaven, 2), More(Life, 8, Fire));
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        // A star for each attribute that was added.
        Assert.All(Ui.Root.GetAllBelow<WingLianLingRItemView>(inactive: false), row =>
        {
            Assert.Single(row.xingX_grid.Node.Children, star => star.ActiveSelf);
            Assert.NotEqual("", row.guaIcon_spr.SpriteName);
        });
        var life = Player.Traits[Trait.Life];
        foreach (var sigil in new[] { FireSigil, SpiritSigil })
        {
            Press("plus");
            if (sigil == FireSigil) Assert.Contains("Life +19, Armour piercing +2", Sight.Of(Seen<TalismanChoiceView>()));
            Press("select_go");
            Assert.Contains(sigil, InSlots());
        }
        var signs = Seen<WingLianLingMainPanelView>().middleItemIcons.Take(4).Select(sign => sign.SpriteName);
        Assert.Equal(["gua-1-on", "trigram-2", "trigram-3", "gua-4-off"], signs);
        // The fire has its partner, the spirit waits for another kind; each has 11 life of its own.
        Assert.Equal(30 * 3 + 30, Gain);
        Sight.Is("""
            Talismans
            Wings +1.2%
            [Fire Sigil]
            ★
            +0.3%
            (cell-locked) | (lock) | [Spirit Sigil]
            (star-blue)
            Lv 1★2 | +0.3%
            No talismans in the bag. They come out of talisman pouches.
            (cell-locked) | (lock)
            Lv 45 | +0.3%
            (cell-locked) | (lock) | (cell-locked) | (lock)
            Lv 40 | (cell-locked) | (lock) | Lv 32
            Lv 36
            •
            Power | 12 | All Values | Decompose | Raise
            """, Seen<WingLianLingMainPanelView>());
        Logic.SendMsg([LogicLibrary.WingLianLingPanelLogic.msgId_5]);
        Hands.Wait(0.5f);
        var overview = Ui.Root.GetBelow<WingLianLingTipPanelView>(inactive: false)!;
        Sight.Is("""
            All Values
            Wings, by trigrams | Wings, by partners
            0.9% | 0.3%
            From the talismans themselves
            Life +42 | Dodge +2
            Armour piercing +2
            """, overview);
        Assert.Equal(("0.9", "0.3"), (overview.attr1_lbl.Text.Trim('+', '%'), overview.attr2_lbl.Text.Trim('+', '%')));
        UIManager.GetInstance().Close("winglianlingtippanel");
        Assert.Equal(life + 11 + 8 + 4 + 11 + 8, Player.Traits[Trait.Life]);

        Session.BaGuaItemDic.Clear();
        LogInAgain();
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Assert.Equal((30 * 3 + 30, 2), (Gain, Session.BaGuaItemDic.Count));

        // Alone again, the fire has no partner.
        Hands.Tap(Hands.Buttons().Single(button => button.Node.GetAbove<PubItemView>().OrNull()?.itemParam?.mTypeID == SpiritSigil).Place);
        Hands.Wait(0.6f);
        Sight.Is("""
            Worn
            Spirit Sigil
            [Spirit Sigil] | (star-blue) | (star-blue) | Level 29
            Wing talisman | Power 5
            Attributes
            Life +11
            Dodge +2
            Added
            Life +8
            Partner
            With a Warding Sigil in Heaven, it would raise the wings by 0.3%.
            Where to get it
            Materials
            (money-silver) | Yields: 150 | (button-grey) | Take off
            Fuse | Transform
            """, Seen<LLingItemTipPanelView>());
        // Its added life looks to the fire.
        var added = Seen<LLingItemTipPanelView>().fuJiaAttr_grid.Node.GetBelow<LlItemTipAttrItemView>(inactive: false)!;
        Assert.Equal((true, "trigram-3"), (added.guaIcon_spr.Node.ActiveSelf, added.guaIcon_spr.SpriteName));
        Press("Take off");
        Assert.Equal((30 * 3, life + 11 + 8 + 4), (Gain, Player.Traits[Trait.Life]));
        Assert.Single(Session.LingFuBagItemDic);
    }

    [Fact]
    public void TransformingBringsAnotherWishAsOftenAsItIsPaid()
    {
        Put(Heaven, FireSigil, (Lake, 4), More(Life, 8, Heaven));
        Player.Pay(new Pile(Wax, Player.Count(Wax)));
        Player.Reward(new Pile(Wax, 1), new Pile(Money.Silver, 600));
        var (talisman, silver) = (Player.Role.Items[Heaven].Keep<Talisman>(), Player.Count(Money.Silver));
        UIManager.GetInstance().Open(WingLingFuGzPanelView.panelName, Heaven);
        Hands.Wait(1);
        Sight.Is("""
            Transform
            Fire Sigil
            [Fire Sigil] | Looks to Lake
            ★ | for a Spirit Sigil
            [Sigil Wax 1/1] | Sigil Wax | (money-silver) | 300 | (tick-off) | Buy if missing
            It looks to another trigram, for another partner. All else stays.
            Transform
            """, Seen<WingLingFuGzPanelView>());
        Press("gaiZao_go");
        var wish = (talisman.PartnerIn, talisman.PartnerKind);
        Assert.NotEqual((Lake, 4), wish);
        Press("gaiZao_go");
        Assert.Equal(wish, (talisman.PartnerIn, talisman.PartnerKind));
        Assert.Equal((0, silver - 300), (Player.Count(Wax), Player.Count(Money.Silver)));
        Assert.Equal([More(Life, 8, Heaven)], talisman.More);

        Press("Cancel");
        Player.Reward(new Pile(Money.Jade, 20));
        var jade = Player.Count(Money.Jade);
        Press("gou_go");
        Press("gaiZao_go");
        Assert.NotEqual(wish, (talisman.PartnerIn, talisman.PartnerKind));
        Assert.Equal(jade - 10, Player.Count(Money.Jade));

        // The second click of two would replace a wish that nobody has seen.
        Player.Reward(new Pile(Wax, 2), new Pile(Money.Silver, 600));
        Hands.Wait(1);
        var transform = Hands.PlaceOf("gaiZao_go");
        Hands.Tap(transform);
        Hands.Tap(transform);
        Hands.Wait(1);
        Assert.Equal(1, Player.Count(Wax));
    }

    [Fact]
    public void FusingBringsTheChosenAttributeAndKeepsTheLockedOne()
    {
        Put(Heaven, FireSigil, (Lake, 4), More(Life, 8, Heaven));
        Put(InBag, SpiritSigil, (Heaven, 2), More(Accuracy, 2, Fire), More(Dodge, 2, Lake));
        Player.Reward(new Pile(Wax, 5), new Pile(Powder, 4));
        var (wax, powder) = (Player.Count(Wax), Player.Count(Powder));
        UIManager.GetInstance().Open(WingLingFuRhPanelView.panelName, Session.BaGuaItemDic[Heaven]);
        Hands.Wait(1);
        Press("rongHe_go");
        Assert.Contains("Choose a second one first.", Words);
        Press("addIconBg_go");
        Press("select_go");
        Press("leftAttr_grid/1/box_spr");
        Assert.Contains($"{powder}[-]/1", Words);
        Sight.Is("""
            Fuse
            [Fire Sigil] | (stage-red) | Fire Sigil | [Spirit Sigil] | (stage-red) | Spirit Sigil
            ★ | receives an attribute | (star-blue) | (star-blue) | gives one, and is used up
            Lock what shall stay | It takes over one
            (lock) | Life +8 | (tick-on) | Accuracy +2
            (tick-off) | Dodge +2
            (tick-off) | Buy if missing
            [Sigil Wax 7/1] | Sigil Wax | [Sigil Powder 6/1] | Sigil Powder
            Fuse
            The fusion | The locks
            """, Seen<WingLingFuRhPanelView>());
        Press("rightAttr_grid/2/box_spr");
        Press("rongHe_go");
        Assert.Equal([new(Life, 8, Heaven), new(Dodge, 2, Lake)], Player.Role.Items[Heaven].Keep<Talisman>().More);
        Assert.Equal((wax - 1, powder - 1, 0), (Player.Count(Wax), Player.Count(Powder), Session.LingFuBagItemDic.Count));
        Assert.Contains("Choose one from the bag", Words);

        // The lock holds for the next one, too, whose things are bought.
        Put(InBag, SpiritSigil, (Heaven, 2), More(Accuracy, 2, Fire));
        Player.Pay(new Pile(Wax, wax - 1), new Pile(Powder, powder - 1));
        Player.Reward(new Pile(Money.Jade, 100));
        var jade = Player.Count(Money.Jade);
        Press("addIconBg_go");
        Press("select_go");
        Press("rongHe_go");
        Assert.Single(Session.LingFuBagItemDic);
        Press("Cancel");
        Press("autoBuy_go");
        Press("rongHe_go");
        Assert.Equal([new(Life, 8, Heaven), new(Accuracy, 2, Fire)], Player.Role.Items[Heaven].Keep<Talisman>().More);
        Assert.Equal((jade - 20, 0), (Player.Count(Money.Jade), Session.LingFuBagItemDic.Count));
    }

    [Fact]
    public void DecomposingByQualitySparesWhatIsWorn()
    {
        Put(Heaven, FireSigil, (Lake, 4));
        SystemOpenUtil.OpenPanel(Page);
        Hands.Wait(1);
        Assert.Contains("No talismans in the bag.", Words);
        Player.Reward(new Pile(FireSigil, 2), new Pile(270001, 1));
        Hands.Wait(0.3f);
        Assert.DoesNotContain("No talismans in the bag.", Words);
        var (sun, moon, silver) = (Player.Count(Sun), Player.Count(Moon), Player.Count(Money.Silver));
        Press("Decompose");
        Ui.Root.GetBelow<WingLianLingOneKeyFjPanelView>()!.GouOnClickEvents("4");
        Press("confirm_go");
        Assert.Contains("Tick a quality first.", Words);
        Press("Purple");
        Sight.Is("""
            Decompose
            Everything in the bag of these qualities. What is worn stays.
            Green | (tick-off)
            Blue | (tick-off)
            Purple | (tick-on)
            Orange | (tick-off)
            Decompose
            """, Seen<WingLianLingOneKeyFjPanelView>());
        Press("confirm_go");
        Assert.Equal((sun + 8, moon + 8, silver + 300), (Player.Count(Sun), Player.Count(Moon), Player.Count(Money.Silver)));
        Assert.Equal((1, 1), (Session.LingFuBagItemDic.Count, Session.BaGuaItemDic.Count));
    }

    [Theory]
    [InlineData(1, InBag, Thunder)] // locked
    [InlineData(1, InBag, Heaven)] // taken
    [InlineData(1, InBag, 0)]
    [InlineData(1, 0, Lake)] // no talisman
    [InlineData(1, Heaven, Lake)]
    [InlineData(2, InBag, 0)]
    [InlineData(3, Heaven, 0)] // worn
    public void TheServerRefuses(int kind, int from, int to)
    {
        Put(Heaven, FireSigil, (Lake, 4));
        Put(InBag, SpiritSigil, (Lake, 4));
        var before = Player.Role.Items.ToArray();
        Logic.AskPiece(kind, from, to);
        Hands.Wait(0.3f);
        Assert.Equal(before, Player.Role.Items);
    }

    private void Choose(string trigram)
    {
        Tap(Ui.Root.GetAllBelow<GuaWeiItemView>(inactive: false).Single(row => row.name_lbl.Text == trigram).bg_spr.Node);
        Hands.Wait(0.6f);
    }

    private List<int> InSlots() => [.. Player.Role.Items.Where(place => place.Key is >= Heaven and < Heaven + 8).Select(place => place.Value.Type)];

    private static Talisman.Added More(int trait, int amount, int mark) => new(trait, amount, mark);

    private void Put(int place, int type, (int Trigram, int Kind) partner, params Talisman.Added[] more)
    {
        Lay(place, type);
        var talisman = Player.Role.Items[place].Keep<Talisman>();
        (talisman.PartnerIn, talisman.PartnerKind, talisman.More) = (partner.Trigram, partner.Kind, [.. more]);
        Bags.Tell(Player, place);
        Player.Renew();
        Hands.Wait(0.2f);
    }
}
