using System.Numerics;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>All panels and sheets that have a layout, with a character in the world. A new one is tried without being named here.</summary>
public sealed class EveryPanelTests : PanelRounds
{
    [Theory]
    [MemberData(nameof(Areas))]
    public void Every_button_can_be_pressed_without_an_error(string area)
    {
        using var trace = PressTrace.Of(area);
        Asked = request => trace?.Hear(request);
        // The main screen is what is there when nothing is open.
        var pressed = new HashSet<string>();
        var isGame = area == PanelAreas.Game;
        if (!isGame) pressed.UnionWith(Reachable().Select(button => PathOf(button.Node)));
        foreach (var panel in isGame ? Panels(area).Prepend("") : Panels(area))
        {
            // What is spent in one panel would change the lines of all that follow.
            if (trace is not null) EnterAnew();
            Show(panel);
            var next = Next();
            while (next is { } button)
            {
                pressed.Add(PathOf(button.Node));
                Doing = $"{panel}: {button.Node.Parent!.Name}/{button.Node.Name}";
                var isCross = button.Node.Get<Sprite>() is { SpriteName: "close" or PubBgPrefabView.closeBtnName };
                // On a sheet there is nothing behind them.
                var closes = isCross && !PanelPreview.IsSheet(panel);
                var before = LettersOnCard(button);
                Hands.Tap(button.Place);
                Hands.Wait(0.35f);
                // A greeting fades away first, and in the place of a quest's card another one comes.
                if (closes && !Hands.WaitFor(() => IsGone(button) || LettersOnCard(button) != before, 2)) Complain("closes nothing");
                trace?.Write(panel, button.Node.Name);
                // What a press has brought to light comes first.
                next = Preview.HasCharacter ? Next() : null;
                if (next is not null) continue;
                Show(panel);
                next = Next();
            }
        }
        Assert.True(Errors.Count == 0, string.Join("\n", Errors));
        if (isGame) Assert.Contains(pressed, button => button.Contains("numkeyboard", StringComparison.Ordinal));

        void Show(string panel)
        {
            Open(panel);
            trace?.Write(panel, "opened");
            foreach (var list in UIMsgReceive.instance!.Windows!.GetAllBelow<ScrollView>(inactive: false))
            {
                if (list.Enabled && MovesWhenTouched(list)) Complain($"{PathOf(list.Node)} moves at the first touch");
            }
        }

        // A card's middle is often covered by the thing on it.
        static List<Hands.Reachable> Reachable() => Hands.Buttons(alsoCovered: true);
        static bool IsGone(Hands.Reachable button) => !Reachable().Exists(other => other.Node == button.Node);
        // Without figures: a clock goes on by itself. A window that is no card has to go.
        static string LettersOnCard(Hands.Reachable button) => !button.Node.GetAbove<Grid>() ? ""
            : string.Concat(Hands.Words(button.Node.Parent!).SelectMany(text => text).Where(char.IsLetter));
        Hands.Reachable? Next() => Reachable().Find(button => !pressed.Contains(PathOf(button.Node)));
    }

    [Theory]
    [MemberData(nameof(Areas))]
    public void Opening_and_closing_them_leaves_nothing_behind(string area)
    {
        var grown = Panels(area).Where(name => !PanelPreview.IsSheet(name) || IsOfCommonPanels(name))
            .Select(GrowthOf).OfType<string>().ToList();
        Assert.True(grown.Count == 0, string.Join("\n", grown));

        static bool IsOfCommonPanels(string sheet) =>
            sheet.Split('-')[1] is "common" or "tip" or "message" or "help" or "items" || sheet == "sheet-window-sub";
    }

    [Fact]
    public void A_panel_that_leaves_one_node_behind_is_named()
    {
        const string Panel = "sheet-common-confirm";
        Assert.Null(GrowthOf(Panel));
        Opened = () => new Node("left behind").SetParent(UIMsgReceive.instance!.Windows);
        Assert.StartsWith(Panel, GrowthOf(Panel));
    }

    private static bool MovesWhenTouched(ScrollView list)
    {
        list.Hold(true);
        list.Hold(false);
        return list.Node.Get<Spring>() is { Enabled: true } spring && Vector3.Distance(spring.Target, list.Node.LocalPosition) > 0.5f;
    }

    /// <summary>Pools fill during the first rounds; what has not come to rest after many never will.</summary>
    private string? GrowthOf(string panel)
    {
        const int RoundsAtRest = 3, MostRounds = 30;
        var counts = new List<Counts>();
        while (counts.Count < MostRounds)
        {
            Open(panel, 0.15f);
            Open("", 0.15f);
            counts.Add(Census());
            if (counts.Count > RoundsAtRest && counts[^(RoundsAtRest + 1)..].Distinct().Count() == 1) return null;
        }
        return $"{panel} grows from {counts[^(RoundsAtRest + 1)]} to {counts[^1]} in {RoundsAtRest} rounds";
    }

    private static string PathOf(Node node) => node.Parent is not { } parent ? ""
        : $"{PathOf(parent)}/{node.Name}#{parent.Children.TakeWhile(other => other != node).Count(other => other.Name == node.Name)}";

    /// <summary>Of the windows' part of the interface; what hangs over heads comes and goes with the people.</summary>
    private static Counts Census()
    {
        var shell = UIMsgReceive.instance!;
        MsgDispatch.Sweep();
        Node[] parts = [shell.Windows!, shell.longstandingWindow!];
        var components = parts.Sum(part => part.GetAllBelow<Component>().Count);
        return new(parts.Sum(NodesOf), components, UIManager.GetInstance().UILayerTypeLastDepth, MsgDispatch.instance!.ListenerCount);

        static int NodesOf(Node node) => 1 + node.Children.Sum(NodesOf);
    }

    private readonly record struct Counts(int Nodes, int Components, int Depth, int Listeners);
}
