using System.Globalization;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The line of a grown character is cut, whatever he is doing, and leads back to a world in which he can play.</summary>
public sealed class LostLineTests : IDisposable
{
    private static readonly HashSet<string> Layouts = [.. new LayoutFolder(TableFiles.Root!).Panels.Select(panel => panel.Name.ToLowerInvariant())];

    private readonly Delivery delivery = new();
    private readonly List<string> thrown = [];
    private readonly PanelPreview preview;
    private readonly AloneWorld world;
    private readonly Hands hands;

    public LostLineTests()
    {
        Log.Output = null;
        Log.Written += Note;
        world = delivery.Start();
        (preview, hands) = (new PanelPreview("veteran", world), new Hands(world));
    }

    public static TheoryData<string> Areas => [.. PanelAreas.Panels.Select(area => area.Key)];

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

    private static bool InWorld => DisplayMap.mTarget && DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown };

    private static string Situation => string.Join('\n', Hands.Buttons().Select(button => $"{button.Node} {button.Words}"));

    private Player Player => world.Server.World.Players.Single(player => player.Client is not null);

    public void Dispose()
    {
        Log.Written -= Note;
        preview.Dispose();
        delivery.Dispose();
    }

    [Theory]
    [MemberData(nameof(Areas))]
    public void An_open_window_goes_with_it(string area)
    {
        LoseTheLine();
        var (login, main) = LogIn();
        List<string> left = [];
        foreach (var panel in PanelAreas.Panels[area].Where(name => !PanelPreview.IsSheet(name) && !UIManager.GetInstance().IsPanelDisplay(name)))
        {
            UIManager.OpenPanel(panel);
            hands.Wait(0.5f);
            thrown.Clear();
            LoseTheLine();
            var (atLogin, inWorld) = LogIn();
            left.AddRange([.. atLogin.Except(login).Concat(inWorld.Except(main)).Concat(thrown).Select(what => $"{panel}: {what}")]);
        }
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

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
        hands.Wait(1);
        arrive();
        hands.Wait(0.5f);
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
            thrown.Clear();
            if (atOnce) ConnectAgain();
            else
            {
                LoseTheLine();
                LogIn();
            }
            hands.Wait(2);
            UIManager.GetInstance().CloseAll();
            Assert.Equal((Player.Place!.Id, false, 0, mode), (Global.GetMapID(), Player.Dead, Player.Side, Player.Role.AttackMode));
            var (x, y) = (Player.X, Player.Y);
            hands.Press((Key)'w', 1);
            hands.Wait(0.5f);
            Assert.True(Player.Distance(x, y) > 2, $"He cannot walk. {Situation}");
            Assert.InRange(Player.Distance(DisplayMap.mTarget!.GetTransformX(), DisplayMap.mTarget.GetTransformZ()), 0, 1);
            Assert.Empty(thrown);
        }
    }

    private void Take(string step)
    {
        switch (step.Split(' '))
        {
            case [['/', ..], ..]: world.Server.World.Get<Lantern.Practice.Commands>().Obey(Player, step); break;
            case ["open", var function]: SystemOpenUtil.OpenPanel(int.Parse(function)); break;
            case ["ask", var system, var id]: Global.mInterClient!.LuaMsg(system, int.Parse(id), ""); break;
            case ["key", [var key], var seconds]: hands.Press((Key)key, float.Parse(seconds)); break;
            case ["die"]: world.Server.World.Get<Wounds>().Strike(Player, Player, long.MaxValue); break;
            case [var number] when float.TryParse(number, CultureInfo.InvariantCulture, out var seconds): hands.Wait(seconds); break;
            default: Press(step); break;
        }
    }

    private void ConnectAgain()
    {
        var last = DisplayMap.mTarget!;
        Player.Client!.Close("2#Come again");
        Press("OK");
        Assert.True(hands.WaitFor(() => last.Destroyed && InWorld, 30), "He is not back. " + Situation);
    }

    private void LoseTheLine()
    {
        Player.Client!.Close();
        Press("OK");
    }

    /// <summary>The windows that are open at the login, and afterwards in the world.</summary>
    private (HashSet<string> Login, HashSet<string> World) LogIn()
    {
        Await("start_go");
        hands.Wait(0.5f);
        var login = Windows();
        Press("start_go");
        Press("Enter");
        Assert.True(hands.WaitFor(() => InWorld, 30), "He is not back. " + Situation);
        hands.Wait(2);
        return (login, Windows());

        static HashSet<string> Windows() => [.. PanelPreview.Showing().Intersect(Layouts)];
    }

    private void Press(string button)
    {
        Await(button);
        hands.Wait(0.3f);
        hands.Tap(button);
    }

    private void Await(string button) => Assert.True(
        hands.WaitFor(() => Hands.Buttons().Exists(one => one.Words.Contains(button) || $"/{one.Node}".EndsWith("/" + button, StringComparison.Ordinal))),
        $"There is no {button}. {Situation}");

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && text.Contains("\n   at ", StringComparison.Ordinal)) thrown.Add(text);
    }
}
