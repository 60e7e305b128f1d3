using Lantern.Engine;

namespace Lantern.Forge;

public static partial class Kit
{
    public static readonly Model Cherry = Leafy("cherry", 1, 0xFBC0C6), Peach = Leafy("peach", 2, 0xFFD6D2),
        Plum = Leafy("plum", 3, 0xF8B4C2);
    public static readonly Model Ash = Leafy("ash", 23, 0x9BBE66), Elm = Leafy("elm", 24, 0x86B062);
    public static readonly Model Maple = Leafy("maple", 25, 0xE8754A), Birch = Leafy("birch", 26, 0xF0C45A);
    public static readonly Model Pine = Tree("pine", from => Plants.Pine(4, from)), OldPine = Tree("oldpine", from => Plants.Pine(5, from));

    /// <summary>Their needles reach down to one's knees, so nobody can walk under them.</summary>
    public static readonly Model Fir = Tree("fir", from => Plants.Fir(27, from), 1.2f),
        TallFir = Tree("tallfir", from => Plants.Fir(28, from), 1.2f);

    public static readonly Model Bamboo = Tree("bamboo", from => Plants.Bamboo(3, from), 0.9f);
    public static readonly Model Willow = Tree("willow", from => Plants.Willow(6, from));
    public static readonly Model Bush = Tree("bush", from => Plants.Bush(7, from: from), 0.35f),
        Azalea = Tree("azalea", from => Plants.Bush(8, 0xE58AA0, from), 0.35f);

    public static readonly Model[] Boulders = [.. Enumerable.Range(0, 4).Select(Boulder)];

    internal static Model Leafy(string name, int seed, int colour) => Tree(name, from => Plants.Blossom(seed, colour, from));

    internal static Model Tree(string name, Func<Sight, MeshBuilder> build, float trunk = 0.25f) => new(name, build)
    {
        Material = PlaceMaterials.Leaves,
        Versions = 3,
        Distances = [16, 46, 260],
        Parts = [Part.Round(0, 0, trunk)],
    };

    private static Model Boulder(int seed) => new($"boulder{seed}", from =>
    {
        var mesh = new MeshBuilder { From = from };
        mesh.Rock(new(0, 0.25f, 0), new(0.6f, 0.42f, 0.5f), Paint.Of(0xA4A79C, 0.1f, 0, 0.6f), seed, 0.15f, 2.4f,
            from == Sight.Near ? 8 : 5);
        return mesh;
    })
    { Versions = 3, Distances = [12, 40, 120], Parts = [Part.Round(0, 0, 0.45f)] };
}
