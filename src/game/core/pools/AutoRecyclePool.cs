/*
 * Returns its node to a named pool once a delay has passed, then reports it through a callback.
 */
namespace Lantern;

/// <summary>Gives its node back to a pool after a while.</summary>
public sealed class AutoRecyclePool : Component
{
    private string _poolName = "";
    private Action? _recyComepleCallback;
    private DelayedCall? pending;

    public void SetAutoRecycle(string poolName, float delayRecycleTime = 1, Action? recyComeple = null)
    {
        _poolName = poolName;
        _recyComepleCallback = recyComeple;
        // A second call restarts the wait; otherwise the earlier timer would return the node too
        // soon.
        pending?.Cancel();
        pending = After(delayRecycleTime, Recycle);
    }

    public void Recycle()
    {
        if (_poolName.Length > 0) PoolManager.Instance().Recycle(_poolName, Node);
        // Runs after the return, when the node may already be hidden or destroyed, and also when
        // no pool is named.
        _recyComepleCallback?.Invoke();
    }

    protected override void OnDisable() => pending?.Cancel();
}
