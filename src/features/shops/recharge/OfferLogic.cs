using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>The logic of an offer's panel: it hears the bus until its panel is gone, and closes it with its function.</summary>
public abstract class OfferLogic<TView> where TView : Component
{
    private readonly List<Action> endings = [];
    private readonly string panel;

    protected OfferLogic(string panel, int function, string prefix)
    {
        (this.panel, mID) = (panel, function);
        On(prefix + "_Awake", view => Awake((TView)view!));
        On(prefix + "_OnDestroy", _ => OnDestroy());
        MsgDispatch.AddListener(InterMsg.InterProtocol.cNotifyWindowIcon, cNotifyWindowIcon);
        endings.Add(() => MsgDispatch.RemoveListener(InterMsg.InterProtocol.cNotifyWindowIcon, cNotifyWindowIcon));
    }

    public int mID { get; }

    public TView? Data { get; private set; }

    public virtual void Awake(TView view) => Data = view;

    public virtual void OnDestroy()
    {
        foreach (var ending in endings) ending();
        endings.Clear();
    }

    public void Close() => UIManager.GetInstance().Close(panel);

    public void ButtonSound() => Global.OpenCloseSound();

    /// <summary>The functions that are open have changed.</summary>
    public void cNotifyWindowIcon(object? param)
    {
        if (!SystemOpenUtil.CheckUIDOpen(mID.ToString())) Close();
    }

    protected void On(string id, Action<object?> heard)
    {
        MsgDispatch.AddListener(id, heard);
        endings.Add(() => MsgDispatch.RemoveListener(id, heard));
    }

    /// <summary>Clicks and the like count only as long as there is a panel.</summary>
    protected void OnView(string id, Action heard) => On(id, _ =>
    {
        if (Data is { Destroyed: false }) heard();
    });
}
