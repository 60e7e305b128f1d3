/*
 * Checks how UIManager opens, stacks and closes panels, without real panel files.
 * PanelTemplates.Load is static, so the constructor swaps in a loader that answers at once with a
 * template of the asked name, and Dispose puts the saved loader back and clears the scene. Tests
 * about late or failing loads set a loader of their own and hold the done callbacks, which lets
 * them choose when an answer comes. Results are read from the manager and from the scene by panel
 * name.
 */
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class UIManagerTests : IDisposable
{
    private readonly UIManager manager = new();
    private readonly Dictionary<string, Action<Node?>> waiting = [];
    /// <summary>
    /// Field initialisers run before the constructor body, so this still catches the loader from
    /// before the swap.
    /// </summary>
    private readonly Action<string, Action<Node?>> loader = PanelTemplates.Load;

    public UIManagerTests() => PanelTemplates.Load = (name, done) => done(Template(name));

    public void Dispose()
    {
        PanelTemplates.Load = loader;
        Scene.Clear();
    }

    [Fact]
    public void Each_panel_of_the_stack_lies_over_the_one_before()
    {
        // The root and its two added panels take 201 to 203, and the next panel of the stack
        // starts 101 above the last, at 304.
        manager.Open("first", callback: AddPanels(3));
        manager.Open("second", modelZ: 1000);
        Assert.Equal([201, 202, 203], Depths("first"));
        Assert.Equal([304], Depths("second"));
        Assert.Equal(-2000, Find("second").LocalPosition.Z);
        Assert.Equal("second", manager.GetPanelName(manager.GetCurrentUIGo()));

        manager.Open("notice", layerT: UILayerType.Foreground);
        // The foreground layer has its own range and does not count on from 304.
        Assert.Equal([5001], Depths("notice"));
    }

    [Fact]
    public void What_is_closed_on_its_way_does_not_come()
    {
        List<Action<Node?>> loads = [];
        List<object?> opened = [];
        PanelTemplates.Load = (_, done) => loads.Add(done);
        manager.Open("alert", "old", callback: (_, param) => opened.Add(param));
        manager.Close("alert");
        manager.Open("alert", "new", callback: (_, param) => opened.Add(param));
        // Both requests are answered, the closed one too, but only the parameter of the later Open
        // may arrive.
        loads.ForEach(done => done(Template("alert")));
        Assert.Equal(["new"], opened);
    }

    [Fact]
    public void A_name_opens_once_and_again_after_its_end()
    {
        // Add throws on a name it already holds, so a second load for the pending "bag" would fail
        // the test as well.
        PanelTemplates.Load = (name, done) => waiting.Add(name, done);
        var opened = 0;
        for (var i = 0; i < 2; i++) manager.Open("bag", callback: (_, _) => opened++);
        waiting["bag"](Template("bag"));
        Assert.Equal(1, opened);

        // Destroyed by somebody else: the name is free again.
        Find("bag").DestroyNow();
        Assert.Equal(0, manager.GetDisplayPanelCount());
        PanelTemplates.Load = (name, done) => done(Template(name));
        manager.Open("bag", callback: (_, _) => opened++);
        Assert.Equal(2, opened);
        // Back at 201, the depth of a first panel: the destroyed one keeps no place in the stack.
        Assert.Equal([201], Depths("bag"));
    }

    [Fact]
    public void A_part_comes_only_to_a_page_that_is_still_there()
    {
        List<Action<Node?>> loads = [];
        PanelTemplates.Load = (_, done) => loads.Add(done);
        Ask("closed").DestroyNow();
        loads[0](Template("part"));
        Assert.False(manager.IsPanelDisplay("part"));

        Ask("closed").DestroyNow();
        // The part is still on its way for the destroyed page when a second page asks. Whatever
        // answers come in, it has to land below the second.
        Ask("opened again");
        loads.ForEach(done => done(Template("part")));
        Assert.Equal("opened again", Find("part").Parent!.Name);

        Node Ask(string page)
        {
            var parent = new Node(page);
            manager.Open("part", tfParent: parent);
            return parent;
        }
    }

    [Fact]
    public void A_panel_that_cannot_be_had_may_be_asked_for_again()
    {
        // A null answer is a failed load. The name must not stay marked as pending, or the next
        // Open would be ignored.
        PanelTemplates.Load = (_, done) => done(null);
        manager.Open("gone");
        PanelTemplates.Load = (name, done) => done(Template(name));
        manager.Open("gone");
        Assert.True(manager.IsPanelDisplay("gone"));
    }

    [Fact]
    public void What_must_be_answered_stays_when_all_others_go()
    {
        PanelTemplates.Load = (name, done) => done(Template(name));
        manager.Open("name");
        manager.Open("bag");
        manager.Keepers.Add(panel => panel == "name");
        manager.CloseAll();
        Assert.Equal(["name"], manager.DisplayedPanels);
    }

    /// <summary>
    /// The Panel on the root gives a plain template exactly one depth to read.
    /// </summary>
    private static Node Template(string name)
    {
        var template = Node.Template(name);
        template.Add<Panel>();
        return template;
    }

    /// <summary>
    /// Counts the root's own panel, hence the start at 1: AddPanels(3) adds two children, with
    /// depths 1 and 2.
    /// </summary>
    private static OpenCallBack AddPanels(int count) => (panel, _) =>
    {
        for (var i = 1; i < count; i++) new Node("part", panel).Add<Panel>().Depth = i;
    };

    private static Node Find(string name) => Scene.Find(name)!;

    private static IEnumerable<int> Depths(string name) => Find(name).GetAllBelow<Panel>().Select(panel => panel.Depth);
}
