namespace Lantern;

/// <summary>A panel that its owner opens once, inside himself, and from then on only moves out of sight and back.</summary>
internal sealed class KeptPanel<TView>(string name, Node parent) where TView : CustomBehavior
{
    private const float OutOfSight = 5000;

    private TView? view;

    public void Show(Action<TView> fill, object? param = null)
    {
        if (view.OrNull() is { } there)
        {
            there.Node.QXSetY(0);
            fill(there);
            return;
        }
        var panels = UIManager.GetInstance();
        // Another owner has put his out of sight.
        if (panels.IsPanelDisplay(name)) panels.Close(name);
        panels.Open(name, param ?? "", tfParent: parent, callback: (panel, _) => fill(view = panel.Get<TView>()!));
    }

    public void Hide() => view.OrNull()?.Node.QXSetY(OutOfSight);

    public void Close()
    {
        if (view) UIManager.GetInstance().Close(name);
    }
}
