namespace Lantern;

/// <summary>A panel that its owner opens once, inside himself, and from then on only moves out of sight and back.</summary>
internal sealed class KeptPanel<TView>(string name, Node parent) where TView : CustomBehavior
{
    private const float OutOfSight = 5000;

    private TView? view;

    /// <summary>While the panel loads: the latest that it is to show.</summary>
    private Action<TView>? waiting;

    public void Show(Action<TView> fill, object? param = null)
    {
        if (view.OrNull() is { } there)
        {
            there.Node.QXSetY(0);
            fill(there);
            return;
        }
        waiting = fill;
        var panels = UIManager.GetInstance();
        // Another owner has put his out of sight.
        if (panels.IsPanelDisplay(name)) panels.Close(name);
        panels.Open(name, param ?? "", tfParent: parent, callback: (panel, _) =>
        {
            view = panel.Get<TView>()!;
            waiting(view);
            waiting = null;
        });
    }

    public void Hide() => view.OrNull()?.Node.QXSetY(OutOfSight);

    public void Close()
    {
        if (view || waiting is not null) UIManager.GetInstance().Close(name);
    }
}
