using Lantern.Practice;

namespace Lantern.Tests;

public sealed class FusingTests : AtTheForge
{
    private const int BlueSword = 20211, PurpleSword = 20311, BlueFlute = 200211, PurpleDrum = 200311;

    public FusingTests()
    {
        Wear(BlueSword);
        Wear(200411);
        Give(Gold, 10_000);
    }

    [Fact]
    public void Two_pieces_are_refused_and_three_melt_into_a_better_one()
    {
        Give(BlueFlute, 2);
        Give(200210, 1);
        Give(PurpleDrum, 1);
        Open(EquipFunction.Compose);
        Press("materialItem_tf/2");
        Assert.Equal(2, Seen<EquipSelectPanelView>().equipItem_grid.GetChildList().Count);
        Press("Fine Bone Flute");
        Press("Fill the slots");
        Press("compose_go");
        Assert.Equal((BlueSword, 2, 10_000), (WornWeapon, Player.Count(BlueFlute), Player.Count(Gold)));
        Assert.Contains("Fusing takes 3", Words);

        Player.Reward(new Pile(BlueFlute, 1) { Bound = true });
        Hands.Wait(0.3f);
        Press("Fill the slots");
        // Whoever looks at another piece begins anew.
        foreach (var row in new[] { 1, 0 }) Tap(Seen<EquipListView>().Cells[row].itemClick_go);
        Press("compose_go", 2);
        Assert.Equal((BlueSword, 3), (WornWeapon, Player.Count(BlueFlute)));
        // What is chosen by hand is not chosen again.
        Press("materialItem_tf/2");
        Press("Fine Bone Flute");
        Press("Fill the slots");
        Sight.Is("""
            Fine Magpie Sword | • | Four into one
            [Fine Magpie Sword] | (row-on) | Lv 50 | Fine Magpie Sword
            [Fine Spirit Drum] | Fine Spirit Drum
            Lv 50 | Three pieces from your bag melt into the chosen one, and it rises by one quality.  They must be of its quality and level. Stars, gems and signatures stay where they are.
            [Fine Bone Flute] | Fine Bone Flute
            Lv 50 | [Fine Magpie Sword]
            [Fine Bone Flute] | Fine Bone Flute
            Lv 50
            [Fine Bone Flute] | Fine Bone Flute
            Lv 45 | It takes
            [Fine Bone Flute] | [Fine Bone Flute] | [Fine Bone Flute] | (money-gold) | 3300
            (tick-on) | Show pieces in the bag | Blue pieces of level 50 | Fill the slots | Fuse
            """, Seen<EquipComposePanelView>());
        Assert.All(Seen<EquipComposePanelView>().materialItem_tf.Children, slot => Assert.False(slot.Part("img_jia1").ActiveSelf));
        var left = 10_000 - Price(Seen<EquipComposePanelView>().consumeMoney_go);
        Press("compose_go", 2);
        Assert.Equal((PurpleSword, 0, left), (WornWeapon, Player.Count(BlueFlute), Player.Count(Gold)));
        Assert.True(Player.Role.Items[Weapon].Bound);
        AssertCounted();
        Assert.Equal(PurpleSword, Seen<EquipComposePanelView>().selectEquipItem!.ItemIt!.mTypeID);
        Assert.All(Seen<EquipComposePanelView>().materialItem_tf.Children, slot => Assert.False(slot.Part("item").ActiveSelf));
    }

    [Fact]
    public void The_tick_for_pieces_of_the_bag_outlasts_a_login()
    {
        Open(EquipFunction.Compose);
        Press("showBag_go");
        Assert.False(Seen<EquipComposePanelView>().list.showBagFlag_go.ActiveSelf);
        LogInAgain();
        Open(EquipFunction.Compose);
        Assert.False(Seen<EquipComposePanelView>().list.showBagFlag_go.ActiveSelf);
        // A piece that he brings from the bag is there all the same.
        Give(BlueFlute, 1);
        Open(EquipFunction.Compose, Player.Role.Items.Single(place => place.Value.Type == BlueFlute).Key);
        Assert.Equal(BlueFlute, Seen<EquipComposePanelView>().selectEquipItem!.ItemIt!.mTypeID);
    }

    [Theory]
    [InlineData(Weapon, 0, 0, 1)]
    [InlineData(0, 0, 1, 2)]
    [InlineData(0, Weapon, 1, 2)]
    [InlineData(Weapon, 0, 1, 3)]
    [InlineData(Weapon, 0, 1, 9)]
    public void No_piece_counts_twice_and_none_that_is_worn_or_does_not_match(int main, int first, int second, int third)
    {
        Give(BlueFlute, 3);
        Give(200111, 1);
        ToServer.EquipSystem.FuseEquipment(new() { nMainEqpPos = main, nAssistiveEqpPos = { first, second, third } });
        Hands.Wait(0.5f);
        Assert.Equal((BlueSword, 3, 10_000), (WornWeapon, Player.Count(BlueFlute), Player.Count(Gold)));
    }

    [Fact]
    public void The_pieces_of_gear_chests_fit_each_other_and_their_opener()
    {
        Give(3051, 4);
        var (position, chests) = Player.Role.Items.Single(place => place.Value.Type == 3051);
        Assert.True(World.Server.World.Get<GearChains>().Use(Player, new(Player, position, chests, JsonDB.Get_itemdefDB(3051)!, 4)));
        var pieces = Player.Role.Items.Where(place => place.Key >= 0).Select(place => place.Value.Type).ToList();
        Assert.Equal(4, pieces.Count);
        Assert.All(pieces, type => Assert.Contains(type, new[] { BlueSword, 30211, BlueFlute }));
        const int OtherSchool = 102;
        Assert.All(GearChains.Fitting(OtherSchool, Player.Level, 2), row => Assert.Contains(row._need_job, new[] { 0, OtherSchool }));
    }
}
