using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What happens when better gear comes into the bag.</summary>
public sealed class EquipOfferTests : MainScreen
{
    private const int StrawHat = 40010, WolfHood = 40020, CrestedHelm = 40030, RopeBelt = 70010, Charm = 190010, GlaiveOfOthers = 23041;

    private static DressEquipTipData Offers => Ui.Root.GetBelow<DressEquipTipData>(inactive: false)!;

    private int? Hat => Player.Role.Items.GetValueOrDefault(UtilEquipPos.Helmet)?.Type;

    [Fact]
    public void A_beginner_is_not_asked_and_sees_each_piece_land()
    {
        Command("/level 5");
        Give(StrawHat, Charm, RopeBelt);
        Assert.Equal(StrawHat, Hat);
        Assert.Equal(Charm, Player.Role.Items[UtilEquipPos.JadePendant].Type);
        Assert.True(Hands.WaitFor(() => Offers.changeItemData.mInterItem?.mTypeID == StrawHat));
        Assert.Empty(Landed());
        Assert.True(Hands.WaitFor(() => Landed().Count == 2));
        Assert.True(Hands.WaitFor(() => !Offers.autoUseObj.ActiveSelf));
        Assert.False(Offers.mObj.ActiveSelf);
        // One more of what he wears stays in the bag.
        Give(StrawHat);
        Assert.False(Hands.WaitFor(() => Offers.autoUseObj.ActiveSelf, 2));

        static List<RoleEquipData> Landed() =>
            Offers.equipGrid.Node.GetAllBelow<RoleEquipData>().FindAll(slot => slot.mInterItem?.mTypeID is StrawHat or RopeBelt);
    }

    [Fact]
    public void A_piece_from_the_ground_is_put_on_like_any_other()
    {
        var lying = new LyingItem(new Pile(StrawHat, 1), JsonDB.Get_itemdefDB(StrawHat)!, Player, Player);
        Player.Place!.Add(lying);
        Hands.Wait(0.5f);
        Assert.Null(Hat);
        XmlDataParse.TryPickupItem(Player.X, Player.Y);
        Assert.True(Hands.WaitFor(() => Offers.changeItemData.mInterItem?.mTypeID == StrawHat));
        Assert.Equal(StrawHat, Hat);
    }

    [Fact]
    public void Later_he_is_asked_and_silence_puts_it_on_but_closing_does_not()
    {
        Command("/level 15");
        AwaitOffer(WolfHood);
        Sight.Is("""
            Better gear
            [Wolf Hood]
            Wolf Hood
            Equip (9)
            """, Offers);
        Assert.True(Offers.TipArrow.ActiveSelf);
        Hands.Wait(8.5f);
        Assert.Null(Hat);
        Hands.Wait(1);
        Assert.Equal(WolfHood, Hat);
        AwaitOffer(CrestedHelm);
        Offers.Close_Click();
        Assert.True(Hands.WaitFor(() => !Offers.mObj.ActiveSelf));
        Give(StrawHat, WolfHood, GlaiveOfOthers);
        Command("/level 16");
        Assert.False(Hands.WaitFor(() => Offers.mObj.ActiveSelf, 12));
        Assert.Equal(WolfHood, Hat);
    }

    [Fact]
    public void What_was_too_high_for_him_is_put_on_at_his_new_level()
    {
        Command("/level 14");
        Give(CrestedHelm);
        Hands.Wait(12);
        Assert.Null(Hat);
        Command("/level 15");
        Assert.True(Hands.WaitFor(() => Hat == CrestedHelm, 40));
    }

    [Theory]
    [InlineData(WolfHood)]
    [InlineData(CrestedHelm)]
    public void What_he_has_put_on_by_hand_is_never_exchanged_for_worse(int byHand)
    {
        Command("/level 15");
        Give(StrawHat);
        Assert.True(Hands.WaitFor(() => Hat == StrawHat, 12));
        AwaitOffer(RopeBelt);
        Give(WolfHood);
        if (byHand != WolfHood) Give(byHand);
        Session.BagUseItem(InterMsg.InterItemDef.GetPosListInBag(byHand)[0], byHand, 1, 0, 0);
        Hands.Wait(0.3f);
        Offers.Button_Click();
        Hands.Wait(12);
        Assert.Equal(byHand, Hat);
        Assert.Equal(RopeBelt, Player.Role.Items[UtilEquipPos.Belt].Type);
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(7, 1)]
    [InlineData(8, 1)]
    public void Some_things_wait_for_the_button_and_some_are_offered_once(int useType, int times)
    {
        const int Thing = 3005;
        JsonDB.Get_itemdefDB(Thing)!._use_type = useType;
        var offered = 0;
        for (var i = 0; i < 2; i++)
        {
            Give(Thing);
            Hands.Wait(11);
            if (Offers.mObj.ActiveSelf) offered++;
            Offers.Close_Click();
            Hands.Wait(0.3f);
        }
        Assert.Equal(times, offered);
    }

    [Fact]
    public void Goods_beyond_what_an_errand_asks_for_are_offered_each_time_and_wait_for_an_answer()
    {
        const int Goods = 3005, Find = 3006, Errand = 5001;
        JsonDB.Get_itemdefDB(Find)!._use_type = 3;
        var row = JsonDB.Get_itemdefDB(Goods)!;
        (row._use_type, row._business_task_price, row._tag_items_type) = (0, 1, 1);
        JsonDB.Get_taskRunBusinessRateDB(Errand)!._task_type = 4;
        JsonDB.taskRunBusinessDBDict[Errand * 100 + 1] = new() { _t_target = Goods.ToString(), _t_target_num = 1 };
        My.Character.mTasks[Errand] = new() { mTaskID = Errand, mState = 1 };
        Hands.Wait(11);
        Give(Goods);
        Hands.Wait(2);
        Assert.Null(Offers.CurShowItem);
        Give(Goods);
        Hands.Wait(2);
        // The market is still closed to him.
        Assert.Null(Offers.CurShowItem);
        JsonDB.Get_system_openDB(Functions.AuctionShelf)!._t_level_active = 1;
        for (var time = 0; time < 2; time++)
        {
            AwaitOffer(Goods);
            Hands.Wait(20);
            Assert.True(Offers.mObj.ActiveSelf);
            // In a dungeon they would stand before the fight, and before what is found there.
            Global.MapRow!._scene_type = 1;
            Hands.Wait(1.1f);
            Assert.False(Offers.mObj.ActiveSelf);
            AwaitOffer(Find);
            Offers.Close_Click();
            Hands.Wait(1.1f);
            Assert.Null(Offers.CurShowItem);
            Global.MapRow!._scene_type = 0;
            Hands.Wait(1.1f);
            Assert.True(Offers.mObj.ActiveSelf);
            Offers.Close_Click();
            Assert.True(Hands.WaitFor(() => Offers.CurShowItem is null));
        }
    }

    [Fact]
    public void Of_two_pieces_with_god_power_for_one_place_only_the_finer_is_offered()
    {
        const int Helm = 181101, FinerHelm = 181201;
        Command("/level 40");
        AwaitOffer(FinerHelm);
        Give(Helm);
        Assert.DoesNotContain(Offers.ItemList, waiting => waiting.mTypeID == Helm);
        Offers.Close_Click();
        Hands.Wait(3);
        Assert.Null(Offers.CurShowItem);
        // Gear with god power is put on however its offer ends.
        Assert.True(Bags.IsWorn(Player.Role.Items.Single(piece => piece.Value.Type == FinerHelm).Key));
    }

    [Fact]
    public void A_link_to_use_a_thing_offers_it_again()
    {
        Command("/level 15");
        AwaitOffer(WolfHood);
        Offers.Close_Click();
        Assert.True(Hands.WaitFor(() => Offers.CurShowItem is null));
        XmlDataParse.mInstance!.ParseLinkText($"event:local_useitem_{WolfHood}", "", false, 0, false);
        Assert.True(Hands.WaitFor(() => Offers.CurShowItem?.mTypeID == WolfHood));
    }

    private void Give(params int[] types)
    {
        foreach (var type in types) Player.Reward(new Pile(type, 1));
        Hands.Wait(0.2f);
    }

    private void AwaitOffer(int type)
    {
        Give(type);
        Assert.True(Hands.WaitFor(() => Offers.CurShowItem?.mTypeID == type));
    }
}
