using System.Numerics;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class DragonVeinTests : AtTheBag
{
    private const int Find = 131601, Lair = 131602, Shop = 131603;
    private const int InBag = 22000, Slot = DragonVeins.FirstSlot;
    private const int Flame = 122101, Wood = 122202, RareWood = 122204;
    private const int Soul = Money.DragonSoul, Crystal = Money.DragonCrystal;

    public DragonVeinTests()
    {
        Command("/level 42");
        Hands.Wait(3);
    }

    private static DragonVienSystemPanelView Window => Ui.Root.GetBelow<DragonVienSystemPanelView>(inactive: false)!;

    private static string Slots => string.Join(' ', Session.EquipDragonBeadItemDic.OrderBy(slot => slot.Key)
        .Select(slot => $"{slot.Key - Slot}:{slot.Value.mTypeID}:{slot.Value.mLevel}"));

    [Fact]
    public void FindsArePaidOnceAndShownWhenTheirResultIsClosed()
    {
        Show(Find, [.. Enumerable.Repeat(Wood, 8)]);
        var silver = Player.Count(Money.Silver);
        Press("Find one");
        // What names the beads waits until they are seen.
        Assert.True(Ui.Root.GetBelow<ChatMessage>()!.isTreeDoAnim);
        Press("Find ten");
        Hands.Wait(3);
        Assert.EndsWith("1000\nKeep them | Find again", Sight.Of(Seen<DragonGetItemPanelView>()));
        // Plain finds lead to no fine ones.
        Assert.False(Ui.Root.GetBelow<DragonGetItemPanelView>(inactive: false)!.ten_go.Active);
        Assert.Equal(silver - 1000, Player.Count(Money.Silver));
        Assert.Contains("8/200", Words);
        Assert.Contains("(money-silver) | 1000 | Find one", Sight.Of(Window));
        Assert.Contains("(money-silver) | 10000 | Find ten", Sight.Of(Window));
        Assert.Contains("(money-jade-bound) | 10 | Rare find", Sight.Of(Window));
        Press("Find again");
        Hands.Wait(3);
        Assert.Equal(silver - 2000, Player.Count(Money.Silver));
        Press("Keep them");

        Press("Skip the gate");
        Press("Find ten");
        Hands.Wait(2);
        Press("Keep them");
        Assert.Contains("20/200", Words);
        Assert.Equal((silver - 12_000, 60 + 60), (Player.Count(Money.Silver), Player.Count(Crystal)));
        Press("next_go");
        Assert.Equal(4, Window.bagItemList.Count(cell => cell.Node.Active));
        Press("last_go");
        Assert.Equal(16, Window.bagItemList.Count(cell => cell.Node.Active));

        // Then they cost more than he has left, and the gate opens again.
        Player.Reward(new Pile(Money.BoundJade, 115));
        Player.Pay(new Pile(Money.BoundJade, Player.Count(Money.BoundJade) - 115));
        const string Offer = "\n(19009) | 100 | (19009) | 10\nKeep them | Ten rare finds | Find again";
        PictureOf(Money.BoundJade);
        Press("Rare find");
        for (var result = 0; result < 2; result++)
        {
            Hands.Wait(2);
            Assert.EndsWith(Offer, Sight.Of(Seen<DragonGetItemPanelView>()));
            Press("Ten rare finds");
        }
        Hands.Wait(2);
        Assert.Equal((5, 31), (Player.Count(Money.BoundJade), Session.DragonBeadBagItemDic.Count));
        Assert.All(Session.DragonBeadBagItemDic.OrderBy(place => place.Key).Skip(20), place => Assert.True(Bead.Quality(place.Value) >= 2));
        Assert.True(DragonVienSystemViewData.isCanFind);
    }

    [Fact]
    public void AFullBagLetsNoBeadInAndTakesNoMoney()
    {
        Lay(Slot, Flame);
        Show(Find, [.. Enumerable.Repeat(Wood, 191)]);
        var silver = Player.Count(Money.Silver);
        Press("Find ten");
        Show(Find, [.. Enumerable.Repeat(Wood, 9)]);
        Press("Find one");
        Assert.Contains("The bead bag has no room.", Words);
        DragonVienSystemViewData.Instance.Send_HandleBead(Bead.TakingOff, Slot, 0);
        Hands.Wait(0.3f);
        Assert.Equal((silver, $"0:{Flame}:1"), (Player.Count(Money.Silver), Slots));
    }

    [Fact]
    public void BeadsAreDraggedWithinTheirLimitsAndOnlyOnTheFirstPage()
    {
        Show(Find, Flame, Flame, Wood);
        Assert.DoesNotContain("No beads yet", Words);
        Assert.Equal("Lv 80", Window.lairList[7].lock_lbl.Text);
        Drag(Window.bagItemList[0].Node, Window.lairList[7].Node);
        Assert.Contains("This slot is locked.", Words);
        Drag(Window.bagItemList[1].Node, Window.lairList[1].Node);
        Drag(Window.bagItemList[1].Node, Window.lairList[0].Node);
        Assert.Contains("no more than 1", Words);
        Assert.Equal(0, DragonVienSystemViewData.Instance.mDragPanel!.ChildCount);
        Drag(Window.lairList[1].Node, Window.lairList[2].Node);
        Assert.Equal($"2:{Flame}:1", Slots);

        Press("Lair");
        Press("bag_go");
        Assert.Contains("1 / 1", Hands.Words(Window.kinds_grid.Node));
        Press("closeBag_go");
        var drops = 0;
        Window.Listen(DragonVienSystemViewData.Dragon_DragEnd, () => drops++);
        Drag(Window.lairList[2].Node, Window.bagItemList[0].Node);
        Assert.Equal(0, drops);

        Press("Find beads");
        Drag(Window.lairList[2].Node, Window.bagItemList[0].Node);
        Assert.Equal((1, ""), (drops, Slots));
    }

    [Fact]
    public void ABeadIsChosenRaisedAndKeptAndGivesItsSoulBack()
    {
        Show(Lair, Wood, RareWood, Wood);
        Assert.Equal((true, false), (RedPointTipsData.HasRedPoint(Find), RedPointTipsData.HasRedPoint(Lair)));
        Assert.Equal([true, false], Window.itemParent_tf.Children.Take(2).Select(tab => tab.Part("redPoint").ActiveSelf));
        Sight.Is("""
            Dragon Veins
            Find | • | (tab-top-on) | Lair | Shop | 200 | 60
            • | Bead bag | 3/200 | What it gives
            • | (30772) | (30772) | (30772)
            (skill-off) | (label-grey) | Lv 1 | (label-grey) | Lv 1 | (label-grey) | Lv 1
            Lv 80 | Wood Bead | Wood Bead | Wood Bead
            •
            (skill-off) | (30904)
            Lv 70
            (skill-off) | (skill-off)
            Tap a slot to inlay a bead, and a bead to raise it.
            Lv 60 | Lv 45
            (skill-off)
            Lv 50 | Kinds of bead
            Power | 0 | 1 | Decompose | Find beads
            """, Window);
        var life = Player.Traits[Trait.Life];
        // Beside the plus.
        Hands.Tap(PlaceOf(Window.lairList[1].Node) + new Vector2(28, 0));
        Hands.Wait(0.6f);
        Sight.Is("""
            Choose a Bead
            [Wood Bead] | Wood Bead | Lv 1 | Inlay
            Life +90
            [Wood Bead] | Wood Bead | Lv 1 | Inlay
            Life +54
            [Wood Bead] | Wood Bead | Lv 1 | Inlay
            Life +54
            """, Seen<DragonSelectPanelView>());
        TapAt(Ui.Root.GetBelow<DragonSelectItemView>(inactive: false)!.Node.FindDeep("select_go")!);
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(Lair));
        TapAt(Window.lairList[1].Node);
        Sight.Is("""
            Wood Bead
            [Wood Bead] | Dragon bead
            Level 1 | Power 18
            Life  90 +30
            At Lv 5:   Life +210
            Description Something green is still growing inside.
            Raising costs | 50
            Raise | (button-grey) | Take off
            """, Seen<DragonBeadTipsView>());
        Press("Raise");
        Assert.Contains("Level 2 | Power 24", Sight.Of(Seen<DragonBeadTipsView>()));
        Assert.Contains("Raising costs | 100", Sight.Of(Seen<DragonBeadTipsView>()));
        Assert.Contains("Level 2", Words);
        Assert.Equal((life + 120, 150), (Player.Traits[Trait.Life], Player.Count(Soul)));
        Assert.Contains("120", string.Join('|', Hands.Words(Window.sum_grid.Node)));
        // Only a fine bead glows.
        Assert.Equal([1], Window.lairList.Index().Where(slot => slot.Item.eff_spr.Node.Active).Select(slot => slot.Index));
        Sight.Is("""
            Dragon Veins
            Find | • | (tab-top-on) | Lair | • | Shop | 150 | 60
            • | Bead bag | 2/200 | What it gives
            Life | 120
            (label-grey) | Lv 2 | (30772) | (30772)
            (skill-off) | (30772) | (label-grey) | Lv 1 | (label-grey) | Lv 1
            Lv 80 | Life+120 | Wood Bead | Wood Bead
            •
            (skill-off) | (30904)
            Lv 70
            (skill-off) | (skill-off)
            Tap a slot to inlay a bead, and a bead to raise it.
            Lv 60 | Lv 45
            (skill-off)
            Lv 50 | Kinds of bead
            Power | 24 | 1 | Decompose | Find beads
            """, Window);
        Assert.Equal(Bead.Row(RareWood, 2)!._dragonBallCe, Window.Node.GetBelow<PubPowerData>(inactive: false)!.curPower);

        LogInAgain();
        Assert.Equal($"1:{RareWood}:2", Slots);
        Hands.Wait(2);
        Show(Lair);
        TapAt(Window.lairList[1].Node);
        Press("Take off");
        Press("Decompose");
        Press("Blue beads");
        Press("Orange beads");
        Sight.Is("""
            Decompose Beads
            All beads of these qualities in the bag become dragon soul. Raised ones stay.
            White beads | (tick-off)
            Green beads | (tick-off)
            Blue beads | (tick-on)
            Purple beads | (tick-off)
            Orange beads | (tick-on)
            Decompose
            """, Seen<dragonResolvePanelView>());
        Press("sure_go");
        Assert.Equal((RareWood, 190), (Session.DragonBeadBagItemDic.Values.Single().mTypeID, Player.Count(Soul)));

        Window.bagItemList[0].OnClickResolve();
        Hands.Wait(0.6f);
        Assert.Contains("rare orange bead", Words);
        Press("OK");
        Assert.Equal(190 + 30 + 50, Player.Count(Soul));
        Assert.Contains("No beads yet", Words);
        Hands.Wait(1);
        Assert.False(RedPointTipsData.HasRedPoint(Find));
    }

    [Fact]
    public void TheShopSellsItsRareBeadOnceADay()
    {
        Player.Reward(new Pile(Crystal, 500));
        Show(Shop);
        Sight.Is("""
            Dragon Veins
            Find | Lair | (tab-top-on) | Shop | 200 | 560
            Flame Bead | Wood Bead | Water Bead
            [Flame Bead] | [Wood Bead] | [Water Bead]
            200 | 200 | 200
            Storm Bead | Cloud Bead | Flame Bead
            [Storm Bead] | [Cloud Bead] | [Flame Bead]
            200 | 200 | 20
            (money-dragon-crystal) | Flame Bead | Wood Bead | Wood Bead
            [Flame Bead] | [Wood Bead] | [Wood Bead]
            80 | 20 | 80
            Water Bead | Water Bead | Storm Bead
            [Water Bead] | [Water Bead] | [Storm Bead]
            20 | 80 | 20
            Every find brings dragon crystal. Orange beads are sold once a day. | Storm Bead | Cloud Bead | Cloud Bead
            [Storm Bead] | [Cloud Bead] | [Cloud Bead]
            80 | 20 | 80
            """, Window);
        var cell = Window.Node.GetAllBelow<dragonShopItemView>(inactive: false).Single(goods => goods.DB!._itemid == RareWood);
        TapAt(cell.Node);
        Sight.Is("""
            Buy
            Attributes Life  90 +30 At Lv 5:   Life +210 Description Something green is still growing inside.
            1 | Max
            Each | (money-dragon-crystal) | 200
            Wood Bead Any level | In all | (money-dragon-crystal) | 200
            Yields | (money-dragon-soul) | 30
            (button-grey) | Cancel | Buy
            """, Seen<BuySellData>());
        Press("Buy");
        Assert.Contains("(stamp-sold-out)", Sight.Of(Window));
        Assert.Equal((1, 360, "360"), (Player.Count(RareWood), Player.Count(Crystal), Window.shopMoney_lbl.Text));
        TapAt(cell.Node);
        Assert.Contains("Sold out", Words);
        Press("Lair");
        Assert.Contains("1/200", Words);
    }

    [Theory]
    [InlineData(Bead.Inlaying, InBag + 1, 0)]
    [InlineData(Bead.Inlaying, InBag + 1, Slot + 3)] // locked
    [InlineData(Bead.Inlaying, InBag + 1, Slot + 10)] // there is no such slot
    [InlineData(Bead.Inlaying, InBag, Slot + 1)] // a second flame
    [InlineData(Bead.Inlaying, 0, Slot + 1)] // no bead
    [InlineData(Bead.Decomposing, Slot, 0)]
    [InlineData(Bead.TakingOff, InBag, 0)]
    public void TheServerRefuses(int operation, int from, int to)
    {
        Lay(Slot, Flame);
        Player.Reward(new Pile(Flame, 1), new Pile(Wood, 1));
        var before = Player.Role.Items.ToArray();
        DragonVienSystemViewData.Instance.Send_HandleBead(operation, from, to);
        Hands.Wait(0.3f);
        Assert.Equal(before, Player.Role.Items);
    }

    private static Vector2 PlaceOf(Node node) => Hands.Buttons()
        .Where(button => button.Node == node || button.Node.IsBelow(node))
        .MinBy(button => (button.Node.Position - node.Position).Length())!.Place;

    private void Show(int page, params int[] beads)
    {
        Player.Reward(beads.Select(type => new Pile(type, 1)));
        Hands.Wait(0.3f);
        SystemOpenUtil.OpenPanel(page);
        Hands.Wait(1);
    }

    private void TapAt(Node node)
    {
        Hands.Tap(PlaceOf(node));
        Hands.Wait(0.6f);
    }

    private void Drag(Node from, Node to)
    {
        Hands.Drag(PlaceOf(from), PlaceOf(to));
        Hands.Wait(0.6f);
    }
}
