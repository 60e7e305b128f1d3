/*
 * Checks that a typed ToServer request is answered with a typed record when a session exists, and
 * that requests and My.Character can be used without one, giving no error and no items.
 */
using Lantern.Engine;

namespace Lantern.Tests.Client;

public sealed class RequestTests : PlayedSession
{
    [Fact]
    public void A_typed_request_reaches_its_system_with_its_record()
    {
        Enter("Asker");
        bagdepotsystem.s_c_buy_bagCell_price? price = null;
        Session.Listen<TunnelMessage>(219, message =>
        {
            if (message is { windowid: 122, talkid: 1 }) price = message.Record<bagdepotsystem.s_c_buy_bagCell_price>();
        });
        ToServer.bagdepot.PriceOfMoreBagSlots(new() { buyNum = 3 });
        // While no reply has come, price is null and the comparison with 3 is false, so this waits
        // for it.
        Until(() => price?.buyNum == 3);
        Assert.True(price!.costDiamond > 0);
    }

    [Fact]
    public void Without_a_session_requests_go_nowhere_and_the_character_is_nobody()
    {
        ToServer.OnLineReward.OnlineRewardPackages();
        ToServer.OnLineReward.ClaimOnlinePackage(1);
        Assert.Empty(My.Character.mItems);
        Assert.Empty(Errors);
    }
}
