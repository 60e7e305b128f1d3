/*
 * Tests a character's life, its dealings with another player and the shop, a broken line and a
 * replay, on top of PlayedSession. A test enters as Lan, acts through Session or directly on
 * Server, lets Step or Until move both sides on, and compares the client's values with the
 * server's. Errors must be empty at the end in all but the replay test.
 */
using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests.Client;

public sealed class SessionTests : PlayedSession
{
    private const int Draught = 10045;

    [Fact]
    public void ACharacterIsMadeWalksFightsDiesAndRises()
    {
        Enter("Lan");
        Assert.Equal((Player.Role.Id, Player.Id, Player.Life), (Me.roleID, Me.mID, Me.mHp));
        Assert.True(Session.CurrencyNumDic[Money.Gold] > 0 && Me.mSkills.Count > 0);
        AgreeOnBag();

        Session.SlowWalk(4, 60, 55);
        Step();
        Assert.Equal((60, 55), (Player.X, Player.Y));

        var wolf = Meet("Grey Wolf");
        AgreeOnPlace();
        Slay(wolf);
        // Slay goes by the server's monster, so the client's ghost has to be waited for
        // separately.
        Until(() => Session.mMap.Ghost(wolf.Id)!.mDead == 1);
        Assert.True(Player.Role.Experience > 0);
        Assert.Equal(Player.Role.Experience, Me.mExperience);

        Server.World.Get<Wounds>().Strike(Meet("Grey Wolf"), Player, Player.Life);
        Until(() => Me.mDead == 1);
        Session.Relive(Revivals.City, 0);
        Until(() => Me.mDead == 0);
        Assert.Equal(Me.mMaxHp, Me.mHp);
        AgreeOnPlace();
        Assert.Empty(Errors);
    }

    [Fact]
    public void WordsThingsAndRecordsGoBothWays()
    {
        Enter("Lan");
        // A second player on the same server: Lan's words must reach Su, and Su's private words
        // must reach Lan.
        var other = new Visitor(Server).Enter("Su");
        Session.WorldChat("Hello", 0);
        Step();
        other.Wait();
        Assert.Equal("Hello", other.Last<cNotifyWorldChat>().msg);
        other.Ask(new cReqPrivateChat { roleid = Me.roleID, msg = "Psst" });
        Step();
        Assert.Contains(Session.mChatHistroy, line => BusParam.Get(line, "msg") is "Psst");

        var goods = JsonDB.shop_itemDBDict.Values.First(row => row._itemid == Draught);
        Global.SendLuaMsg("shop", 101, new shopsystem.C2S_ReqBuyItem { nshopid = goods._shopid, nid = goods._id, nitemid = Draught, nbuynum = 1 });
        Step();
        // Compared with the server's purse instead of a fixed number, so the check holds whatever
        // the shop row costs.
        Assert.Equal(Player.Role.Money[Money.Gold], Session.CurrencyNumDic[Money.Gold]);
        AgreeOnBag();
        Session.BagUseItem(Session.BagItemDic.First(item => item.Value.mTypeID == Draught).Key, Draught, 1, 0, 0);
        Step();
        AgreeOnBag();

        Session.Ping(null, null);
        Step();
        Assert.Equal(0u, Session.mPingWatchDog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ALineThatBreaksInTheMiddleOfAMessageIsTakenUpAgain()
    {
        Enter("Lan");
        var states = new List<object?>();
        MsgDispatch.AddListener(InterProtocol.cResConnetSta, states.Add);
        // The next message stops after 7 bytes and the line closes. Exactly one Lost is expected,
        // and the next Enter makes a new line, over which the three draughts must show up in the
        // bag.
        Line.CutAfter = 7;
        Server.World.Get<Bags>().Give(Player, new Pile(Draught, 3));
        Until(() => states.Count > 0);
        Assert.Equal([ConnectionState.Lost], states);
        Assert.DoesNotContain(Server.World.Players, player => player.Client is not null);

        Enter("Lan");
        AgreeOnBag();
        AgreeOnPlace();
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARecordedSessionPlaysBackToTheSameState()
    {
        Enter("Lan");
        Slay(Meet("Grey Wolf"));
        var state = StateSummary.Of(Session);
        Assert.Equal(state, StateSummary.Of(PlayBack()));
    }
}
