using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Everything that one model of the game is made from: its shape near and far, its bones, its movements.</summary>
public abstract class ModelRecipe
{
    protected const int FarPeople = 4;
    protected const int FarOthers = 2;

    /// <summary>Metres below which the simplest version tells nothing apart; small creatures get a finer one.</summary>
    private const float TinyGrain = 0.06f;

    /// <summary>Radius of the soft dark spot under its feet.</summary>
    protected virtual float Spot => 0.5f;

    /// <summary>Times the size that the recipe gives.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Adds the effects that belong to it.</summary>
    public Action<Node>? Flourish { get; init; }

    /// <summary>It walks beside its master, and is seen as well as he is.</summary>
    public bool IsPet { get; init; }

    public Shimmer[] Shimmers { get; init; } = [];

    /// <summary>The template that the game copies for every one that it shows.</summary>
    public Node Build(string name)
    {
        var root = Node.Template(name);
        root.LocalScale = new System.Numerics.Vector3(Scale);
        if (Bones() is { } bones) root.Add<Rig>().Skeleton = bones;
        root.Add<Animator>();
        var body = AddBody(root, "body", Mesh);
        var points = Points(root);
        points["renders"] = new object[] { body };
        if (Spot > 0) points["needHideObjList"] = new[] { Prefabs.AddSpot(root, Spot) };
        root.Add(new NamedComponent { Class = "Player3DAnimator", Values = points });
        Flourish?.Invoke(root);
        Shimmer.Attach(root, Shimmers);
        Finish(root);
        return root;
    }

    public AnimatorController Controller(string name)
    {
        var (parameters, states, any) = Graph;
        var moves = Moves();
        // Who knows only one blow repeats it.
        states = Array.ConvertAll(states, state =>
            moves.Any(clip => clip.Name == state.Clip) ? state : state with { Clip = state.Clip.Replace('2', '1') });
        return new AnimatorController(name, parameters, states, any,
            Bones() is { } bones ? moves.Select(move => Footsteps.Pace(move, bones)) : moves);
    }

    /// <summary>A shape in all its versions; what moves comes in crowds, and has one more for those.</summary>
    protected MeshRenderer AddBody(Node root, string name, Func<int, MeshBuilder> shape)
    {
        var far = shape(Far);
        var body = Prefabs.AddMesh(root, name, shape(1).ToMesh(), far.ToMesh());
        if (root.Get<Rig>()) body.TinyMesh = far.Merged(MathF.Min(TinyGrain, body.Mesh!.Reach.Radius / 14)).ToMesh();
        body.Worn = IsWorn || IsPet;
        return body;
    }

    protected virtual bool IsWorn => false;

    protected virtual int Far => FarOthers;

    protected abstract MeshBuilder Mesh(int coarse);

    protected abstract Skeleton? Bones();

    protected abstract AnimationClip[] Moves();

    protected abstract (AnimatorParameter[] Parameters, AnimatorState[] States, Transition[] Any) Graph { get; }

    protected virtual void Finish(Node root) { }

    /// <summary>The nodes where things are worn, under the names of the fields that hold them.</summary>
    protected virtual Dictionary<string, object> Points(Node root) => [];
}
