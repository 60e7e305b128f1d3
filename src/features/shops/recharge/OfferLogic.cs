using Lantern;

namespace LogicLibrary;

/// <summary>The logic of an offer's panel: it hears the bus until its panel is gone, and closes it with its function.</summary>
public abstract class OfferLogic<TView> where TView : Component
{
    private readonly ListenerSet listeners = new();
    private readonly string panel;

    protected OfferLogic(string panel, int function, string prefix)
    {
        (this.panel, mID) = (panel, function);
        On(prefix + "_Awake", view => Awake((TView)view!));
        On(prefix + "_OnDestroy", _ => OnDestroy());
        listeners.Add(InterMsg.InterProtocol.cNotifyWindowIcon, cNotifyWindowIcon);
    }

    public int mID { get; }

    public TView? Data { get; private set; }

    public virtual void Awake(TView view) => Data = view;

    public virtual void OnDestroy() => listeners.End();

    public void Close() => UIManager.GetInstance().Close(panel);

    public void ButtonSound() => Global.OpenCloseSound();

    /// <summary>The functions that are open have changed.</summary>
    public void cNotifyWindowIcon(object? param)
    {
        if (!SystemOpenUtil.CheckUIDOpen(mID.ToString())) Close();
    }

    protected void On(string id, Action<object?> heard) => listeners.Add(id, heard);

    /// <summary>Clicks and the like count only as long as there is a panel.</summary>
    protected void OnView(string id, Action heard) => On(id, _ =>
    {
        if (Data is { Destroyed: false }) heard();
    });
}
