using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class UsingTests : AtTheBag
{
    private const int GemPouch = 3054, Basket = 6652, Feather = 4801, Noodles = 10072, Sword = 20011;
    private const int Bosses = 1236;

    private int Gems => new[] { 1401, 1411, 1421, 1431 }.Sum(Player.Count);

    [Fact]
    public void Several_boxes_are_counted_on_the_pad_and_their_draw_is_shown()
    {
        Open();
        Lay(3, GemPouch, 7);
        TapCell(Bag, 0);
        Press("Use several");
        Press("numInput_go");
        Press("9");
        Assert.Contains("You cannot use more than that.", Words);
        Press("Del");
        Press("6");
        Press("OK");
        Press("less");
        Sight.Is("""
            Use Several
            One chipped gem. No peeking.
            [Gem Pouch]
            5 | Max
            Gem Pouch
            Held: 7 | Use
            """, Seen<BatchUseItemPanelView>());
        Press("use_go");
        Assert.Equal((2, 5), (Player.Count(GemPouch), Gems));
        Assert.Contains("You received", Words);
    }

    [Fact]
    public void One_button_uses_up_a_pile()
    {
        Open();
        Lay(0, GemPouch, 3);
        Player.Role.Items[0].Bound = true;
        TapCell(Bag, 0);
        Press(Global.GetTip("ZZDA_P_1"));
        Assert.Equal((0, 3), (Player.Count(GemPouch), Gems));
        // What a bound box held belongs to him as well.
        Assert.All(Player.Role.Items.Where(place => place.Key >= 0), place => Assert.True(place.Value.Bound));
    }

    [Fact]
    public void Boxes_stay_shut_when_there_is_no_more_room_for_what_they_hold()
    {
        Open();
        Lay(0, GemPouch, 7);
        Bags.Give(Player, new Pile(Sword, Bags.Bag(Player).Room(Player) - 1));
        TapCell(Bag, 0);
        Press(Global.GetTip("ZZDA_P_1"));
        Assert.InRange(Gems, 1, 6);
        Assert.Equal(7, Gems + Player.Count(GemPouch));
    }

    [Fact]
    public void A_feature_gets_the_count_and_the_panel_uses_nothing_itself()
    {
        Open();
        Lay(0, GemPouch, 7);
        UIManager.OpenPanel(BatchUseItemPanelView.PanelName);
        Hands.Wait(0.5f);
        object? told = null;
        Ui.Root.GetBelow<BatchUseItemPanelView>()!.SetInfo(GemPouch, 4, count => told = count);
        Press("less");
        Press("use_go");
        Assert.Equal((3, 7), ((int)told!, Player.Count(GemPouch)));
    }

    [Fact]
    public void A_box_of_choice_gives_exactly_what_was_marked()
    {
        Open();
        Lay(0, Basket, 2);
        TapCell(Bag, 0, twice: true);
        Press("cancel_go");
        Assert.Equal(2, Player.Count(Basket));
        TapCell(Bag, 0, twice: true);
        Press("confirm_go");
        Assert.Contains("Choose a thing first.", Words);
        var awards = Ui.Root.GetBelow<SelectItemPanelData>()!.itemParent_grid.GetChildList();
        foreach (var award in awards[1..3]) Tap(award.Get<SelectItemPanelItemData>()!.bgDragSv_spr.Node);
        Hands.Wait(0.1f);
        Assert.Equal(awards[2], Assert.Single(awards, award => award.Get<SelectItemPanelItemData>()!.select_spr.Node.ActiveSelf));
        Sight.Is("""
            Pedlar's Basket
            Choose one of these things
            [Strengthening Stone] | Strengthening Stone | (tick-off) | [Hoof Pill] | Hoof Pill | (tick-off)
            [Heron Feather] | (row-on) | Heron Feather | (tick-on) | [Silver Needle] | Silver Needle | (tick-off)
            [Field Ration] | Field Ration | (tick-off) | [Washing Crystal] | Washing Crystal | (tick-off)
            (button-grey) | Cancel | Take it
            """, Seen<SelectItemPanelData>());
        Press("confirm_go");
        Assert.Equal([(Feather, 5), (Basket, 1)], Session.BagItemDic.Values.Select(item => (item.mTypeID, item.mZipNum)).Order());
    }

    [Theory]
    [InlineData(0, true, false)]
    [InlineData(7, true, false)]
    [InlineData(3, false, false)]
    [InlineData(3, true, true)]
    public void A_box_of_choice_stays_without_a_valid_choice_an_offer_or_room(int choice, bool offered, bool full)
    {
        Open();
        Lay(0, Basket, 2);
        if (offered) TapCell(Bag, 0, twice: true);
        if (full) Bags.Give(Player, new Pile(Sword, Bags.Bag(Player).Room(Player)));
        ToServer.DisItem.PickOptionalReward(new() { nIndex = choice });
        Hands.Wait(0.5f);
        Assert.Equal((2, 0), (Player.Count(Basket), Player.Count(Feather)));
        Assert.Equal(full, Words.Contains("Your bag is full."));
    }

    [Fact]
    public void A_way_to_what_is_not_open_yet_closes_the_panels_and_says_why()
    {
        Open((0, Feather));
        TapCell(Bag, 0);
        Press("Bosses");
        Assert.Null(Ui.Root.GetBelow<EquipBagView>(inactive: false));
        Assert.Contains(SystemOpenUtil.GetUIDErrorText(Bosses), Words);
    }

    [Fact]
    public void Food_brings_its_blessing()
    {
        Open();
        Lay(0, Noodles, 2);
        TapCell(Bag, 0, twice: true);
        Assert.Equal(1, Player.Count(Noodles));
        Assert.True(My.Character.IsStatus(1003));
        (Player.Life, Player.HurtAt) = (1, World.Server.World.Now);
        Hands.Wait(2);
        Assert.True(Player.Life > 1);
    }
}
