using CardSystem;
using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>By taps, as the player does it; only what no page would send is said to the server directly.</summary>
public sealed class CardTests : AtTheForge
{
    private const int Pass = 6406, Pack = 6452, Spirit = Money.Spirit, BoundJade = Money.BoundJade;
    private const int Smith = 5010102, Tao = 5010108, Luo = 5010103, Su = 5010104, Elder = 5010101, Ferryman = 5010106, Scholar = 5010107;
    private const int FatherAndSon = 1001, NamesInTheHall = 1004;

    /// <summary>Without the gift of Spirit.</summary>
    public CardTests() => Player.Pay(new Pile(Spirit, Player.Count(Spirit)));

    private SortedSet<int> Fates => Player.Keep<CardAlbum.Album>().Fates;

    private int Cards => JsonDB.card_itemDBDict.Keys.Sum(Player.Count);

    [Fact]
    public void TravelsBringCardsAndTheFirstIsFree()
    {
        Give(Pass, 10);
        Open(2219);
        Assert.Equal(9, Price(Seen<cardPlayItemView>().several.price_go));
        Sight.Is("""
            On Foot | By Carriage
            Down the road and back. You meet all sorts. | A better class of company: nobody below purple.
            Free draws: 3 | (31217) | 9 | Free draws: 1 | (31217) | 27!
            • | •
            Free | Ten travels | Free | Ten travels
            (tick-off) | Show the cards at once
            """, Seen<CardTravelPanelView>());
        Press("Free", 3);
        Assert.Equal((1, 10), (Cards, Player.Count(Pass)));
        Assert.Contains("Free in 00:09", Words);
        Sight.Is("""
            On Foot
            Down the road and back. You meet all sorts.
            (31217) | 1 | (31217) | 9
            Travel | Ten travels
            Free in __:__:__
            """, Seen<cardPlayItemView>());
        // A rest between the free ones: this one has its price.
        Press("Again", 3);
        Assert.Equal((2, 9), (Cards, Player.Count(Pass)));
        Press("Good");
        Press("Show the cards at once");
        Press("Ten travels");
        Assert.Equal((12, 0), (Cards, Player.Count(Pass)));
        Assert.Equal(10, Seen<GetTheCardPanelView>().itemParentArr.Count(place => place.Active));
        Assert.Equal(10, Sight.Of(Seen<GetTheCardPanelView>()).Count(letter => letter == '['));
        Press("Again");
        Assert.Equal(12, Cards);

        LogInAgain();
        Assert.Equal(12, JsonDB.card_itemDBDict.Keys.Sum(InterItemDef.GetItemNumInBag));
        Open(2219);
        Assert.Contains("Free in 00:09", Words);

        // By carriage one of a day is free, and the next follows at once.
        Give(Pass, 3);
        for (var i = 0; i < 2; i++) ToServer.CardSystem.PlayCardTravel(new() { tp = 2, subTp = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((14, 0), (Cards, Player.Count(Pass)));
        // The page hears of the new day.
        Assert.DoesNotContain(Ui.Root.GetAllBelow<cardPlayItemView>(inactive: false), travel => travel.IsFree);
        Command("/day");
        Assert.Contains(Ui.Root.GetAllBelow<cardPlayItemView>(inactive: false), travel => travel.IsFree);
    }

    [Fact]
    public void OfTwoQuickTravelsTheSecondIsShown()
    {
        Open(2219);
        Press("Show the cards at once");
        foreach (var card in new[] { Smith, Luo })
        {
            Player.Tell(new s_c_card_jhTrain_lottery { subTp = 1, cardItemList = { new CardItemInfo { itemId = card } } });
        }
        Hands.Wait(1);
        Assert.Equal([Luo], Seen<GetTheCardPanelView>().listId);
    }

    [Fact]
    public void ACardBecomesSpiritAndSpiritACard()
    {
        Give(Smith, 3);
        Give(Luo, 1);
        Open(CardAlbum.Bag);
        Press("Only those I have");
        Assert.Equal([Smith, Luo], CardBagPanelView.ShowCardList.Select(card => card._id).Order());
        Sight.Is("""
            All | (tab-sub-on) | Dawn | Frost | Ember | (tick-on) | Only those I have | Decompose spares
            (B) | (nation-1) | (B) | (nation-1)
            [Smith Tao] | [Auntie Luo]
            Smith Tao x3 | Auntie Luo x1
            It will hold. It had better. | You look thin. Sit.
            """, Seen<CardBagPanelView>());
        Press("Frost");
        Assert.Contains("No cards here yet", Words);
        Press("Dawn");
        Assert.Equal(2, CardBagPanelView.ShowCardList.Count);
        Press("All");
        UIManager.OpenPanel("cardinfo", Smith);
        Hands.Wait(1);
        Tap(Seen<CardInfoView>().close_go);
        Hands.Wait(0.5f);
        Assert.Null(Ui.Root.GetBelow<CardInfoView>(inactive: false));
        UIManager.OpenPanel("cardinfo", Smith);
        Hands.Wait(1);
        Assert.Contains("Father and Son", Words);
        Assert.StartsWith("""
            Card
            (B) | (nation-1) | Your Spirit | 0
            He hits iron all day so that he need not talk. His son would rather he talked.
            [Smith Tao] | You get | 12 | Decompose
            Smith Tao x3 | Fates 0/2 | Beauties' fates 0/0 | It takes | 60 | Make
            It will hold. It had better. | Father and Son | None
            The Whole Ferry | Where to get it
            """, Sight.Of(Seen<CardInfoView>()));
        Press("Decompose");
        Press("more");
        Sight.Is("""
            Decompose
            How many
            (31663) | 2 | Max
            You get | 24
            (button-grey) | Cancel | Decompose
            """, Seen<SolvePanelView>());
        Press("solvepanel/r_go");
        Assert.Equal((1, 24), (Player.Count(Smith), Player.Count(Spirit)));
        Assert.Contains("Smith Tao x1", Sight.Of(Seen<CardBagPanelView>()));

        Give(Spirit, 100);
        Press("Make");
        Assert.Contains("Making cards takes a VIP rank", Words);
        Press("Cancel");
        Player.Role.VipLevel = My.Character.mVipLevel = 1;
        Press("Make");
        // His Spirit is enough for two.
        for (var taps = 0; taps < 3; taps++) Press("more");
        Sight.Is("""
            Make a Card
            [Smith Tao]
            2 | (grey) | Max
            It takes | 120
            Smith Tao
            Held 1 | (button-grey) | Cancel | Make
            """, Seen<SolvePanelView>());
        Press("solvepanel/r_go", 3);
        Assert.Equal((3, 4), (Player.Count(Smith), Player.Count(Spirit)));
        var made = Seen<GetTheCardPanelView>();
        Assert.Contains("[Smith Tao]", Sight.Of(made));
        Tap(made.close_go);
        Hands.Wait(0.5f);
        Assert.False(CanTap(made.close_go));

        // Whoever has no rank is led to where he gets one.
        My.Character.mVipLevel = 0;
        Press("Make");
        Press("OK", 1);
        Assert.Contains("VIP 1 privileges", Words);
    }

    [Fact]
    public void FatesTakeNoCardsAndOpenTheNext()
    {
        foreach (var card in new[] { Smith, Elder, Ferryman, Scholar }) Give(card, 1);
        Open(CardAlbum.Collection);
        Press(Seen<CardCollectPanelView>().itemList[0].DB!._pic);
        // The page follows the bag.
        Give(Tao, 1);
        Hands.Wait(0.5f);
        Assert.Contains("First activate Father and Son", Words);
        Assert.Matches(@"Life \+?25\b", Words);
        Sight.Is("""
            By the River | Father and Son | Life +25    Base attack +1
            0% | 0/5 | [Smith Tao] | [Tao Jun]
            For the whole chapter | Activate
            Life +60
            Active fates give | Soup and Salve | Life +30    Base attack +1
            No fate of this chapter is active yet.
            [Auntie Luo] | [Healer Su] | (grey) | Activate
            Small Change | Life +35    Base attack +1
            [Trader Qiao] | [Ferryman Gu] | (grey) | Activate
            Find cards
            Names in the Hall | Life +40    Base attack +1
            (button-grey) | All chapters
            (grey)
            """, Seen<CardDetailsPageView>());
        var life = Player.Traits[Trait.Life];
        Activate(FatherAndSon);
        Assert.Equal([FatherAndSon], Fates);
        Assert.Equal((life + 25, 1), (Player.Traits[Trait.Life], Player.Count(Smith)));
        Assert.DoesNotContain("First activate Father and Son", Words);
        Activate(NamesInTheHall);
        Assert.Equal([FatherAndSon, NamesInTheHall], Fates);
        Assert.Contains("""
            By the River | Soup and Salve | Life +30    Base attack +1
            40% | 2/5
            """, Sight.Of(Seen<CardDetailsPageView>()));
        Assert.Contains("""
            Life | +65
            Base attack | +2
            """, Sight.Of(Seen<CardDetailsPageView>()));
        Seen<CardDetailsPageView>().CloseClick();
        Hands.Wait(0.5f);
        Sight.Is("""
            What the collection gives | Chapter | 1 | Chapter | 2 | Chapter | 3
            Life | +65
            Base attack | +2
            Some fates also raise your own values in percent. | (companion-32003) | (companion-33002) | (companion-33014)
            By the River | On the Road | High Halls
            40% | 2/5 | 0% | 0/5 | 0% | 0/5
            """, Seen<CardCollectPanelView>());
        // The last fate of a chapter brings what the whole chapter gives: 60, beside its own hundredth of his level's life.
        Fates.UnionWith([1002, 1003]);
        Player.Renew();
        life = Player.Traits[Trait.Life];
        Fates.Add(1005);
        Player.Renew();
        Assert.Equal(life + 60 + World.Server.World.Starter.Levels[50].Life / 100, Player.Traits[Trait.Life]);
        Press(Seen<CardCollectPanelView>().itemList[0].DB!._pic);
        ToServer.CardSystem.FatesOfChapter(new() { chapterId = 1 });
        Hands.Wait(0.5f);
        Assert.Contains("""
            Own Life | +1%
            Life | +130
            """, Sight.Of(Seen<CardDetailsPageView>()));
        Fates.ExceptWith([1002, 1003, 1005]);
        LogInAgain();
        Assert.Equal([FatherAndSon, NamesInTheHall], Fates);
    }

    [Fact]
    public void TheShopTakesSpirit()
    {
        Give(Spirit, 500);
        Open(221606);
        var first = Seen<CardShopPanelView>().itemList[0];
        var (card, price) = (first.DB!._item_id, first.DB._buy_cost_item_num);
        Assert.Contains("New", Words);
        Tap(first.card.buy_go);
        Hands.Wait(0.5f);
        Assert.Equal((1, 500 - price), (Player.Count(card), Player.Count(Spirit)));
        Assert.False(first.card.buy_go.ActiveSelf);
        Assert.Equal($"{500 - price}", Seen<CardShopPanelView>().price_lbl.Text);
        Give(BoundJade, 10);
        var jade = Player.Count(BoundJade);
        var before = Seen<CardShopPanelView>().itemList.Select(cell => cell.Goods!.itemIndex).ToArray();
        // The second tap of two pays for no other cards.
        var renew = Hands.PlaceOn(Seen<CardShopPanelView>().refresh_go);
        Hands.Tap(renew);
        Hands.Tap(renew);
        Hands.Wait(0.5f);
        Assert.NotEqual(before, Seen<CardShopPanelView>().itemList.Select(cell => cell.Goods!.itemIndex));
        // Whoever waits for the next hour has its cards when it strikes.
        before = [.. Seen<CardShopPanelView>().itemList.Select(cell => cell.Goods!.itemIndex)];
        World.Server.World.Get<Days>().Skip(TimeSpan.FromHours(1));
        Hands.Wait(1.5f);
        Assert.NotEqual(before, Seen<CardShopPanelView>().itemList.Select(cell => cell.Goods!.itemIndex));
        Assert.Equal(jade - 5, Player.Count(BoundJade));
        Tell(101, 21, new shopsystem.s_c_pShop_base_data
        {
            shopType = 6, refreshCostNum = 5, itemList =
            {
                new() { itemIndex = 601, extState = 1 }, new() { itemIndex = 602, state = 1 }, new() { itemIndex = 605 },
            },
        });
        Sight.Is("""
            Elder Wen | Smith Tao | Trader Qiao
            They are all smiling at you. | New
            [Elder Wen] | (stamp-sold-out) | [Smith Tao] | [Trader Qiao]
            (money-spirit) | 80 | (money-spirit) | 60 | (money-spirit) | 60
            Buy | Buy
            <32017>
            420
            New cards in __:__:__
            New cards | 5
            """, Seen<CardShopPanelView>());
        // Another shop answers: these goods and their fee stay.
        Tell(101, 21, new shopsystem.s_c_pShop_base_data { shopType = 1, refreshCostNum = 77 });
        Assert.Equal("5", Seen<CardShopPanelView>().refreshPrice_lbl.Text);
    }

    [Fact]
    public void SparesLeaveOneOfEach()
    {
        Give(Smith, 4);
        Give(Luo, 1);
        Open(CardAlbum.Bag);
        Press("Decompose spares");
        Assert.Equal((1, 1, 36), (Player.Count(Smith), Player.Count(Luo), Player.Count(Spirit)));
        Press("Decompose spares");
        Assert.Equal(36, Player.Count(Spirit));
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Give(Smith, 2);
        Give(Spirit, 30);
        var model = ModelManager.Instance.Get<CardSystemViewData>();
        model.Send_CardDecompositionBtn(Smith, 3);
        model.Send_CardDecompositionBtn(Smith, -2);
        model.Send_CardDecompositionBtn(Pass, 1);
        Player.Role.VipLevel = 1;
        model.Send_CardCompound(Smith, 1);
        model.Send_CardCompound(Smith, -1);
        model.Send_CardCompound(Smith, int.MaxValue);
        model.Send_CardTravelPlay(1, 2);
        model.Send_CardTravelPlay(1, 3);
        model.Send_CardTravelPlay(9, 1);
        model.Send_FateActiveBtn(1, 1);
        model.Send_FateActiveBtn(9, 9);
        model.Send_CardShopBuy(6, 999);
        Hands.Wait(0.5f);
        Assert.Equal((2, 30, 2), (Player.Count(Smith), Player.Count(Spirit), Cards));
        Assert.Empty(Fates);
    }

    [Fact]
    public void AnyCardCanLieInAPack()
    {
        Open((0, Pack));
        TapCell(Bag, 0);
        Press("Use");
        Assert.Equal((3, 0), (Cards, Player.Count(Pack)));
    }

    [Fact]
    public void StrangeAnswersBreakNoPage()
    {
        Open(CardAlbum.Collection);
        Tell(124, 1, new s_c_card_base_data { chapterList = { new ChapterInfo { chapterId = 99, activeNum = 1 } } });
        Tell(124, 1, new s_c_card_base_data { chapterList = { new() { chapterId = 2 }, new() { chapterId = 1, redpoint = 1 } } });
        Press(Seen<CardCollectPanelView>().itemList[0].DB!._pic);
        Tell(124, 2, new s_c_card_fate_data { fateList = { new FateNode { fateId = 77 }, new FateNode() } });
        Open(2219);
        Tell(124, 8, new s_c_card_jhTrain_lottery { cardItemList = { new CardItemInfo { itemId = 1 } } });
        Tell(124, 7, new s_c_card_jhTrain_data { list = { new JhTrainInfo { tp = 9, freeCD = 5, remainFreeNum = 1 } } });
        UIManager.OpenPanel("cardinfo", 5);
        Tell(124, 4, new s_c_card_tips_info { cardItemId = 5, fateKeyList = { 8 } });
        Assert.Contains("Where to get it", Words);
    }

    private void Activate(int fate)
    {
        Tap(Ui.Root.GetAllBelow<CardDetailsItemView>(inactive: false).Single(row => row.DB == JsonDB.Get_card_fateDB(fate)).active_go);
        Hands.Wait(1);
    }
}
