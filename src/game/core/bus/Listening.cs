namespace Lantern;

/// <summary>Listeners that nobody has to take away.</summary>
public static class Listening
{
    /// <summary>
    /// Hears an event until the component is destroyed or the returned handle is disposed. An event that carries something
    /// else is logged with both types.
    /// </summary>
    public static IDisposable Listen<T>(this Component owner, EventId id, Action<T> action) =>
        new Subscription<T>(owner, id, action);

    /// <summary>For events whose parameter does not matter.</summary>
    public static IDisposable Listen(this Component owner, EventId id, Action action) =>
        new Subscription<object?>(owner, id, _ => action());

    private sealed class Subscription<T> : IDisposable, IEndingListener
    {
        private readonly Component owner;
        private readonly EventId id;
        private readonly Action<T> action;
        private bool disposed;

        public Subscription(Component owner, EventId id, Action<T> action)
        {
            this.owner = owner;
            this.id = id;
            this.action = action;
            MsgDispatch.AddListener(id, Hear);
        }

        public bool Ended => disposed || owner.Destroyed;

        public void Dispose()
        {
            if (disposed) return;
            disposed = true;
            MsgDispatch.RemoveListener(id, Hear);
        }

        private void Hear(object? param)
        {
            if (param is null) action(default!);
            else if (BusParam.TryRead<T>(param, out var value)) action(value!);
            else
            {
                var (carried, listener) = (param.GetType().Name, owner.GetType().Name);
                Log.Warning($"Event {id} carries a {carried}, but {listener} listens for {typeof(T).Name}.", owner);
            }
        }
    }
}
