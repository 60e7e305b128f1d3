using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class DrinkerTests : Combat.Battle
{
    private const int RiceWine = 2605;

    [Fact]
    public void WhoeverIsStruckWithTheCupInHisHandStrikesBack()
    {
        Enter();
        Command("/level 18");
        Service<Guilds>().Join(Served, Service<Guilds>().Find("Lamplighters")!);
        SystemOpenUtil.EnterActivity(37);
        Hands.Wait(4);
        Served.Reward(new Pile(RiceWine, 1));
        Hands.Wait(0.5f);
        Hands.Tap(Hands.PlaceOn(Ui.Root.GetBelow<BonfireItemView>(inactive: false)!.click_go));
        Hands.Wait(2);
        Assert.True(Hero.mPlayer3DRenderComponent.IsDrinking());
        var bandit = Dummy(1);
        Service<Wounds>().Strike(bandit, Served, 1);
        Hands.Wait(2);
        var blows = Hear<cNotifyInjury>(InterProtocol.cNotifyInjury);
        Hands.Press((Key)'f', 0.2f);
        Hands.Wait(2);
        Assert.Contains(blows, blow => blow.srcid == bandit.Id);
    }
}
