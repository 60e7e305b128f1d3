using hero;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class HeroTests : AtTheForge
{
    private const int Ration = 6401, Letter = 6405, FirstCard = 6500, FirstSoul = 6520;
    private const int Meng = 1, Xi = 2, Ruo = 9;

    private Heroes.HeroHall Own => Player.Keep<Heroes.HeroHall>();

    private static XiaKePanelLogic Known => ModelManager.Instance.Get<XiaKePanelLogic>();

    [Fact]
    public void OneIsCalledFedAndGivenAStar()
    {
        Give(CardOf(Xi), 1);
        Give(Ration, 3);
        Give(SoulOf(Xi), 20);
        Open(Heroes.Roster);
        Assert.Contains("Ready to join", Words);
        Sight.Is("""
            Together they give | With you 0/12 | Red 0/4 | Orange 0/4 | Influence | (nation-1) | 0 | (nation-2) | 0 | (nation-3) | 0
            (A) | • | (SS) | (SS) | (SS)
            No heroes yet
            Power 0
            Two-Knife Xi | The Sun Marshal | Princess Anhe | Aunt Thunder
            Ready to join | Souls 0/25 | Souls 0/25 | Souls 0/25
            Your position
            Guest of the Hall | (SS) | (S) | (S) | (S)
            Life | 18 | +18
            Base attack | 0 | +1
            Power 3
            Lady Heron | The Star Reader | The Plum Dancer | Anvil Kong
            Influence | (nation-1) | 0/4 | Souls 0/25 | Souls 0/20 | Souls 0/20 | Souls 0/20
            Rise | (S) | (A) | (A) | (B)
            """, Seen<XiaKePanelView>());
        var life = Player.Traits[Trait.Life];
        Press("Two-Knife Xi", 1);
        Press("Call hero", 6);
        Sight.Is("""
            Your heroes
            (A)
            Two-Knife Xi
            (star-purple)
            (nation-3) | 6 | (nation-1) | 3
            Two knives, no patience.
            (button-grey) | Close
            """, Seen<XiaKeResultPanelView>());
        // Her card is enough: the soul stones stay.
        Assert.Equal((11, 0, 20), (Own.Heroes[Xi].Stars, Player.Count(CardOf(Xi)), Player.Count(SoulOf(Xi))));
        Assert.True(Player.Traits[Trait.Life] > life);
        Press("closeBtn_go/close_go", 1);

        Press("upLevel_go");
        Sight.Is("""
            Hero
            • | •
            Level 1 | Aptitude 71 | Details | (tab-top-on) | Level
            (A) | Strength
            Life | 27 | +3
            Base attack | 1
            Two-Knife Xi
            (star-purple)
            (nation-3) | 6 | (nation-1) | 3 | Next level
            Two knives, no patience. | 0% | 0/1
            •
            [Field Ration] | You have 3 | Raise level
            Power | 7
            """, Seen<XiaKeDetailPanelView>());
        for (var i = 0; i < 3; i++) Press("Raise level", 1.2f);
        Assert.Equal((4, 0), (Own.Heroes[Xi].Level, Player.Count(Ration)));
        var page = Seen<XiaKeDetailPanelView>();
        // All of it went into the last level.
        Assert.Equal((0, "0/2"), (page.upLevel_JinDu_spr.FillAmount, page.upLevel_JinDu_lbl.Text));
        Press("detail_go");
        Press("Next star", 1);
        Assert.Equal((12, 15), (Own.Heroes[Xi].Stars, Player.Count(SoulOf(Xi))));
        Sight.Is("""
            Hero
            •
            Level 4 | Aptitude 71 | (tab-top-on) | Details | Level
            (A) | Strength | Influence
            Life | 40 | +4 | (nation-1) | Dawn | 4 | +1
            Base attack | 1 | (nation-2) | Frost | 0
            (nation-3) | Ember | 8 | +2
            Two-Knife Xi
            (star-purple) | (star-purple) | She joined for the travelling. So far it has been mostly running.
            (nation-3) | 6 | (nation-1) | 3
            Next star
            Two knives, no patience.
            •
            [Soul of Two-Knife Xi] | 100% | 15/10 | Next star
            Power | 10
            """, Seen<XiaKeDetailPanelView>());
        Assert.Equal(Player.Traits[Trait.Life] - life, Known.attrNodesInfo.Single(value => value.nAttrKey == (int)Trait.Life).nAttrVal);
        Press("upLevel_go");
        Assert.Contains("Life | 40 | +3", Sight.Of(page));
        page.CloseClick();
        Hands.Wait(0.5f);
        Sight.Is("""
            Together they give | With you 1/12 | Red 0/4 | Orange 0/4 | Influence | (nation-1) | 4 | (nation-2) | 0 | (nation-3) | 8
            Life | +40 | (A) | Level 4 | • | (SS) | (SS) | (SS)
            Base attack | +1
            Power 10
            Two-Knife Xi | The Sun Marshal | Princess Anhe | Aunt Thunder
            (star-purple) | (star-purple) | Souls 0/25 | Souls 0/25 | Souls 0/25
            Your position
            Guest of the Hall | (SS) | (S) | (S) | (S)
            Life | 18 | +18
            Base attack | 0 | +1
            Power 3
            Lady Heron | The Star Reader | The Plum Dancer | Anvil Kong
            Influence | (nation-1) | 4/4 | Souls 0/25 | Souls 0/20 | Souls 0/20 | Souls 0/20
            •
            Rise | (S) | (A) | (A) | (B)
            """, Seen<XiaKePanelView>());
        var card = Ui.Root.GetAllBelow<CompanionCardView>(inactive: false).Single(card => card.name_lbl.Text == "Two-Knife Xi");
        Assert.Equal("hero-3", card.ground_spr.SpriteName);

        LogInAgain();
        Assert.Equal((4, 12), (Known.actHeroList.Single().nLevel, Known.actHeroList.Single().nStar));
        // At the top there is nothing left to press, and one star is still to come.
        (Own.Heroes[Xi].Level, Own.Heroes[Xi].Stars) = (10, 14);
        Open(Heroes.Roster);
        Press("Two-Knife Xi", 1);
        Assert.Contains("15/20 | Next star", Sight.Of(Seen<XiaKeDetailPanelView>()));
        Press("upLevel_go");
        Assert.DoesNotContain("Raise level", Words);
    }

    /// <summary>First whom he can call, then those with him, and the rest by their aptitude.</summary>
    [Fact]
    public void TheRosterTakesItsNewOrderOnceHeHasLooked()
    {
        Give(CardOf(Xi), 1);
        Give(CardOf(Ruo), 1);
        Open(Heroes.Roster);
        Assert.Contains("Tea Mistress Ruo | Two-Knife Xi | The Sun Marshal | Princess Anhe", Sight.Of(Seen<XiaKePanelView>()));
        Press("Tea Mistress Ruo", 1);
        Press("Call hero", 6);
        Press("closeBtn_go/close_go", 1);
        Seen<XiaKeDetailPanelView>().CloseClick();
        Hands.Wait(0.5f);
        Assert.Contains("""
            Two-Knife Xi | Tea Mistress Ruo | The Sun Marshal | Princess Anhe
            Ready to join | (star-purple) | Souls 0/25 | Souls 0/25
            """, Sight.Of(Seen<XiaKePanelView>()));
    }

    [Fact]
    public void LettersBringCardsAndTheNextFreeOneWaits()
    {
        Give(Letter, 20);
        Open(Heroes.Recruiting);
        Assert.Equal(5, Price(Seen<XiaKeZhaoMuPanelView>().zhaoMu5.price_go));
        Sight.Is("""
            Letters
            Write a letter and see who answers. Somebody always does.
            (B) | (A) | (A) | (A) | (S)
            •
            Old Spear Meng | Brother Bell | Two-Knife Xi | Tea Mistress Ruo | Inkstone Pei
            (star-blue) | (star-purple) | (star-purple) | (star-purple) | (star-orange)
            With every card come 2 soul stones.
            Free draws: 2 | (31001) | 5
            •
            Free | Write five
            (tick-off) | Skip the show | Left today: 20
            """, Seen<XiaKeZhaoMuPanelView>());
        Twice("Free", 4);
        Assert.Equal("1", Seen<XiaKeResultPanelView>().costGold_lbl.Text);
        // What names the gains waits until their cards were seen.
        var lines = Ui.Root.GetBelow<ChatMessage>()!;
        Assert.True(lines.isTreeDoAnim);
        Assert.Equal((20, 1), (Player.Count(Letter), Cards()));
        Press("closeBtn_go/close_go", 1);
        Assert.False(lines.isTreeDoAnim);
        Assert.Contains("Free in 00:29:", Words);
        LogInAgain();
        Open(Heroes.Recruiting);
        var offer = Ui.Root.GetBelow<DrawOfferView>(inactive: false)!;
        offer.SetFree(1, seconds: 1);
        Assert.False(offer.IsFree);
        Hands.Wait(1.5f);
        Assert.True(offer.IsFree);
        Press("gou_go");
        Twice("Write five", 1);
        Twice("Write five again", 1);
        Assert.Equal((10, 11), (Player.Count(Letter), Cards()));
        Press("closeBtn_go/close_go", 1);

        Assert.Contains("Left today: 9", Words);
        Give(Letter, 10);
        Assert.Contains("""
            (31001) | 1 | (31001) | 5
            Write | Write five
            Free in __:__:__
            (tick-on) | Skip the show | Left today: 9
            """, Sight.Of(Seen<XiaKeZhaoMuPanelView>()));
        Press("Write five", 1);
        Press("closeBtn_go/close_go", 1);
        Press("Write five", 1);
        Assert.Contains("Fewer than five letters left today.", Words);
        Assert.Equal((15, 16), (Player.Count(Letter), Cards()));
        // Each also brings two soul stones and ten points.
        Assert.Equal((32, 160), (JsonDB.HeroCfgDBDict.Keys.Sum(hero => Player.Count(SoulOf(hero))), Player.Count(Money.HeroPoints)));

        // Each tab makes way for the other.
        foreach (var (tab, letters) in new[] { ("Roster", false), ("Recruit", true), ("Roster", false) })
        {
            Press(tab, 1);
            Assert.Equal((letters, !letters), (Is<XiaKeZhaoMuPanelView>(), Is<XiaKePanelView>()));
        }

        // The second click pays for no other draw.
        void Twice(string button, float seconds)
        {
            var place = Hands.PlaceOf(button);
            Hands.Tap(place);
            Hands.Wait(0.15f);
            Hands.Tap(place);
            Hands.Wait(seconds);
        }

        static bool Is<T>() where T : Component => Ui.Root.GetBelow<T>(inactive: false);

        int Cards() => JsonDB.HeroCfgDBDict.Keys.Sum(hero => Player.Count(CardOf(hero)));
    }

    [Fact]
    public void EachFiveStarsAreAColour()
    {
        (int Stars, int Grade, int Lit)[] cases = [(0, 0, 0), (1, 1, 1), (5, 1, 5), (6, 2, 1), (25, 5, 5)];
        Assert.All(cases, each => Assert.Equal((each.Grade, each.Lit), (StarColours.GradeOf(each.Stars), StarColours.LitOf(each.Stars))));
    }

    [Fact]
    public void TheOneFreeVisitOfADayComesBackWithTheNext()
    {
        Command("/time 03:00");
        Open(Heroes.Recruiting);
        Press("contentLeft_go/right_go");
        Sight.Is("""
            Visits
            Call on them at home. The best heroes seldom answer letters.
            (SS) | (SS) | (SS) | (SS) | (S)
            •
            The Sun Marshal | Princess Anhe | Aunt Thunder | Lady Heron | The Star Reader
            (star-red) | (star-red) | (star-red) | (star-red) | (star-orange)
            With every card come 5 soul stones.
            Free draws: 1 | (money-jade) | 180!
            •
            Free | Visit five
            (tick-off) | Skip the show | Left today: 10
            """, Seen<XiaKeZhaoMuPanelView>());
        Press("Free", 4);
        Press("closeBtn_go/close_go", 1);
        Assert.Contains("Free in 01:59:", Words);
        // The arrow back to the letters promises a free draw, the way here no longer does.
        var page = Seen<XiaKeZhaoMuPanelView>();
        Assert.Equal((true, false), (page.leftBtnRp_go.ActiveSelf, page.rightBtnRp_go.ActiveSelf));
        Assert.Contains("Left today: 9", Words);
        Command("/time 05:00");
        Assert.DoesNotContain("Free in", Words);
        Assert.Contains("Left today: 10", Words);
        // On a slow line a second press comes before the answer, and pays for nothing.
        Give(Letter, 10);
        for (var tap = 0; tap < 2; tap++) TouchEvents.Of(page.zhaoMu5.draw_go).Clicked!(page.zhaoMu5.draw_go);
        Hands.Wait(0.5f);
        Assert.Equal(5, Player.Count(Letter));
    }

    [Fact]
    public void HisFriendsLiftHim()
    {
        Own.Heroes[Meng] = new() { Stars = 6 };
        // He has no letter, so this draw comes to nothing.
        Open(Heroes.Recruiting);
        Press("Write five", 1);
        UIManager.GetInstance().CloseAll();
        Open((0, CardOf(Ruo)), (1, CardOf(Ruo)));
        TapCell(Bag, 0);
        Press("Use", 1);
        // She is presented alone before the results, which offer no draw to repeat.
        Sight.Is("""
            (A)
            Tea Mistress Ruo
            (star-purple)
            (nation-2) | 6 | (nation-1) | 3
            Nobody fights before the second cup.
            """, Seen<GetNewXiaKePanelView>());
        Assert.Contains("Nobody fights before the second cup.", Words);
        Assert.Null(Ui.Root.GetBelow<XiaKeResultPanelView>());
        Hands.Wait(5);
        Assert.False(Seen<XiaKeResultPanelView>().zhaoMu_go.ActiveSelf);
        Assert.True(Own.Heroes.ContainsKey(Ruo));
        Press("closeBtn_go/close_go", 1);
        // Her second card is of no other use.
        TapCell(Bag, 0);
        Press("Use", 1);
        Assert.Equal((0, 5, 40), (Player.Count(CardOf(Ruo)), Player.Count(SoulOf(Ruo)), Player.Count(Money.HeroPoints)));
        Give(CardOf(Ruo), 3);
        My.Session.BagUseItem(Player.Role.Items.Single(item => item.Value.Type == CardOf(Ruo)).Key, CardOf(Ruo), 3, 0, 0);
        Hands.Wait(0.5f);
        Assert.Equal((0, 20, 160), (Player.Count(CardOf(Ruo)), Player.Count(SoulOf(Ruo)), Player.Count(Money.HeroPoints)));

        Open(Heroes.Roster);
        var life = Player.Traits[Trait.Life];
        Press("Rise", 1);
        Assert.Equal((2, 2, life + 18), (Own.Position, Known.nOfficialPositionId, Player.Traits[Trait.Life]));
        Assert.Contains("Keeper of the List", Words);
        Sight.Is("""
            Together they give | With you 1/12 | Red 0/4 | Orange 0/4 | Influence | (nation-1) | 7 | (nation-2) | 8 | (nation-3) | 0
            Life | +54 | (A) | Level 1 | • | (SS) | (SS) | (SS)
            Armour | +1
            Base attack | +1
            Power 14
            Tea Mistress Ruo | The Sun Marshal | Princess Anhe | Aunt Thunder
            (star-purple) | Souls 0/25 | Souls 0/25 | Souls 0/25
            Your position
            Keeper of the List | (SS) | (S) | (S) | (S)
            Life | 36 | +18
            Base attack | 1 | +1
            Power 9
            Lady Heron | The Star Reader | The Plum Dancer | Anvil Kong
            Influence | (nation-2) | 8/14 | Souls 0/25 | Souls 0/20 | Souls 0/20 | Souls 0/20
            Rise | (S) | (A) | (A) | (B)
            """, Seen<XiaKePanelView>());
        Press("Rise", 1);
        Assert.Equal(2, Own.Position);
        Tell(1012, 5, new S_C_UpOfficialPositionResult { nOfficialPositionId = 5 });
        Assert.False(Seen<XiaKePanelView>().cost_go.ActiveSelf);
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Own.Heroes[Meng] = new() { Stars = 7 };
        Own.Heroes[Ruo] = new() { Level = 10, Stars = 15 };
        Own.Position = 3;
        Give(SoulOf(Meng), 100);
        Give(SoulOf(Ruo), 100);
        Give(SoulOf(Xi), 14);
        Give(Ration, 5);
        Give(Letter, 4);
        ToServer.Hero.ActivateHero(new() { nHeroId = Meng });
        ToServer.Hero.ActivateHero(new() { nHeroId = Xi });
        ToServer.Hero.ActivateHero(new() { nHeroId = 99 });
        // His next star needs a higher level.
        ToServer.Hero.RaiseStarsOfHero(new() { nHeroId = Meng });
        ToServer.Hero.RaiseLevelOfHero(new() { nHeroId = Xi });
        // She has reached the top.
        ToServer.Hero.RaiseStarsOfHero(new() { nHeroId = Ruo });
        ToServer.Hero.RaiseLevelOfHero(new() { nHeroId = Ruo });
        ToServer.Hero.RecruitHeroes(new() { nType = 1, nCount = 5 });
        ToServer.Hero.RecruitHeroes(new() { nType = 1, nCount = 2 });
        ToServer.Hero.RecruitHeroes(new() { nType = 1, nCount = -5 });
        ToServer.Hero.RecruitHeroes(new() { nType = 3, nCount = 1 });
        ToServer.Hero.PromotionToNextOfficialPosition();
        Hands.Wait(0.5f);
        Assert.Equal((100, 100, 14), (Player.Count(SoulOf(Meng)), Player.Count(SoulOf(Ruo)), Player.Count(SoulOf(Xi))));
        Assert.Equal((5, 4), (Player.Count(Ration), Player.Count(Letter)));
        Assert.Equal((2, 7, 3), (Own.Heroes.Count, Own.Heroes[Meng].Stars, Own.Position));

        // Without a card soul stones call her.
        Give(SoulOf(Xi), 2);
        ToServer.Hero.ActivateHero(new() { nHeroId = Xi });
        Hands.Wait(0.5f);
        Assert.Equal((11, 1), (Own.Heroes[Xi].Stars, Player.Count(SoulOf(Xi))));
    }

    [Fact]
    public void StrangeAnswersBreakNoPage()
    {
        Open(Heroes.Roster);
        Tell(1012, 2, new S_C_UpdateHeroData { data = { new() { nHeroId = 99 } }, totalHeroAttr = { new() { nAttrKey = 9 } } });
        Tell(1012, 3, new S_C_SingleHeroDetail());
        Tell(1012, 3, new S_C_SingleHeroDetail { data = { new HeroDataNode { nHeroId = 99 } } });
        Tell(1012, 5, new S_C_UpOfficialPositionResult { nOfficialPositionId = 99 });
        Tell(1012, 7, new S_C_RecruitResult { list = { new RecruitResultNode { nId = 1 } } });
        Hands.Wait(4);
        Press("closeBtn_go/close_go", 1);
        Tell(1012, 7, new S_C_RecruitResult());
        Hands.Wait(4);
        Press("closeBtn_go/close_go", 1);
        Assert.Null(Ui.Root.GetBelow<XiaKeResultPanelView>());
    }

    private static int CardOf(int hero) => FirstCard + hero - 1;

    private static int SoulOf(int hero) => FirstSoul + hero - 1;
}
