using System.Globalization;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The line of a grown character is cut, whatever he is doing, and leads back to a world in which he can play.</summary>
public sealed class LostLineTests : LostLine
{
    /// <summary>A map, and the way to it: what he presses, seconds to wait, functions, requests, keys and commands. What follows "once" cannot be done again.</summary>
    public static TheoryData<string, string> Places => new()
    {
        { "lanternford", "die" },
        { "mistfall", "/go mistfall 60 40" },
        { "tower", "Dungeons, 1, Tower, 1, Challenge, 12" },
        { "tower", "Dungeons, 1, Tower, 1, Challenge, 12, die" },
        { "jjc", "Arena, 1, 1/node/ChallengeButton, 1, One, 12" },
        { "dfdj", "open 107218, 2, Find a match, 19" },
        { "dqz", "open 107223, 2, Find a match, 14" },
        { "nationwar", "/start nationwar, ask Country 151, 12, die" },
        { "zyz", "/start campwar, ask CampWar 104, 12" },
        { "citywar", "/guild 213, /start citywar, ask GuildDomainWar 104, 12" },
        // He comes back to its gate, where his first step leads in again.
        { "ghz", "once, /guild 213, /start guildwar, /go amberfields 92 34, 5, key s 1, 12" },
        { "wedding", "/start wedding, ask WeddingParty 100, 8" },
        { "GodPower1", "open 123604, 2, To battle, 5" },
        { "tumohuodong", "/start demon, open 123602, 2, To battle, 18" },
        { "kfrw", "open 120301, 1, Servers, 1, Stone Bridge, 1, Cross over, 20" },
        { "crossfightwar", "open 120301, 1, Servers, 1, Stone Bridge, 1, Cross over, 20, /start immortal, ask crossfightwar 400, 12" },
        { "sauna", "/start spring, ask sauna 100, 12" },
        { "zc", "/go zc 86 47, 3, once, NPCTalkButton, 1, I can drive a cart, 1, Set out, 3" },
        { "lanternford", "/ride, Accept, 3" },
    };

    [Fact]
    public void A_window_that_was_still_loading_does_not_come_to_the_login()
    {
        var load = PanelTemplates.Load;
        var arrive = () => { };
        PanelTemplates.Load = (name, done) => arrive = () => load(name, done);
        UIManager.OpenPanel("titlepanel");
        PanelTemplates.Load = load;
        LoseTheLine();
        Await("start_go");
        Hands.Wait(1);
        arrive();
        Hands.Wait(0.5f);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("titlepanel"));
    }

    [Theory]
    [MemberData(nameof(Places))]
    public void He_comes_back_from_wherever_he_was(string map, string way)
    {
        // Carters serve their own nation.
        Player.Role.Nation = Global.mInterClient!.mMainCharacter.mNation = 1;
        var mode = Player.Role.AttackMode;
        foreach (var atOnce in (bool[])[false, true])
        {
            foreach (var step in way.Split(", ").Where(step => step != "once" || atOnce).TakeWhile(step => step != "once")) Take(step);
            Assert.Equal(map, Player.Place!.Id);
            Thrown.Clear();
            if (atOnce) ConnectAgain();
            else
            {
                LoseTheLine();
                LogIn();
            }
            Hands.Wait(2);
            UIManager.GetInstance().CloseAll();
            Assert.Equal((Player.Place!.Id, false, 0, mode), (Global.GetMapID(), Player.Dead, Player.Side, Player.Role.AttackMode));
            Assert.False(XmlDataParse.mInstance!.LockMouseClickMove);
            var (x, y) = (Player.X, Player.Y);
            Hands.Press((Key)'w', 1);
            Hands.Wait(0.5f);
            Assert.True(Player.Distance(x, y) > 2, $"He cannot walk. {Situation}");
            Assert.InRange(Player.Distance(DisplayMap.mTarget!.GetTransformX(), DisplayMap.mTarget.GetTransformZ()), 0, 1);
            Assert.Empty(Thrown);
        }
    }

    [Fact]
    public void The_clock_of_a_war_does_not_follow_him_out()
    {
        Player.Role.Nation = Global.mInterClient!.mMainCharacter.mNation = 1;
        // There the button to the city stands beside the clock.
        foreach (var step in "/go mojie 46 84, 5, /start nationwar, ask Country 151, 12".Split(", ")) Take(step);
        Assert.True(LittleMapData.Instance!.fuBenTimeBg_go.ActiveSelf);
        LoseTheLine();
        LogIn();
        Assert.Equal((true, false), (LittleMapData.Instance!.mLeaveGoMainCityBtn.ActiveSelf, LittleMapData.Instance.fuBenTimeBg_go.ActiveSelf));
    }

    private void Take(string step)
    {
        switch (step.Split(' '))
        {
            case [['/', ..], ..]: World.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, step); break;
            case ["open", var function]: SystemOpenUtil.OpenPanel(int.Parse(function)); break;
            case ["ask", var system, var id]: Global.mInterClient!.LuaMsg(system, int.Parse(id), ""); break;
            case ["key", [var key], var seconds]: Hands.Press((Key)key, float.Parse(seconds)); break;
            case ["die"]: World.Server.World.Get<Wounds>().Strike(Player, Player, long.MaxValue); break;
            case [var number] when float.TryParse(number, CultureInfo.InvariantCulture, out var seconds): Hands.Wait(seconds); break;
            default: Press(step); break;
        }
    }

    private void ConnectAgain()
    {
        var last = DisplayMap.mTarget!;
        Player.Client!.Close("2#Come again");
        Press("OK");
        Assert.True(Hands.WaitFor(() => last.Destroyed && InWorld, 30), "He is not back. " + Situation);
    }
}
