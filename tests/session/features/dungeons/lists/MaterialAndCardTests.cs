using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class MaterialAndCardTests : InADungeon
{
    private const int Whetstone = 3005, Hay = 4601, Charm = 4001;

    [Fact]
    public void EachMaterialDungeonHasItsOwnEntriesAndGivesWhatItShows()
    {
        Command("/veteran");
        var (stones, hay, charms) = (Player.Count(Whetstone), Player.Count(Hay), Player.Count(Charm));
        Open("Materials");
        var page = Ui.Root.GetBelow<MaterialsPanelView>(inactive: false)!;
        Assert.All(page.itemList, place => Assert.Equal("Left: 2", place.count_lbl.Text));
        Hands.Tap("The Fodder Store");
        Hands.Wait(0.5f);
        Assert.Contains(Hay, page.award_tf.Node.GetAllBelow<PubItemView>(inactive: false).Select(award => award.itemParam!.mTypeID));
        var sweep = Hands.PlaceOf("one_go");
        Hands.Tap(sweep);
        Hands.Wait(0.2f);
        Hands.Tap(sweep);
        Hands.Wait(1);
        Assert.Equal((stones, hay + 15, charms - 1), (Player.Count(Whetstone), Player.Count(Hay), Player.Count(Charm)));
        Assert.Equal("Left: 1", page.count_lbl.Text);
        Sight.Is("""
            • | • | •
            The Smith's Vein | The Fodder Store | The Moulting Roost
            From Lv 14 | From Lv 14 | From Lv 14
            (1048) | (1235) | (cell-on) | (1037)
            Suggested power 650 | Suggested power 650 | Suggested power 650
            Left: 2 | Left: 1 | Left: 2
            Rewards | (31185) | 1 | Left: 1
            • | •
            [Hay 15] | [Hoof Pill 10] | [Bloodroot 8] | [Dried Fish 15] | Sweep | Enter
            Once you have won here, a sweep gives the same at once.
            """, page);
        // On a slow line the answer to a sweep finds another place chosen, which can be swept at once.
        Hands.Tap("The Smith's Vein");
        Player.Tell(new clfb.Msg_S2C_RetSweep { bSuccess = true, enterNum = 1 });
        Hands.Wait(0.5f);
        Assert.Equal(("Left: 2", true), (page.count_lbl.Text, CanTap(page.one_go)));
        Hands.Tap("The Fodder Store");
        Hands.Wait(0.5f);
        Hands.Tap("Enter");
        AwaitFight();
        Assert.Contains("The Fodder Store", Left);
        Win();
        Assert.Equal(hay + 30, Player.Count(Hay));
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        SystemOpenUtil.OpenPanel(113104);
        Hands.Wait(1);
        // The one it was opened for is chosen, and has none left; the others have.
        Hands.Tap("Enter");
        Hands.Wait(0.5f);
        Assert.Contains("no entries left", Words);
        Hands.Tap("The Smith's Vein");
        Hands.Wait(0.5f);
        Hands.Tap("Enter");
        AwaitFight();
    }

    [Fact]
    public void AnAnswerForAnotherKindChangesNothing()
    {
        Command("/veteran");
        Open("Gold dungeon");
        Player.Tell(new JingYanFuBen.Msg_S2C_OpenPanel { copyId = 3580001, enterNum = 2 });
        Player.Tell(new StoryCopy.Msg_S2C_OpenPanel { copyId = 1040002 });
        Hands.Wait(0.5f);
        Hands.Tap("Enter");
        AwaitFight();
        Assert.Equal(3570001, Run.Id);
    }

    [Fact]
    public void ABossOfFiveStarsIsGivenUpOnlyAfterAQuestion()
    {
        Command("/veteran");
        var jade = Player.Count(Money.BoundJade);
        // His rank draws anew for nothing, once.
        ToServer.cardCopy.NewBossForCardDungeon();
        Hands.Wait(0.5f);
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Player.Role.VipLevel = 0;
        Open("Card dungeon");
        Command("/card 4");
        var page = Ui.Root.GetBelow<GlodPanelView>(inactive: false)!;
        Assert.Equal(31111, page.model_spr.Node.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID);
        Assert.Equal(4, page.star_tf.Children.Count(star => star.Get<Sprite>()!.SpriteName == "star"));
        Sight.Is("""
            The Ivory Clown
            <31111>
            ★★★★☆
            Rewards | (money-jade-bound) | 20 | Left: 2
            •
            [Spirit 80] | [Travel Pass 2] | [Pack of Cards] | Draw another | Enter
            """, page);
        Command("/card 5");
        Hands.Tap("Draw another");
        Hands.Wait(1);
        Hands.Tap("Cancel");
        Hands.Wait(1);
        Assert.Equal(jade, Player.Count(Money.BoundJade));
        Hands.Tap("Draw another");
        Hands.Wait(1);
        Hands.Tap("OK");
        Hands.Wait(1);
        Assert.Equal(jade - 20, Player.Count(Money.BoundJade));
        foreach (var answers in new string[][] { ["Do not ask again today", "OK"], [] })
        {
            Command("/card 5");
            // The second tap of two pays for no other boss.
            var draw = Hands.PlaceOf("Draw another");
            Hands.Tap(draw);
            Hands.Tap(draw);
            Hands.Wait(1);
            foreach (var answer in answers) Hands.Tap(answer);
            Hands.Wait(1);
        }
        Assert.Equal(jade - 60, Player.Count(Money.BoundJade));
        Player.Today<CardDungeon.CardRefreshes>()[359] = 10;
        ToServer.cardCopy.NewBossForCardDungeon();
        Hands.Wait(0.5f);
        Assert.Equal(jade - 60, Player.Count(Money.BoundJade));
        Command("/card 3");
        var boss = Player.Keep<CardDungeon.CardDrawn>().Boss;
        Hands.Tap("Enter");
        AwaitFight();
        // The next one is another.
        Assert.NotEqual(boss, Player.Keep<CardDungeon.CardDrawn>().Boss);
        Win();
        Assert.Contains("The Pale Heron", Words);
        Hands.Tap("leave_go");
        AwaitMap("lanternford");
        Open("Card dungeon");
        Assert.Contains("Left: 1", Words);
    }
}
