namespace Lantern.Engine;

/// <summary>
/// A place in the scene tree that carries components. Names need not be unique and often hold data (ids, indexes).
/// </summary>
public sealed partial class Node : EngineObject
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private bool activeSelf = true;
    private bool asleep;
    private bool dying;

    public Node(string name = "node", Node? parent = null)
    {
        Name = name;
        Scene.Register(this);
        if (parent) SetParent(parent);
        else Active = true;
    }

    internal Node(string name, bool asleep)
    {
        Name = name;
        this.asleep = asleep;
        Active = !asleep;
        if (!asleep) Scene.Register(this);
    }

    public string Name { get; set; }

    /// <summary>0 to 31; cameras, rays and masks choose by it.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => children;

    public int ChildCount => children.Count;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The lists themselves, for whoever walks the whole tree in every frame: walking them costs no memory.</summary>
    internal List<Node> ChildList => children;

    internal List<Component> ComponentList => components;

    /// <summary>Its own switch.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>On itself and so are all above it.</summary>
    public bool Active { get; private set; }

    /// <summary>A sleeping tree is a template: nothing in it runs until it is copied or woken.</summary>
    public bool Asleep => asleep;

    internal bool HasRoutines { get; set; }

    public static Node Template(string name, Node? below = null)
    {
        var node = new Node(name, asleep: true);
        if (below) below.AdoptAsleep(node);
        return node;
    }

    public void SetActive(bool on)
    {
        if (activeSelf == on) return;
        activeSelf = on;
        RefreshActivity();
    }

    public void Wake()
    {
        if (!asleep) return;
        asleep = false;
        if (!Parent) Scene.Register(this);
        RefreshActivity();
    }

    /// <summary>Moves it below another node, or to the top with none. Local placement stays unless the world's is kept.</summary>
    public void SetParent(Node? parent, bool keepWorld = false)
    {
        if (ReferenceEquals(parent, Parent) && (parent is null || parent.children.Contains(this))) return;
        for (var above = parent; above is not null; above = above.Parent)
        {
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"'{Name}' cannot hang below itself.");
        }
        var world = keepWorld ? WorldMatrix : default;
        if (Parent is null) Scene.Unregister(this);
        else Parent.children.Remove(this);
        Parent = parent ? parent : null;
        if (Parent is null) Scene.Register(this);
        else Parent.children.Add(this);
        if (keepWorld) PlaceInWorld(world);
        else MarkMoved();
        RefreshActivity();
    }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
        }
    }

    private List<Node> Siblings => Parent is null ? Scene.RootList : Parent.children;

    // Components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        if (component.Node is not null) throw new InvalidOperationException($"{component.GetType().Name} already has a node.");
        component.Node = this;
        components.Add(component);
        if (Active) component.Refresh(true);
        return component;
    }

    /// <summary>The component that is there already, else a new one.</summary>
    public T Need<T>() where T : Component, new() => Get<T>() is { } found ? found : Add<T>();

    /// <summary>The first living component of this kind; an interface will do.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && !component.Destroyed) return found;
        }
        return null;
    }

    /// <summary>On this node or the nearest one above.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (node.Get<T>() is { } found) return found;
        }
        return null;
    }

    public T? GetBelow<T>(bool inactive = true) where T : class
    {
        if ((inactive || Active) && Get<T>() is { } own) return own;
        foreach (var child in children)
        {
            if ((inactive || child.Active) && child.GetBelow<T>(inactive) is { } found) return found;
        }
        return null;
    }

    /// <summary>All on this node and below it, in the order of the tree.</summary>
    public List<T> GetAllBelow<T>(bool inactive = true) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, inactive);
        return found;
    }

    public void CollectBelow<T>(List<T> found, bool inactive = true) where T : class
    {
        if (!inactive && !Active) return;
        foreach (var component in components)
        {
            if (component is T match && !component.Destroyed) found.Add(match);
        }
        foreach (var child in children) child.CollectBelow(found, inactive);
    }

    // Looking up

    /// <summary>A direct child by name, or one further down by path: <c>"Content/title"</c>. Inactive ones count.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.Split('/'))
        {
            node = node.children.Find(child => child.Name == part);
            if (node is null) return null;
        }
        return node;
    }

    /// <summary>As <see cref="Find"/>, for what must be there.</summary>
    public Node Part(string path) => Find(path) ?? throw new ArgumentException($"{Name} has no part '{path}'.");

    /// <summary>The first node of that name anywhere below, nearest first among brothers.</summary>
    public Node? FindDeep(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.FindDeep(name) is { Destroyed: false } found) return found;
        }
        return null;
    }

    public bool IsBelow(Node ancestor)
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            if (ReferenceEquals(node, ancestor)) return true;
        }
        return false;
    }

    // The end

    /// <summary>Leaves its parent's children now and ends with this frame.</summary>
    public void Destroy()
    {
        if (dying || Destroyed) return;
        dying = true;
        Siblings.Remove(this);
        Scene.Dying.Add(this);
    }

    public void Destroy(float seconds)
    {
        if (seconds <= 0) Destroy();
        else Scene.Routines.After(this, seconds, Destroy, repeat: 0);
    }

    public void DestroyNow()
    {
        if (Destroyed) return;
        dying = true;
        Siblings.Remove(this);
        End();
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray()) child.Destroy();
    }

    public void Remove(Component component)
    {
        if (!components.Remove(component)) return;
        component.End();
    }

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void End()
    {
        if (Destroyed) return;
        activeSelf = false;
        RefreshActivity();
        EndAll();
    }

    internal void RefreshActivity()
    {
        var active = activeSelf && !asleep && (Parent is null || Parent.Active);
        if (active == Active && !active) return;
        Active = active;
        // Indexed: a step may add components and children, which then need no second call. It may also switch this node off again.
        for (var i = 0; i < components.Count; i++) components[i].Refresh(Active);
        for (var i = 0; i < children.Count; i++) children[i].RefreshActivity();
        if (!active) Scene.Routines.StopAll(this);
    }

    private void EndAll()
    {
        foreach (var child in children.ToArray()) child.EndAll();
        foreach (var component in components.ToArray()) component.End();
        // Whoever still holds one part of a closed panel must not hold all of it.
        components.Clear();
        children.Clear();
        Destroyed = true;
    }
}
