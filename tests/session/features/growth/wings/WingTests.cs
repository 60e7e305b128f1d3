using Lantern.Engine;
using Lantern.Practice;
using Wing;

namespace Lantern.Tests;

public sealed class WingTests : AtTheBag
{
    private const int Feather = 4801, Bone = 4802, Advance = 123401;

    private Wings.Plumage Plumage => Player.Keep<Wings.Plumage>();

    private int Look => Looks.Of(Player)[Looks.Wings];

    [Theory]
    [InlineData("Automatic")]
    [InlineData("All feathers", "OK")]
    public void TheyGrowAsLongAsThereAreFeathers(params string[] presses)
    {
        OpenAt(13, 100, 0);
        Assert.Contains("\n2-2\n", Words);
        Sight.Is("""
            Crane Wings | What it gives
            Tier
            1 | ☆☆☆☆☆☆☆☆☆☆ | Life | 40 | 86
            Attack | 2-2 | 3-3
            Armour | 1 | 1
            Tier 2 | (stage-red) | Phoenix Wings
            <37001> | To the next star
            0% | 0 / 10
            [Heron Feather 10/1] | Heron Feather
            (tick-off) | Buy if missing
            (tick-off) | Hide | Power | 18 | Looks | • | • | •
            (button-grey) | All feathers | Automatic | Cultivate
            """, Seen<WingPanelView>());
        foreach (var press in presses) Press(press);
        Hands.Wait(7);
        Assert.Equal((106, 10, 0), (Plumage.Row, Plumage.Growth, Player.Count(Feather)));
        Sight.Is("""
            Crane Wings | What it gives
            Tier
            1 | ★★★★★★☆☆☆☆ | Life | 318 | 364
            Attack | 7-7 | 7-7
            Armour | 4 | 4
            Tier 2 | (stage-red) | Phoenix Wings
            <37001> | To the next star
            33% | 10 / 30
            [Heron Feather 0/1!] | Heron Feather
            (tick-off) | Buy if missing
            (tick-off) | Hide | Power | 99 | Looks | (button-grey) | All feathers | Automatic | Cultivate
            """, Seen<WingPanelView>());

        Player.Reward(new Pile(Money.BoundJade, 100));
        ToServer.Wing.CultivateWingAsFarAsPossible();
        Hands.Wait(0.3f);
        Assert.Equal((106, 10), (Plumage.Row, Plumage.Growth));
    }

    [Fact]
    public void OnceHiddenTheyStaySoAfterALoginUntilTheyAreShown()
    {
        OpenAt(13, 106, 0);
        Press("Hide");
        Assert.Equal(0, Look);
        LogInAgain();
        Assert.Equal((106, 0), (Plumage.Row, Look));
        SystemOpenUtil.OpenPanel(Advance);
        Hands.Wait(1);
        Press("Hide");
        Assert.Equal(37001, Look);

        // The next form can be looked at, but none beyond it.
        Press("Buy if missing");
        Press("right_go");
        Press("right_go");
        Assert.Contains(Global.GetTip("M_L_T"), Words);
        Sight.Is(Shown("Phoenix Wings", 2, 37002), Seen<WingPanelView>());
        Press("left_go");
        Sight.Is(Shown("Crane Wings", 1, 37001), Seen<WingPanelView>());

        static string Shown(string name, int tier, int model) => $"""
            {name} | What it gives
            Tier
            {tier} | ★★★★★★☆☆☆☆ | Life | 318 | 364
            Attack | 7-7 | 7-7
            Armour | 4 | 4
            Tier 2 | (stage-red) | Phoenix Wings
            <{model}> | To the next star
            0% | 0 / 30
            Heron Feather
            [Heron Feather 10/1]
            (money-jade) | 5
            (tick-on) | Buy if missing
            (tick-off) | Hide | Power | 99 | Looks | • | • | •
            (button-grey) | All feathers | Automatic | Cultivate
            """;
    }

    [Fact]
    public void ABreakThroughWaitsForItsLevelAndBringsTheNextForm()
    {
        OpenAt(29, 110, 40);
        Assert.Contains("Breaks through at level 30", Words);
        Sight.Is("""
            Crane Wings | What it gives
            Tier
            1 | ★★★★★★★★★★ | Life | 508 | 554
            Attack | 10-10 | 10-10
            Armour | 5 | 6
            Tier 2 | (stage-red) | Phoenix Wings
            <37001> | Ready for a new form
            100% | 40 / 40
            [Wing Bone 1/1] | Wing Bone
            (tick-off) | Buy if missing
            (tick-off) | Hide | Power | 151 | Looks | Breaks through at level 30
            """, Seen<WingPanelView>());
        Assert.Equal(37001, Ui.Root.GetBelow<WingPanelView>()!.mModTranL_tf.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID);
        ToServer.Wing.CultivateOrBreakThroughWing(new() { nClickType = 2 });
        Hands.Wait(0.3f);
        Assert.Equal((110, 1), (Plumage.Row, Player.Count(Bone)));

        // What is missing is bought only for whoever wants that.
        Player.Pay(new Pile(Bone, 1));
        Player.Reward(new Pile(Money.BoundJade, 20));
        OpenAt(30, 110, 40);
        ToServer.Wing.CultivateOrBreakThroughWing(new() { nClickType = 2 });
        Hands.Wait(0.3f);
        Assert.Equal(110, Plumage.Row);
        Player.Reward(new Pile(Bone, 1));

        OpenAt(30, 110, 40);
        var life = Player.Traits[Trait.Life];
        Press("Break through");
        Assert.Equal((200, 0, 37002), (Plumage.Row, Player.Count(Bone), Look));
        Assert.True(Player.Traits[Trait.Life] > life);
        Assert.Equal("Phoenix Wings", Ui.Root.GetBelow<UnLockPanelView>(inactive: false)!.modelName_lbl.Text);
        Assert.Contains("Tier 3 | (stage-red) | Daybreak Wings", Sight.Of(Seen<WingPanelView>()));
        Assert.Contains("0% | 0 / 40", Sight.Of(Seen<WingPanelView>()));
    }

    [Fact]
    public void FullyGrownTheyHaveNoNextForm()
    {
        OpenAt(50, 310, 0);
        Sight.Is("""
            Daybreak Wings | What it gives
            Tier
            3 | ★★★★★★★★★★ | Life | 1991
            Attack | 36-36
            Armour | 20
            <37004>
            (stamp-max)
            These wings are fully grown.
            (tick-off) | Hide | Power | 578 | Looks
            """, Seen<WingPanelView>());
        Assert.False(Seen<WingPanelView>().right_go.Active);
    }

    [Theory]
    [InlineData(110, 40, 1)] // has to break through first
    [InlineData(105, 10, 2)] // has stars left
    [InlineData(310, 0, 1)] // fully grown
    public void WhatIsNotDueTakesNothing(int row, int growth, int kind)
    {
        OpenAt(30, row, growth);
        ToServer.Wing.CultivateOrBreakThroughWing(new() { nClickType = kind, bSelectBuy = 1 });
        Hands.Wait(0.3f);
        Assert.Equal((row, growth, 10, 1), (Plumage.Row, Plumage.Growth, Player.Count(Feather), Player.Count(Bone)));
    }

    [Fact]
    public void ThoseOfAnotherPlayerAreRaisedByWhatRaisesHis()
    {
        Command("/level 31");
        var somebody = World.Server.World.Get<Company>().With("showcase")[0].Role;
        SystemOpenUtil.OpenPanel(Functions.PlayerDetails, new Ranking3DDetailData.OpenParam { roleid = somebody.Id, playerName = somebody.Name, rank = -1 });
        Hands.Wait(2);
        Tell(1, 100, new S_C_ResWing_data { nAttriId = 100, nWingId = 37002, nWingAdd = 5000, nCe = 77 });
        Press("Wings");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<ViewingWingPanelView>(inactive: false)!;
        var lines = page.Node.GetAllBelow<ViewingAttrItemView>(inactive: false).Select(line => line.attrValue_lbl.Text);
        Assert.Equal(["60", "3-3", "2"], lines);
        Sight.Is("""
            Crane Wings | What it gives
            Tier | Life | 60
            1 | ☆☆☆☆☆☆☆☆☆☆
            Attack | 3-3
            Armour | 2
            Wing looks
            <37002>
            No wing looks yet
            Power | 77
            """, page);
        Assert.Equal(37002, page.model_spr.Node.GetBelow<UI3DModel>()!.GetCacheUIModelData!.instanceID);
    }

    private void OpenAt(int level, int row, int growth)
    {
        Command($"/level {level}");
        (Plumage.Row, Plumage.Growth) = (row, growth);
        SystemOpenUtil.OpenPanel(Advance);
        Hands.Wait(1);
    }
}
