namespace LogicLibrary;

/// <summary>Hears the bus from its making until its panel has gone.</summary>
public abstract class DrawLogic
{
    private readonly List<(object Id, Action<object?> Action)> heard = [];

    protected void Hear(object id, Action<object?> action)
    {
        heard.Add((id, action));
        MsgDispatch.AddListener(id, action);
    }

    protected void Hear(object id, Action action) => Hear(id, _ => action());

    protected void Release()
    {
        foreach (var (id, action) in heard) MsgDispatch.RemoveListener(id, action);
        heard.Clear();
    }
}
