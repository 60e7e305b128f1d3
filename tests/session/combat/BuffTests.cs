using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests.Combat;

public sealed class BuffTests : Battle
{
    private const int Stronger = 1001, Guarded = 1002, Faster = 1004, MoreExperience = 1005, Hidden = 1007, Slowed = 1102;

    public BuffTests() => Enter();

    [Fact]
    public void TheBarShowsFourAndItsListCountsAllOfThemDown()
    {
        var bar = BuffManagerData.Instance!;
        Give(Served, Stronger, 5);
        foreach (var buff in new[] { Guarded, Faster, MoreExperience, Hidden }) Give(Served, buff, 125);
        Assert.Equal([Stronger, Guarded, Faster, MoreExperience], Icons(bar));

        Hands.Tap(PlaceOf(bar.icon_grid.Node.GetAllBelow<BuffIconData>(inactive: false).First().Node));
        Assert.Contains("Attack +20%", WordsOf(bar.itemPanel_go));
        Hands.Wait(10);
        Assert.Equal([Guarded, Faster, MoreExperience, Hidden], Icons(bar));
        Assert.Matches(@"Hidden   1\D+5[45]", WordsOf(bar.itemPanel_go));

        // Without any the bar goes, and leaves the screen free; it comes back with the next one.
        Service<Blessings>().Clear(Served);
        Hands.Wait(0.2f);
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.GetAbove<BuffManagerData>());
        Give(Served, Faster, 5);
        Assert.Contains(Hands.Buttons(), button => button.Node.GetAbove<BuffIconData>());
    }

    [Fact]
    public void TheTargetsBarShowsWhatHeHadAndWhatHeGets()
    {
        Service<Travel>().Go(Stranger, Served.Place!.Id, Served.X + 1, Served.Y);
        Give(Stranger, Guarded, 60);
        Hero.AttackTarget = DisplayMap.mLayerMid!.find_object(Stranger.Id) as Player3D;
        Hands.Wait(0.5f);
        var bar = BuffManagerData.InstanceOther!;
        Assert.Equal([Guarded], Icons(bar));
        Give(Stranger, Slowed, 60);
        Assert.Equal([Guarded, Slowed], Icons(bar));
        Assert.Empty(Icons(BuffManagerData.Instance!));

        // Closed by a touch beside it, the list opens again with one touch.
        for (var round = 0; round < 2; round++)
        {
            Hands.Tap(PlaceOf(bar.icon_grid.Node.GetAllBelow<BuffIconData>(inactive: false).First().Node));
            Assert.Contains(Hands.Buttons(), button => button.Node == bar.ground_spr.Node);
            Hands.Tap(new System.Numerics.Vector2(640, 600));
            Assert.False(bar.itemPanel_go.Active);
        }
    }

    [Fact]
    public void AWordKeepsItsPlaceAndMakesWayOnlyForItsOwnKind()
    {
        Give(Served, Stronger, 2);
        Give(Served, Guarded, 20);
        Give(Served, Faster, 20);
        Give(Served, Guarded, 20);
        Assert.Equal([(0, "power"), (1, "guard")], Words());
        // Whatever it shows on his body goes along with it.
        Hero.playerBuffManager.buffDic[Stronger] = new Node("effect", Hero.Node);
        Hands.Wait(2);
        Assert.Equal([(1, "guard")], Words());
        Assert.DoesNotContain(Stronger, Hero.playerBuffManager.buffDic.Keys);
        Give(Served, MoreExperience, 20);
        Assert.Equal([(0, "growth"), (1, "guard")], Words());
        Service<Blessings>().Clear(Served);
        Hands.Wait(0.2f);
        Assert.Empty(Words());
        // Nor does the next character have them.
        Give(Served, MoreExperience, 20);
        MsgDispatch.SendMsg(LocalMsgType.ResetGameData, null, true);
        Hands.Wait(0.2f);
        Assert.Empty(Words());

        static IEnumerable<(int, string)> Words() => Ui.Root.GetAllBelow<BuffWord>(inactive: false).Select(word => (word.GetIndex(), word.GetType())).Order();
    }

    [Fact]
    public void WhatIsAlwaysThereShowsNoTimeAndDoesNotPass()
    {
        var lasting = new InterMsg.Status { id = Guarded, dura = 60, passive = 1 };
        Served.Tell(new InterMsg.cNotifyStatusChange { srcID = Served.Id, status = lasting });
        Hands.Wait(3);
        var icon = BuffManagerData.Instance!.icon_grid.Node.GetAllBelow<BuffIconData>(inactive: false).Single();
        Hands.Tap(PlaceOf(icon.Node));
        Assert.Equal((60, 0), (icon.logic.ns!.nowDura, icon.logic.Passed));
        Assert.Equal(icon.logic.def!._name, Ui.Root.GetAllBelow<BuffItemData>(inactive: false).Single().name_lbl.Text);
    }

    [Fact]
    public void ABlessingWorksWithoutBeingAnnouncedAsALastingGain()
    {
        var gains = Hear<Dictionary<string, int>>(LocalMsgType.SHOW_ATTRIBUTE_CHANGE);
        var before = Served.Traits[Trait.Dodge];
        Give(Served, Hidden, 20);
        Assert.True(Served.Traits[Trait.Dodge] > before);
        Assert.NotEmpty(gains);
        Assert.All(gains, Assert.Empty);
    }

    [Fact]
    public void WhoeverIsRootedWalksAgainWhenThatHasPassed()
    {
        const int rooted = 1106;
        Give(Served, rooted, 2);
        Assert.False(Hero.CanMove());
        Hands.Wait(2.5f);
        Assert.True(Hero.CanMove());
    }

    private static IEnumerable<int> Icons(BuffManagerData bar) => bar.Node.GetAllBelow<BuffIconData>(inactive: false).Select(icon => icon.logic.ns!.id);

    private void Give(Fighter to, int buff, int seconds)
    {
        Service<Blessings>().Give(to, buff, 0, seconds * 1000);
        Hands.Wait(0.2f);
    }
}
