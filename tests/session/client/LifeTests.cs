/*
 * Follows a character through fighting, death, return, items, a typed request and a lost line, and
 * checks along the way that client and server hold the same values. PlayedSession supplies the
 * means: Meet and Slay act, Until and Step move both sides on, and the Agree methods compare them.
 * Expected values mostly come from the server's Player, the actual ones from Session and Me.
 */
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests.Client;

public sealed class LifeTests : PlayedSession
{
    [Fact]
    public void Client_and_server_agree_on_a_whole_life()
    {
        Connect();
        Enter("Lan");
        Assert.Equal((Player.Role.Id, Player.Id, Player.Life), (Me.roleID, Me.mID, Me.mHp));
        AgreeOnBag();

        Session.SlowWalk(2, Player.X + 0.5f, Player.Y);
        Step();
        Assert.Equal((Player.X, Player.Y), (Me.mX, Me.mY));

        var wolf = Meet("Grey Wolf");
        AgreeOnPlace();
        var experience = Player.Role.Experience;
        Slay(wolf);
        Until(() => Session.mMap.Ghost(wolf.Id)!.mDead == 1);
        Assert.True(Player.Role.Experience > experience);
        Assert.Equal(Player.Role.Experience, Me.mExperience);

        // Meet passes over the slain wolf, because it takes a living one. A strike for the
        // player's whole Life kills at once.
        Server.World.Get<Wounds>().Strike(Meet("Grey Wolf"), Player, Player.Life);
        Until(() => Me.mDead == 1);
        Session.Relive(Revivals.City, 0);
        Until(() => Me.mDead == 0);
        Assert.Equal((Player.Life, Player.Place!.Id), (Me.mHp, Session.mMap.mMap_ID));
        AgreeOnPlace();

        Session.WorldChat("/give 1217 5", 0);
        Until(() => Session.BagItemNumDic.GetValueOrDefault(1217) >= 5);
        AgreeOnBag();
        var potion = Session.BagItemDic.First(item => item.Value.mTypeID == 1217);
        Session.BagUseItem(potion.Key, 1217, 1, 0, 0);
        Step();
        AgreeOnBag();

        Session.Ping(null, null);
        Step();
        Assert.Equal(0u, Session.mPingWatchDog);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Records_travel_both_ways()
    {
        Connect();
        Enter("Lan");
        var heard = new List<TunnelMessage>();
        // Listening starts before the request goes out, so the reply is not missed; the last
        // message heard is the one read.
        MsgDispatch.AddListener(InterProtocol.cResCommonLuaMsg, message => heard.Add((TunnelMessage)message!));
        Session.WorldChat("/level 10", 0);
        Step();
        Server.World.Get<Bags>().Give(Player, new Pile(Purse.Potential, 100000), new Pile(Purse.Silver, 100000));
        var skill = JsonDB.Get_jobskilldefDB(Player.Role.Job)!._skill1;

        Global.SendLuaMsg("SkillUpgrade", 100, new Skillupgrade.c_s_upgrade_skill { skillTypeId = skill });
        Until(() => heard.Count > 0);

        Assert.Equal(skill, heard[^1].Record<Skillupgrade.s_c_upgrade_skill>().skillTypeId);
        Assert.Equal(2, Me.mSkills[skill].mLevel);
    }

    [Fact]
    public void A_connection_cut_inside_a_frame_is_lost_and_the_next_one_goes_on()
    {
        Connect();
        Enter("Lan");
        var states = new List<object?>();
        MsgDispatch.AddListener(InterProtocol.cResConnetSta, states.Add);
        // The next send passes on 7 bytes and closes the line. A new connection gets a new line
        // without CutAfter, and AgreeOnBag then checks that the items given during the break have
        // reached the client.
        Line.CutAfter = 7;
        Server.World.Get<Bags>().Give(Player, new Pile(1217, 3));
        Until(() => states.Count > 0);
        Assert.Equal([ConnectionState.Lost], states);

        Connect();
        Enter("Lan");
        AgreeOnBag();
        AgreeOnPlace();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_recorded_session_plays_back_to_the_same_state()
    {
        Connect();
        Enter("Lan");
        Slay(Meet("Grey Wolf"));
        // Taken as text now, because PlayBack clears the scene and puts a new session in Session.
        var state = StateSummary.Of(Session);
        Assert.Equal(state, StateSummary.Of(PlayBack()));
    }
}
