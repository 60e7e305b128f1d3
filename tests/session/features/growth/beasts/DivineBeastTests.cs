using DataLibrary;
using GodBeast;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class DivineBeastTests : AtTheBag
{
    private const int Bead = 6210, Shell = 6211, First = 10101;

    private static GodBeastPanelView Window => Ui.Root.GetBelow<GodBeastPanelView>(inactive: false)!;

    private static GodBeastSystemViewData Requests => ModelManager.Instance.Get<GodBeastSystemViewData>();

    private SortedDictionary<int, int> Lit => Player.Keep<DivineBeasts.BeadBoard>().Qualities;

    [Fact]
    public void BeadsAreLitAndDrawnUntilTheStageCanRise()
    {
        Begin();
        Assert.True(Window.btnParent_tf.Children[1].GetBelow<godBeastBtnItemView>()!.redPoint_go.ActiveSelf);
        Sight.Is("""
            Divine Beasts
            (tab-side-on) | Overview | All beasts give
            •
            Dragon
            Dragon
            •
            Tiger
            Qilin | Tiger
            Stage 1
            •
            Tortoise
            • | What it gives
            Bird | Life | +30
            Candle | Tortoise
            •
            Candle
            Bird | Light the beads of all beasts for stage 2.
            •
            Qilin | Power | 0
            """, Window);
        Press(Window.type1_go);
        Sight.Is("""
            Divine Beasts
            Overview | Azure Dragon | Sets of beads
            Stage 1 | Awake Azure Dragon |  (0/3)
            • | Life+5
            (tab-side-on) | Dragon
            • | (lock)
            Tiger
            (lock)
            • | (lock)
            Tortoise
            (lock)
            •
            Bird
            [Beast Bead 10/1] | (money-gold) | 50
            •
            Candle
            • | •
            Qilin | (tick-off) | Draw without the wheel | Light the bead
            """, Window);
        Tap(BeadCell(1));
        Hands.Wait(0.3f);
        Assert.Contains("Light the bead before it first.", Words);
        var gold = Player.Count(Money.Gold);
        Press(Window.active_go);
        Hands.Wait(1.5f);
        var wheel = Ui.Root.GetBelow<godBeastRfreshPanelView>(inactive: false)!;
        Sight.Is("""
            The bead's quality
            Life+2
            Life+10 | Life+4
            Life+8 | Life+6
            (money-gold) | 50 | (money-jade-bound) | 5
            Draw again | Fine draw | (button-grey) | Keep it
            """, wheel);
        Assert.Equal((1, 9, gold - 50), (Lit.Count, Player.Count(Bead), Player.Count(Money.Gold)));
        Assert.Equal(-72 * (Lit[First] - 1) % 360, wheel.arrow_tf.LocalAngles.Z % 360, 1f);

        // From the wheel it is drawn again, for one price each time the pointer stands
        Lit[First] = 1;
        Requests.Send_SingleBeastInfo(1, 1);
        Hands.Wait(2);
        // On a slow line he presses again before it turns.
        for (var tap = 0; tap < 2; tap++) TouchEvents.Of(wheel.type1_go).Clicked!(wheel.type1_go);
        Hands.Wait(0.8f);
        Press(wheel.type1_go);
        Assert.Contains("The pointer is still turning.", Words);
        Assert.Equal(gold - 100, Player.Count(Money.Gold));
        Press(wheel.save_go);
        Assert.Contains("[Beast Bead 9/1] | (money-gold) | 50", Sight.Of(Window));

        // The wheel that was put away is in nobody's way when its page comes back
        Press(PageButton(0));
        Press(PageButton(1));

        // Automatically, until the quality is there
        Lit[First] = 1;
        var jade = Player.Count(Money.BoundJade) + 5000;
        Player.Reward(new Pile(Money.BoundJade, 5000));
        Press(BeadCell(0));
        Press(Window.gou2_go);
        Press(Window.buy2_go);
        Assert.True(Hands.WaitFor(() => Lit[First] >= 4 && Window.buy2_go.Active, 40));
        Assert.True(jade - Player.Count(Money.BoundJade) is > 0 and var spent && spent % 5 == 0);

        // And until his money ends
        Lit[First] = 1;
        Player.Pay(new Pile(Money.Gold, Player.Count(Money.Gold) - 120));
        Requests.Send_SingleBeastInfo(1, 1);
        Hands.Wait(0.5f);
        Press(Window.gou3_go);
        Press(Window.buy1_go);
        Assert.True(Hands.WaitFor(() => Window.buy1_go.Active, 10));
        Assert.True(Player.Count(Money.Gold) < 50 || Lit[First] == 5);

        // No draw takes away what he has
        Lit[First] = 4;
        Player.Reward(new Pile(Money.Gold, 1000));
        for (var draw = 0; draw < 10; draw++)
        {
            Requests.Send_RefreshBead(First, 1);
            Hands.Wait(0.1f);
            Assert.InRange(Lit[First], 4, 5);
        }
    }

    [Fact]
    public void WithoutTheWheelTheSecondTapOfTwoPaysForNoOtherDraw()
    {
        Lit[First] = 1;
        Begin();
        Press(Window.type1_go);
        Press(BeadCell(0));
        Press("Draw without the wheel");
        var (gold, draw) = (Player.Count(Money.Gold), Hands.PlaceOn(Window.buy1_go));
        foreach (var (rest, paid) in ((float, int)[])[(0.2f, 50), (0.6f, 50), (0.2f, 100)])
        {
            Lit[First] = 1;
            Hands.Tap(draw);
            Hands.Wait(rest);
            Assert.Equal(gold - paid, Player.Count(Money.Gold));
        }

        // On a slow line the quality comes later. He sees it before he can pay for another one.
        Hands.Wait(0.6f);
        Lit.Remove(First);
        Hands.Tap(draw);
        Hands.Wait(0.8f);
        Lit[First] = 1;
        Requests.Send_SingleBeastInfo(1, 1);
        Hands.Wait(0.4f);
        Hands.Tap(draw);
        Hands.Wait(0.2f);
        Assert.Equal(gold - 100, Player.Count(Money.Gold));
    }

    [Fact]
    public void TheStageRisesWhenAllBeadsAreLit()
    {
        Begin();
        Requests.Send_Up();
        Hands.Wait(0.5f);
        Assert.Equal((1, 1), (Player.Keep<DivineBeasts.BeadBoard>().Stage, Player.Count(Shell)));
        var life = Player.Traits[Trait.Life];
        foreach (var bead in JsonDB.godBeastDBDict.Keys.Where(key => key / 100 % 100 == 1)) Lit[bead] = 4;
        Player.Renew();
        Assert.Equal(life + 312, Player.Traits[Trait.Life]);
        life = Player.Traits[Trait.Life];
        Requests.Send_AllInfo();
        Hands.Wait(0.5f);
        Sight.Is("""
            Divine Beasts
            • | All beasts give
            (tab-side-on) | Overview
            Life | 312
            Armour | 2
            Dragon
            Dragon | Ward | 2
            Accuracy | 2
            Tiger | Dodge | 2
            Qilin | Tiger
            Stage 1 | Armour piercing | 2
            Tortoise | Base attack | 8
            What it gives
            Bird | Life | 30 | +90
            Candle | Tortoise
            Candle | [Beast Shell 1/1]
            Bird
            •
            Qilin | Power | 92 | Raise the stage
            """, Window);
        Press(Window.up_go);
        Assert.Equal((2, 0), (Player.Keep<DivineBeasts.BeadBoard>().Stage, Player.Count(Shell)));
        Assert.Equal(life + 90, Player.Traits[Trait.Life]);
        Press(Window.type3_go);
        Assert.Contains("Stage 2", Words);
        Assert.Contains("[Beast Bead 10/2] | (money-gold) | 100", Sight.Of(Window));
        Assert.Contains("Stage 2 | Awake Black Tortoise", Sight.Of(Window));
        Press(Window.left_go);
        Sight.Is("""
            Divine Beasts
            Overview | Black Tortoise | Sets of beads
            Stage 1 | Divine Black Tortoise | Active
            • | Life+15 Base attack+1
            Dragon
            Life+8 | Life+8
            •
            Tiger
            •
            (tab-side-on) | Tortoise | Life+8
            Life+8
            •
            Bird | Armour+2
            • | Choose a bead to draw its quality again.
            Candle
            •
            Qilin | (tick-off) | Draw without the wheel
            """, Window);

        var before = (Player.Count(Bead), Player.Count(Money.Gold), Lit.Count);
        foreach (var bead in new[] { First, 10202, 10299, 99999 }) Requests.Send_ActiveBeast(bead);
        foreach (var (bead, kind) in new[] { (10201, 1), (First, 3), (5, 1) })
        {
            ToServer.GodBeast.RefreshQualityOfBead(new() { id = bead, rtp = kind });
        }
        Player.Reward(new Pile(Shell, 1));
        Requests.Send_Up();
        Hands.Wait(0.5f);
        Assert.Equal((2, 1), (Player.Keep<DivineBeasts.BeadBoard>().Stage, Player.Count(Shell)));
        Assert.Equal(before, (Player.Count(Bead), Player.Count(Money.Gold), Lit.Count));
        // Of the highest stage he reads no more than that.
        Press(PageButton(0));
        Assert.DoesNotContain("What it gives", Words);
        Assert.EndsWith("""
            Bird | (stamp-max)
            •
            Qilin | Power | 110
            """, Sight.Of(Window));
    }

    [Fact]
    public void AnswersThatNameNothingBreakNoPage()
    {
        Begin();
        Tell(2043, 1, new s_c_godBeast_redpoint { list = { new SingleRedPoint { tp = 9, state = 1 } } });
        Tell(2043, 2, new s_c_godBeast_summary_data { stage = 9, attrList = { new AttrNode { attrId = 9999, attrValue = 1 } } });
        Press(Window.type2_go);
        var bead = new PosInfo { pos = 1, state = 2, quality = 9 };
        Tell(2043, 3, new s_c_godBeast_base_data { tp = 2, stage = 9, suitIdList = { 99999 }, list = { bead } });
        Tell(2043, 3, new s_c_godBeast_base_data { tp = 2, stage = 1 });
        Tell(2043, 4, new s_c_godBeast_refresh_quality_fail());
        Press(PageButton(0));
        Press(Window.type1_go);
        Press(Window.active_go);
        Assert.Single(Lit);
        Assert.Empty(Thrown);
    }

    private static Node PageButton(int i) => Window.btnParent_tf.Children[i].GetBelow<godBeastBtnItemView>()!.bg_spr.Node;

    private static Node BeadCell(int i) => Window.singleBeastTfArr[0].Children[i].GetBelow<godBeadItemView>()!.bg_go;

    private void Begin()
    {
        Command("/level 47");
        SystemOpenUtil.OpenPanel(1329);
        Hands.Wait(1.5f);
    }

    private void Press(Node what)
    {
        Tap(what);
        Hands.Wait(0.8f);
    }
}
