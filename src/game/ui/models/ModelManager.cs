namespace Lantern;

/// <summary>State that exists once while a character is logged in.</summary>
public abstract class ModelBase
{
    public virtual void Init() { }

    public virtual void Dipsose() { }
}

/// <summary>Keeps the one object of every model class and makes it when it is first asked for.</summary>
public sealed class ModelManager
{
    private static readonly Dictionary<Type, ModelBase> models = [];

    public static ModelManager Instance { get; } = new();

    public T Get<T>() where T : ModelBase, new()
    {
        if (models.TryGetValue(typeof(T), out var known)) return (T)known;
        var made = new T();
        made.Init();
        models[typeof(T)] = made;
        return made;
    }

    /// <summary>The character leaves: everybody forgets. One that fails keeps nobody else from it.</summary>
    public void Dispose()
    {
        foreach (var model in models.Values.ToArray())
        {
            try
            {
                model.Dipsose();
            }
            catch (Exception error)
            {
                LoggerHelper.Error($"{model.GetType().Name}: {error}");
            }
        }
        models.Clear();
    }
}
