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

    [Fact]
    public void Every_button_can_be_pressed_without_an_error()
    {
        // The main screen is what is there when nothing is open.
        var pressed = new HashSet<string>();
        foreach (var panel in Panels().Prepend(""))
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
        Assert.Contains(pressed, button => button.Contains("numkeyboard", StringComparison.Ordinal));

        Hands.Reachable? Peek() => Hands.Buttons().Find(button => !pressed.Contains(PathOf(button.Node)));
        Hands.Reachable? Next() => Peek() is { } button && pressed.Add(PathOf(button.Node)) ? button : null;
    }

    [Fact]
    public void Opening_and_closing_all_of_them_leaves_nothing_behind()
    {
        var panels = Panels().Where(name => !name.StartsWith("sheet-", StringComparison.Ordinal) || IsOfCommonPanels(name)).ToArray();
        Round(10);
        var before = Census();
        Round(190);
        Assert.Equal(before, Census());

        void Round(int times)
        {
            for (var time = 0; time < times; time++)
            {
                foreach (var panel in panels) Open(panel, 0.15f);
            }
            Open("", 5);
        }

        static bool IsOfCommonPanels(string sheet) => sheet.Split('-')[1] is "common" or "tip" or "message" or "help" or "items" || sheet == "sheet-window-sub";
    }

    /// <summary>Not what stands in the scene for good, nor what comes before the world.</summary>
    private static string[] Panels() =>
        [.. PanelPreview.Names().Where(name => name.StartsWith("sheet-", StringComparison.Ordinal)).Concat(PanelPreview.OfTheGame())
            .Where(name => !UIManager.GetInstance().IsPanelDisplay(name))];

    private static string PathOf(Node node) => node.Parent is not { } parent ? ""
        : $"{PathOf(parent)}/{node.Name}#{parent.Children.TakeWhile(other => other != node).Count(other => other.Name == node.Name)}";

    /// <summary>Of the windows' part of the interface; what hangs over heads comes and goes with the people.</summary>
    private static (int Components, int Depth, int Listeners) Census()
    {
        var shell = UIMsgReceive.instance!;
        MsgDispatch.Sweep();
        var components = new[] { shell.Windows, shell.longstandingWindow }.Sum(part => part!.GetAllBelow<Component>().Count);
        return (components, UIManager.GetInstance().UILayerTypeLastDepth, MsgDispatch.instance!.ListenerCount);
    }

    private void Enter()
    {
        var world = delivery.Start();
        (preview, hands) = (new PanelPreview("world", world), new Hands(world));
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
        if (panel.Length > 0) preview.Open(panel);
        hands.Wait(seconds);
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && !Missing.Any(text.Contains)) errors.Add($"{doing}: {text.Split("[ERROR]: ")[^1]}");
    }
}
