using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>All panels and sheets that have a layout, with a character in the world. A new one is tried without being named here.</summary>
public sealed class EveryPanelTests : IDisposable
{
    /// <summary>How the client complains of a picture, model or effect that is missing: the tests' delivery has none.</summary>
    private static readonly string[] Missing =
        ["全世界找不到该资源", "UI特效出错", "找不到特效资源", "找不到图片资源", "加载图片出错", "LoadCreateModel Error", "LoadABDependencyPre", "预加载依赖图集错误"];

    private readonly Delivery delivery = new();
    private readonly SortedSet<string> errors = [];

    private PanelPreview preview = null!;
    private Hands hands = null!;
    private string doing = "";
    private Action? opened;

    public EveryPanelTests()
    {
        Log.Output = null;
        Enter();
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        preview.Dispose();
        delivery.Dispose();
    }

    public static TheoryData<string> Areas => [.. PanelAreas.Panels.Select(area => area.Key)];

    [Theory]
    [MemberData(nameof(Areas))]
    public void Every_button_can_be_pressed_without_an_error(string area)
    {
        // The main screen is what is there when nothing is open.
        var pressed = new HashSet<string>();
        var isGame = area == PanelAreas.Game;
        if (!isGame) pressed.UnionWith(Hands.Buttons().Select(button => PathOf(button.Node)));
        foreach (var panel in isGame ? Panels(area).Prepend("") : Panels(area))
        {
            Open(panel);
            while (Next() is { } button)
            {
                doing = $"{panel}: {button.Node.Parent!.Name}/{button.Node.Name}";
                hands.Tap(button.Place);
                hands.Wait(0.35f);
                // What a press has brought to light comes first.
                if (!preview.HasCharacter || Peek() is null) Open(panel);
            }
        }
        Assert.True(errors.Count == 0, string.Join("\n", errors));
        if (isGame) Assert.Contains(pressed, button => button.Contains("numkeyboard", StringComparison.Ordinal));

        Hands.Reachable? Peek() => Hands.Buttons().Find(button => !pressed.Contains(PathOf(button.Node)));
        Hands.Reachable? Next() => Peek() is { } button && pressed.Add(PathOf(button.Node)) ? button : null;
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
        opened = () => new Node("left behind").SetParent(UIMsgReceive.instance!.Windows);
        Assert.StartsWith(Panel, GrowthOf(Panel));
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

    /// <summary>Not what stands in the scene for good, nor what comes before the world.</summary>
    private static string[] Panels(string area) =>
        [.. PanelAreas.Panels[area].Where(name => !UIManager.GetInstance().IsPanelDisplay(name))];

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

    private void Enter()
    {
        var world = delivery.Start();
        (preview, hands) = (new PanelPreview("veteran", world), new Hands(world));
        Assert.True(preview.HasCharacter);
    }

    private void Open(string panel, float seconds = 1.5f)
    {
        if (!preview.HasCharacter)
        {
            preview.Dispose();
            Enter();
        }
        doing = panel;
        UIManager.GetInstance().CloseAll();
        Confirm.Close();
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
        if (panel.Length > 0 && preview.Open(panel)) opened?.Invoke();
        hands.Wait(seconds);
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && !Missing.Any(text.Contains)) errors.Add($"{doing}: {text.Split("[ERROR]: ")[^1]}");
    }

    private readonly record struct Counts(int Nodes, int Components, int Depth, int Listeners);
}
