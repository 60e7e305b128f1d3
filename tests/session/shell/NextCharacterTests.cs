using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>A newcomer follows somebody grown in the same client.</summary>
public sealed class NextCharacterTests
{
    private const string MainScreen = "";

    /// <summary>What the server tells everybody there: who stood by an anchor, and that soul jade is sold.</summary>
    private static readonly string[] ForAll = ["guardianpanel", "vippanelbase"];

    public NextCharacterTests() => Log.Output = null;

    public static TheoryData<string> Areas => [.. PanelAreas.Panels.Select(area => area.Key)];

    /// <summary>He finds no words or pictures of the former one, unless another newcomer would have left them too.</summary>
    [Theory]
    [MemberData(nameof(Areas))]
    public void He_sees_nothing_of_the_former_one(string area)
    {
        string[] panels = [MainScreen, .. PanelAreas.Panels[area].Where(name => !PanelPreview.IsSheet(name)).Except(ForAll)];
        var (_, usual) = PlayBoth(panels, "world");
        var (former, next) = PlayBoth(panels, "veteran");
        var left = panels.SelectMany(panel => next[panel].Intersect(former[panel]).Except(usual[panel])
            .Except(panel == MainScreen ? [] : next[MainScreen]).Select(words => $"{panel}: {words}")).ToList();
        Assert.True(left.Count == 0, string.Join("\n", left));
    }

    private static (Dictionary<string, HashSet<string>> Former, Dictionary<string, HashSet<string>> Next) PlayBoth(string[] panels, string stage)
    {
        using var delivery = new Delivery();
        var world = delivery.Start();
        using var preview = new PanelPreview(stage, world);
        var (hands, server) = (new Hands(world), world.Server.World);
        var former = panels.ToDictionary(panel => panel, Read);

        var role = server.Players.Single(player => player.Client is not null).Role;
        server.Get<Newcomers>().Make(role.Account, new cReqCreateCharacter { chrname = "Mei", job = 101, gender = 200, country = 2 });
        role.Account = "somebody else";
        server.Get<Veterans>().FromTheStart = false;
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.True(hands.WaitFor(() => Hands.Buttons().Exists(button => button.Words == "Enter"), 30));
        hands.Wait(0.5f);
        hands.Tap("Enter");
        Assert.True(hands.WaitFor(() => DisplayMap.mTarget && DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }, 30));
        hands.Wait(3);
        return (former, panels.ToDictionary(panel => panel, Read));

        HashSet<string> Read(string panel)
        {
            if (panel != MainScreen) preview.Open(panel);
            hands.Wait(0.6f);
            var shell = UIMsgReceive.instance!;
            Node[] parts = [shell.Windows!, shell.longstandingWindow!, MainPanel.instance!.Node];
            var words = parts.SelectMany(Hands.Words).Where(text => text.Count(char.IsLetter) > 2).Concat(parts.SelectMany(Pictures)).ToHashSet();
            preview.Close();
            UIManager.GetInstance().CloseAll();
            return words;
        }

        // Red points also come with time.
        static IEnumerable<string> Pictures(Node part) =>
            from sprite in part.GetAllBelow<Sprite>(inactive: false)
            where sprite.Enabled && sprite.SpriteName != "red-dot"
            select $"picture {sprite.SpriteName}";
    }
}
