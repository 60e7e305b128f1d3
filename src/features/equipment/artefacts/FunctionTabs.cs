namespace Lantern;

/// <summary>
/// The tabs of a window that stands by itself, on the template <c>artefact-window</c>. Each is named by its function; closed ones are
/// left out. A tap hands over the function, and the view decides whether to <see cref="Mark"/> it.
/// </summary>
public sealed class FunctionTabs
{
    private readonly Grid grid;

    public FunctionTabs(Component view, Grid grid, Action<int> choose)
    {
        this.grid = grid;
        foreach (var tab in grid.Node.Children)
        {
            var function = tab.Name.QXToInt();
            tab.SetActive(EquipFunction.IsOpen(function));
            tab.OnClick(() =>
            {
                Global.OpenCloseSound();
                if (function != Chosen) choose(function);
            });
            RedDot.Follow(view, tab.Part("red"), function);
        }
        grid.Reposition();
    }

    /// <summary>0 before the first one is marked.</summary>
    public int Chosen { get; private set; }

    public void Mark(int function)
    {
        Chosen = function;
        foreach (var tab in grid.Node.Children) tab.Part("on").SetActive(tab.Name.QXToInt() == function);
    }
}
