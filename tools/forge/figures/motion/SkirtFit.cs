using System.Numerics;

namespace Lantern.Forge;

/// <summary>
/// Keeps legs inside their cloth. Skirts follow only a few bones, so their panels are turned outward until no knee and no
/// boot stands before the surface any more. Movements are baked, so this may take its time.
/// </summary>
public sealed class SkirtFit
{
    private const int Rounds = 6;

    /// <summary>Air between leg and cloth.</summary>
    private const float Gap = 0.02f;

    /// <summary>Farther along the surface there is no cloth that could cover the leg.</summary>
    private const float Beside = 0.085f;

    private readonly Vertex[] cloth;
    private readonly Vertex[] legs;
    private readonly float edge;
    private readonly (Vector3 Place, Vector3 Normal)[] posed;

    public SkirtFit(Figure figure)
    {
        var all = figure.Mesh.Vertices.ToArray();
        bool IsCloth(Vertex vertex) => vertex.Skin.First >= (int)BodyBone.Robe;
        // Linings look inward, seams and the edges of a sash aside; only the outside can hide something.
        cloth = [.. all.Where(vertex => IsCloth(vertex) && Vector3.Dot(vertex.Normal, Vector3.Normalize(vertex.Position with { Y = 0 })) > 0.75f)];
        legs = [.. all.Where(vertex => vertex.Skin.First is >= (int)BodyBone.ThighL and <= (int)BodyBone.FootR).Where((_, i) => i % 2 == 0)];
        posed = new (Vector3, Vector3)[cloth.Length];
        edge = cloth.Select(vertex => vertex.Position.Y).DefaultIfEmpty().Min() + 0.05f;
    }

    /// <summary>The point of the lower edge that follows this bone most; none where the cloth ends above it.</summary>
    public Vertex? EdgeOf(BodyBone bone) => cloth.Where(vertex => vertex.Position.Y < edge && vertex.Skin.First == (int)bone)
        .Cast<Vertex?>().MinBy(vertex => vertex!.Value.Skin.Share);

    /// <param name="bend">Asks for the place and the turned normal of a vertex in the present pose.</param>
    /// <param name="feet">Feet count too; those of the fallen look out.</param>
    /// <param name="push">Turns the panel of a bone outward by that many radians.</param>
    public void Apply(bool feet, Func<Vertex, (Vector3 Place, Vector3 Normal)> bend, Action<int, float> push, Func<int, Vector3> joint)
    {
        if (cloth.Length == 0) return;
        var limbs = legs.Where(leg => feet || leg.Skin.First is (int)BodyBone.ThighL or (int)BodyBone.ThighR).Select(leg => bend(leg).Place).ToArray();
        for (int round = 0; round < Rounds; round++)
        {
            for (int i = 0; i < cloth.Length; i++) posed[i] = bend(cloth[i]);
            var pushes = new float[(int)BodyBone.Count];
            foreach (var limb in limbs) Measure(limb, pushes, joint);
            if (pushes.All(amount => amount == 0)) return;
            for (int bone = 0; bone < pushes.Length; bone++)
            {
                if (pushes[bone] > 0) push(bone, pushes[bone]);
            }
        }
    }

    private void Measure(Vector3 limb, float[] pushes, Func<int, Vector3> joint)
    {
        int nearest = -1;
        float least = 0.3f * 0.3f;
        for (int i = 0; i < posed.Length; i++)
        {
            var distance = Vector3.DistanceSquared(limb, posed[i].Place);
            if (distance < least) (nearest, least) = (i, distance);
        }
        if (nearest < 0) return;
        var (place, normal) = posed[nearest];
        var outside = Vector3.Dot(limb - place, normal);
        var missing = outside + Gap;
        if (missing <= 0 || least - outside * outside > Beside * Beside) return;
        // Toes may look out below the hem.
        if (cloth[nearest].Position.Y < edge && limb.Y < place.Y) return;
        var skin = cloth[nearest].Skin;
        foreach (var (bone, share) in new[] { ((int)skin.First, 1 - skin.Share), ((int)skin.Second, skin.Share) })
        {
            if (share < 0.1f) continue;
            var turn = missing * share / MathF.Max(Vector3.Distance(place, joint(bone)), 0.12f);
            pushes[bone] = MathF.Max(pushes[bone], turn);
            // Close to its hinge a hem cannot give way without the panel above it.
            if (bone >= (int)BodyBone.Hem) pushes[bone - 6] = MathF.Max(pushes[bone - 6], turn * 0.5f);
        }
    }
}
