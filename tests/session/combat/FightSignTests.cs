using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

/// <summary>What a fight shows besides the fighters.</summary>
public sealed class FightSignTests : Battle
{
    public FightSignTests() => Enter();

    private static List<RisingText> Rising => [.. Ui.Root.GetAllBelow<RisingText>(inactive: false).Where(label => label.Node.LocalScale.X > 0)];

    [Fact]
    public void TenNumbersRiseAtOnceAlsoAfterSomeWereDestroyed()
    {
        for (var round = 0; round < 3; round++)
        {
            for (var blow = 0; blow < 12; blow++) Hero.playerTextManager.AddInjuryTextList(-5, 0, false, 0, 502);
            Hands.Wait(0.3f);
            Assert.Equal(10, Rising.Count);
            if (round == 1) Rising.ForEach(label => label.Node.Destroy());
            Hands.Wait(1.5f);
            Assert.Empty(Rising);
        }
    }

    [Fact]
    public void SpecialBlowsAreNamed()
    {
        foreach (var flags in new[] { 2, 32, 21 }) Hero.playerTextManager.AddInjuryTextList(-5, 0, false, flags, 502);
        Hero.playerTextManager.AddHPChangeText(7);
        Assert.Equal(["+7", "-5!", "Miss", "Severed -5"], Rising.Select(label => label.labelPane!.Text).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void AGreatGainOfExperienceBringsNoComplaint()
    {
        Hands.Wait(6);
        Hero.playerTextManager.AddExpText(123456, 1, "E");
        Hands.Wait(0.5f);
        Assert.Contains("EXP +123456", WordsOf(Ui.Root));
        Assert.DoesNotContain("not available", WordsOf(Ui.Root));
    }

    [Fact]
    public void AStreakEndsTwoSecondsAfterItsLastKill()
    {
        var streak = Ui.Root.GetBelow<ContinuousKillPanel>()!;
        var counted = new List<string>();
        foreach (var (wolf, pause) in new[] { (Dummy(2), 1.5f), (Dummy(3), 2.2f), (Dummy(4), 0) })
        {
            Service<Wounds>().Strike(Served, wolf, wolf.Life);
            Hands.Wait(0.2f);
            counted.Add(streak.labelCount.Text);
            Hands.Wait(pause);
        }
        Assert.Equal(["1", "2", "1"], counted);
    }

    [Theory]
    [InlineData(35, false)]
    [InlineData(25, true)]
    public void TheEdgesPulseWhenLittleLifeIsLeft(int percent, bool pulses)
    {
        Setting3DStatic.autoEatHP = false;
        var edges = Ui.Root.GetBelow<LessLifeWarn>()!.mLessLifeWarnUIPanel;
        for (var round = 0; round < 2; round++)
        {
            Service<Wounds>().Strike(Served, Served, Served.Life * (100 - percent) / 100);
            Hands.Wait(0.7f);
            Assert.Equal(pulses, edges.Alpha > 0);
            Command("/rest", 2.5f);
            Assert.Equal(0, edges.Alpha);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BehindAWindowTheyAlsoTellOfABlow(bool open)
    {
        if (open) Open(Functions.Bag);
        Service<Travel>().Go(Stranger, Served.Place!.Id, Served.X + 1, Served.Y);
        Hands.Wait(2.5f);
        Service<Wounds>().Strike(Stranger, Served, 1);
        Hands.Wait(0.5f);
        Assert.Equal(open, Ui.Root.GetBelow<LessLifeWarn>()!.mLessLifeWarnUIPanel.Alpha > 0);
    }

    [Fact]
    public void TheEffectOfASkillIsUsedAgain()
    {
        Dummy(2);
        var kept = new List<SkillEffect3D[]>();
        for (var cast = 0; cast < 2; cast++)
        {
            var before = SkillEffect3D.sceneSkillEffectCount;
            Hands.Press((Key)'1');
            Assert.True(Hands.WaitFor(() => SkillEffect3D.sceneSkillEffectCount > before, 1));
            Hands.Wait(7);
            kept.Add([.. SkillEffect3DLoader.Instance!.skillEffectCache.Values.SelectMany(same => same)]);
        }
        Assert.NotEmpty(kept[0]);
        Assert.Equal(kept[0], kept[1]);

        // One that stays behind points where he looks. Bodies are made the other way round.
        var left = new Node("effect").Add<SkillEffect3DOwnerAngle>();
        left.baseAngle = 180;
        left.Init(new Eff { ownerID = Hero.mID });
        var body = Hero.mPlayer3DRenderComponent.playerAnimator!.Node;
        Assert.Equal(1, System.Numerics.Vector3.Dot(left.Node.Forward, body.Forward), 0.01f);
    }
}
