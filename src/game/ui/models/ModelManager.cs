namespace Lantern;

/// <summary>State that exists once while a character is logged in.</summary>
public abstract class ModelBase
{
    public virtual void Init() { }

    public virtual void Dipsose() { }
}

/// <summary>Keeps one model of each class, made when somebody first asks for it.</summary>
public sealed class ModelManager
{
    private readonly Dictionary<Type, ModelBase> models = [];

    static ModelManager() => Scene.Ended += Instance.models.Clear;

    public static ModelManager Instance { get; } = new();

    public T Get<T>() where T : ModelBase, new() => (T)Get(typeof(T));

    /// <summary>It is kept only when its beginning went well; others may be made on the way.</summary>
    public ModelBase Get(Type type)
    {
        if (models.TryGetValue(type, out var known)) return known;
        var model = (ModelBase)Activator.CreateInstance(type)!;
        model.Init();
        return models[type] = model;
    }

    /// <summary>Ends all of them; one that fails keeps no other from ending.</summary>
    public void Dispose()
    {
        var ending = models.Values.ToArray();
        models.Clear();
        foreach (var model in ending)
        {
            try
            {
                model.Dipsose();
            }
            catch (Exception error)
            {
                LoggerHelper.Except(error, model.GetType().Name);
            }
        }
    }
}
