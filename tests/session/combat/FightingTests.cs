using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Combat;

public sealed class FightingTests : Battle
{
    private const Key Attack = (Key)'f';

    [Theory]
    [InlineData(100)]
    [InlineData(101)]
    [InlineData(102)]
    [InlineData(103)]
    public void EveryBlowOfAHeldAttackLandsAndEverySkillWorks(int job)
    {
        Enter(job);
        Command("/level 33");
        var dummy = Dummy(1.5f);
        var blows = Hear<cNotifyInjury>(InterProtocol.cNotifyInjury);
        var swings = 0;
        var state = 0;
        // Its key strikes once.
        Hands.Press(Attack, 3);
        Assert.Single(blows);
        blows.Clear();
        var button = Global.uiMsgReceive!.Rotary!.ButtonTrans[^1].Node;
        World.Hand.Touch(Ui.Camera.WorldToScreen(button.Position));
        Hands.WaitFor(() =>
        {
            if (Hero.nowAttackState != state && (state = Hero.nowAttackState) > 0) swings++;
            return swings == 8;
        });
        World.Hand.Release();
        Hands.Wait(2);
        Assert.Equal(8, swings);
        Assert.Equal(8, blows.Count(blow => blow.srcid == dummy.Id));

        for (var slot = 0; slot < 8; slot++)
        {
            var skill = RotaryContrillerView.skillLists[slot];
            dummy.Life = dummy.MostLife;
            Served.Life = Served.MostLife / 2;
            Served.HurtAt = World.Server.World.Now;
            Setting3DStatic.autoEatHP = false;
            Served.Buffs.Clear();
            Hands.Press((Key)('1' + slot));
            Hands.Wait(3);
            Assert.True(SkillCDManager.IsCoolingDown(skill), $"{skill} does not rest");
            Assert.True(dummy.Life < dummy.MostLife || Served.Buffs.Count > 0 || Served.Life > Served.MostLife / 2, $"{skill} did nothing");
        }
    }

    [Fact]
    public void HeWalksUpAndStrikesButNotAfterHeWasLedElsewhere()
    {
        Enter();
        var near = Dummy(6);
        Hands.Press(Attack);
        Hands.Wait(3);
        Assert.True(near.Life < near.MostLife);

        Served.Place!.Remove(near);
        var far = Dummy(-12);
        Hands.Press(Attack);
        Hands.Wait(0.3f);
        Hero.AutoGoToNavPos(Hero.GetTransformXYZ() + new System.Numerics.Vector3(0, 0, -3), 0.1f);
        Hands.Wait(6);
        Assert.Equal(far.MostLife, far.Life);
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public void HeStrikesTheStatueOfAnotherGuildOnly(int camp, bool struck)
    {
        const int Statue = 23012;
        Enter();
        var statue = Dummy(1.5f);
        var record = Global.mInterClient!.mMap.Ghost(statue.Id)!;
        (record.mMonsterTypeID, record.mTeamID, Own.mTeamID) = (Statue, camp, 7);
        Hands.Press(Attack);
        Hands.Wait(3);
        Assert.Equal(struck, statue.Life < statue.MostLife);
    }

    [Fact]
    public void AnHourOfAutomaticBattleNeverStalls()
    {
        Enter();
        GoToTheWolves();
        var deaths = Hear<cNotifyDie>(InterProtocol.cNotifyDie);
        Tap("objHookButton");
        var nodes = new List<int>();
        for (var minute = 1; minute <= 60; minute++)
        {
            deaths.Clear();
            Hands.Wait(60);
            var slain = deaths.Count(death => death.attacker == Own.mID);
            Assert.True(slain >= 3 && !Served.Dead, $"{slain} slain in minute {minute}, at {Served.X}, {Served.Y} with {Served.Life} life");
            nodes.Add(Count(Ui.Root));
        }
        Assert.Empty(Thrown);
        Assert.True(ItemUtil.CountItemNumber(1203) > 10, "He picks nothing up.");
        Assert.InRange(nodes[^1], 0, nodes[29] * 11 / 10);

        static int Count(Node node) => 1 + node.Children.Sum(Count);
    }

    [Fact]
    public void HeBuysNoSecondPotionWhileTheFirstIsOnItsWay()
    {
        Enter();
        Command("/give 19011 1000");
        Service<Bags>().Take(Served, new Pile(10045, (int)ItemUtil.CountItemNumber(10045)));
        Hands.Wait(0.5f);
        HookController.instance!.itemUser.AutoUseQuickHpItem();
        HookController.instance.itemUser.AutoUseQuickHpItem();
        Hands.Wait(0.5f);
        Assert.Equal(1, ItemUtil.CountItemNumber(10045));

        Global.MapRow!._di = "10045";
        HookController.instance.itemUser.AutoUseQuickHpItem();
        Hands.Wait(0.5f);
        Assert.Equal(1, ItemUtil.CountItemNumber(10045));

        // Later the best that his level allows and his gold pays for.
        Command("/level 20");
        Hands.Wait(5);
        HookController.instance.itemUser.AutoUseQuickHpItem();
        Hands.Wait(0.5f);
        Assert.Equal([1, 0, 1], new[] { 10045, 10046, 10047 }.Select(ItemUtil.CountItemNumber));
    }

    [Fact]
    public void HeDrinksWhenHurtUnlessThePlayerForbadeIt()
    {
        Enter();
        // What is too strong for him lies before the others, and stays there.
        var potions = (int)ItemUtil.CountItemNumber(10045);
        Service<Bags>().Take(Served, new Pile(10045, potions));
        Hands.Wait(0.3f);
        Service<Bags>().Give(Served, new Pile(10047, 1));
        Hands.Wait(0.3f);
        Service<Bags>().Give(Served, new Pile(10045, potions));
        Hands.Wait(0.3f);
        Open(1279);
        Tap("Drink when hurt", "close_go");
        Service<Wounds>().Strike(Served, Served, Served.Life / 2);
        Hands.Wait(3);
        Assert.Equal(potions, ItemUtil.CountItemNumber(10045));
        Open(1279);
        Tap("Drink when hurt", "close_go");
        Hands.Wait(1.5f);
        Assert.Equal(potions - 1, ItemUtil.CountItemNumber(10045));
    }

    [Fact]
    public void GearThatIsFoundInAutomaticBattleIsTakenApartAsTicked()
    {
        const int Green = 21011, Purple = 21041, Better = 20041;
        Enter();
        Open(1279);
        Tap("By itself (VIP)");
        Assert.Contains("takes a VIP rank", WordsOf(Ui.Root));
        Tap("Cancel");
        Served.Role.VipLevel = 1;
        Served.Tell(new cNotifyVipChange { vipLevel = 1 });
        Hands.Wait(0.3f);
        Tap("By itself (VIP)", "Green and blue", "close_go");

        Find();
        Assert.Equal((1, 1, 1), (Served.Count(Green), Served.Count(Purple), Served.Count(Better)));
        Tap("objHookButton");
        Find();
        Assert.Equal((2, 1, 2), (Served.Count(Green), Served.Count(Purple), Served.Count(Better)));
        UIManager.OpenPanel("bigexpaddtippanel", 123456789L);
        Find();
        Assert.Equal(1, Served.Count(Purple));
        // What comes while a window is open may have been bought.
        Open(1279);
        Find();
        Assert.Equal(2, Served.Count(Purple));

        void Find()
        {
            Service<Bags>().Give(Served, new Pile(Green, 1), new Pile(Purple, 1), new Pile(Better, 1));
            Hands.Wait(3);
        }
    }
}
