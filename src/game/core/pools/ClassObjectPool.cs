/*
 * Keeps idle objects on a stack and makes a new one only when it is empty. The one-time action
 * runs at creation, the reset action whenever an idle object goes out again.
 */
namespace Lantern;

/// <summary>Plain objects that are used again.</summary>
public sealed class ClassObjectPool<T>(int initialBufferSize = 0, Action<T>? ResetAction = null, Action<T>? OnetimeInitAction = null)
    where T : class, new()
{
    private readonly Stack<T> m_objectStack = new(initialBufferSize);

    public int Count() => m_objectStack.Count;

    public T New() => Count() == 0 ? Create() : Pop();

    public T Create()
    {
        var made = new T();
        OnetimeInitAction?.Invoke(made);
        return made;
    }

    /// <summary>
    /// Needs an idle object and throws on an empty stack; New checks this first.
    /// </summary>
    public T Pop()
    {
        var idle = m_objectStack.Pop();
        ResetAction?.Invoke(idle);
        return idle;
    }

    /// <summary>
    /// Does not look for duplicates: an object pushed twice would be handed to two users.
    /// </summary>
    public void Recycle(T obj) => m_objectStack.Push(obj);

    /// <summary>Makes objects ahead of their use.</summary>
    public void PreCreate(int number)
    {
        for (var i = 0; i < number; i++) Recycle(Create());
    }

    public void ReleaseAll() => m_objectStack.Clear();
}
