/*
 * Draws a dragon along any line given as a function from the tail at 0 to the head at 1. Coil and
 * Reared are two such lines, and Draw lays scales, belly, fins, tail, legs and head along the one
 * it gets. The colours and the grade are kept in the record, and the grade sets the length of the
 * coil, the thickness and the number of horns. The head is drawn at the origin and brought to the
 * end of the line by the mesh's place.
 */
using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>A dragon, laid along any line. With each of its three grades it gets longer, thicker and more horned.</summary>
/// <param name="Prey">What an ancient one chases.</param>
public sealed record Serpent(Paint Scales, Paint Belly, Paint Mane, Paint Horn, Paint Prey)
{
    public int Grade { get; init; } = 1;

    public static readonly Serpent River = new(Paint.Of(0x2FA88C, 0.7f, 0.12f), Ivory, Paint.Of(0x8CE0F0, 0.4f, 0.3f), Ivory,
        Light(0xE8F8FF));

    public static readonly Serpent Ember = new(Paint.Of(0xD43428, 0.7f, 0.12f), Gold, Paint.Of(0xF08A2C, 0.4f, 0.3f), Black,
        Light(0xFFC838));

    /// <summary>
    /// Copied from River, which must stand above it, since static fields are filled in order.
    /// </summary>
    public static readonly Serpent AncientRiver = River with { Grade = 3, Mane = Gold with { Glow = 0.5f }, Horn = Gold };

    public static readonly Serpent AncientEmber = Ember with { Grade = 3, Mane = Light(0xFF9A24) };

    /// <summary>
    /// Gives 1, 1.3 and 1.6 for the three grades; nearly all measures of the body are multiplied by
    /// it.
    /// </summary>
    private float Girth => 0.7f + 0.3f * Grade;

    /// <summary>
    /// A coil around whoever has his waist at the origin, from the tail at 0 to the head at 1. It grows outwards and stays below his
    /// shoulders, since it circles him and would hide his face once in every round.
    /// </summary>
    public Vector3 Coil(float along) => Round(along * (0.45f + 0.24f * Grade), 0.8f + along * (0.04f + 0.17f * Grade),
        -0.66f + along * (0.72f - 0.07f * Grade) + along * along * along * 0.14f
        + 0.1f * MathF.Sin(along * (12 + 4 * Grade)) * (1 - along * along));

    /// <summary>Twice around the upright axis, then rearing up and looking ahead.</summary>
    public static Vector3 Reared(float along)
    {
        // Stays 0 up to 0.72 of the length and then rises smoothly to 1. At the head the radius
        // has shrunk to 0.12 and the height is 1.87.
        var rise = BodyFrame.Smooth(Math.Clamp((along - 0.72f) / 0.28f, 0, 1));
        return Round(along * 2.1f + 0.62f, 0.62f - 0.14f * along - 0.36f * rise, 0.3f + along * 1.15f + rise * 0.42f);
    }

    /// <param name="gaze">Where the head looks; along its way if not set.</param>
    public void Draw(MeshBuilder mesh, Func<float, Vector3> line, Vector3? gaze = null)
    {
        // 42, 56 or 70 links by grade, divided by the coarseness.
        var links = (28 + 14 * Grade) / mesh.Coarse;
        var up = Vector3.UnitY;
        // Thin at the tail, thickest at about 0.6 of the length, where the sine is 1. The limit of
        // 2.1 stops the narrowing from about 0.81 on, so the neck keeps some 88 percent of the
        // greatest thickness.
        float Thick(float along) => Girth * (0.012f + 0.072f * MathF.Sin(MathF.Min(along * 2.6f, 2.1f)));
        // Looks a hundredth to both sides, so the line is also asked for values just below 0 and
        // just above 1 and must give distinct points there.
        Vector3 Ahead(float along) => Vector3.Normalize(line(along + 0.01f) - line(along - 0.01f));
        var spine = Enumerable.Range(0, links + 1).Select(i => i / (float)links).ToArray();
        mesh.Loft([.. spine.Select((along, i) => new Ring(line(along), Thick(along), Scales.Shade(i % 2 == 0 ? 1.08f : 0.84f)))], 8, up);
        // A narrower tube, sunk so that it reaches 0.42 + 0.72 = 1.14 times the thickness below
        // the middle. It shows underneath and stays hidden at the sides.
        mesh.Loft([.. spine.Select(along => new Ring(line(along) - up * (Thick(along) * 0.42f), Thick(along) * 0.72f, Belly))], 6, up);
        foreach (var along in spine.Where((_, i) => i % 2 == 0))
        {
            // Measured from the middle of the body, so the thickness is added first to bring the
            // fin out through the skin.
            var fin = up * (Thick(along) + 0.04f * Grade * Girth + 0.03f) - Ahead(along) * 0.05f * Grade;
            mesh.Horn(0.045f * Girth, Mane, line(along), line(along) + fin);
        }
        for (var i = -1; i <= 1; i++)
            mesh.Flame(line(0.02f), line(0) + (up * (i * 0.1f) - Ahead(0) * 0.26f) * Girth, 0.05f * Girth, Scales, Mane);
        foreach (var (along, side) in new[] { (0.36f, 1), (0.36f, -1), (0.76f, 1), (0.76f, -1) })
        {
            // Both directions carry the girth already, so only the upward parts below are
            // multiplied by it.
            Vector3 outward = Vector3.Cross(up, Ahead(along)) * side * Girth, ahead = Ahead(along) * Girth;
            Vector3 knee = line(along) + outward * 0.15f - up * (0.07f * Girth) - ahead * 0.07f,
                foot = knee - up * (0.09f * Girth) + ahead * 0.1f;
            mesh.Rope(share => (0.042f - 0.022f * share) * Girth, _ => Scales, line(along), knee, foot);
            for (var claw = -1; claw <= 1; claw++)
                mesh.Horn(0.015f * Girth, Gold, foot, foot + ahead * 0.07f + outward * (claw * 0.045f) - up * 0.03f);
        }
        var place = mesh.Place;
        // The head looks to +Z but CreateWorld points -Z forward, hence the minus. Only the
        // direction taken from the line is flattened; a gaze is used as it is. Without a gaze the
        // line must not end straight upwards, since nothing would be left to look along.
        mesh.Place = Matrix4x4.CreateScale(Girth * 1.1f) * Matrix4x4.CreateWorld(line(1), -(gaze ?? Ahead(1) with { Y = 0 }), up) * place;
        Head(mesh);
        // Placed in the space of the head, past the snout that ends at 0.285, so it has to come
        // before the old place is set back.
        if (Grade == 3) mesh.Ball(new(0, -0.04f, 0.47f), 0.07f, Prey, 10);
        mesh.Place = place;
    }

    /// <summary>At the origin, looking to +Z, a third of a metre long.</summary>
    public void Head(MeshBuilder mesh)
    {
        Ring Cut(float y, float z, float width, float height, Paint paint) => new(new(0, y, z), width, height, paint, 2.5f);
        mesh.Loft([Cut(0, -0.07f, 0.05f, 0.05f, Scales), Cut(0.01f, -0.02f, 0.09f, 0.088f, Scales),
            Cut(0.015f, 0.08f, 0.092f, 0.08f, Scales),
            Cut(0, 0.15f, 0.062f, 0.042f, Scales), Cut(0.008f, 0.24f, 0.06f, 0.04f, Scales), Cut(0.02f, 0.285f, 0.05f, 0.038f, Scales)], 10,
            Vector3.UnitY);
        // The lower jaw sinks from -0.05 to -0.11 towards its tip, which leaves the mouth open.
        mesh.Loft([Cut(-0.05f, 0.02f, 0.07f, 0.035f, Belly), Cut(-0.085f, 0.15f, 0.05f, 0.02f, Belly),
            Cut(-0.11f, 0.25f, 0.036f, 0.014f, Belly)], 8, Vector3.UnitY);
        mesh.Flame(new(0, -0.1f, 0.16f), new(0, -0.16f - 0.04f * Grade, 0.08f), 0.03f, Mane, Mane);
        mesh.Both(() =>
        {
            mesh.Ball(new(0.066f, 0.052f, 0.112f), 0.025f, Light(0xFFE870), 8);
            mesh.Ball(new(0.075f, 0.052f, 0.128f), new Vector3(0.009f, 0.017f, 0.009f), Black with { Ink = 0 }, 5);
            mesh.Horn(0.02f, Mane, new(0.03f, 0.068f, 0.15f), new(0.075f, 0.09f, 0.1f), new(0.13f, 0.13f, 0.03f));
            mesh.Horn(0.01f, White, new(0.042f, -0.025f, 0.25f), new(0.042f, -0.078f, 0.25f));
            mesh.Horn(0.007f, Gold, new(0.045f, 0.01f, 0.27f), new(0.15f, 0.04f, 0.25f), new(0.22f, -0.04f, 0.12f), new(0.3f, 0, -0.02f));
            // The horns grow by a factor of 1.2, 2 and 2.8 with the grade.
            Vector3 root = new(0.04f, 0.07f, 0.02f), way = new Vector3(0.04f, 0.09f, -0.075f) * (0.4f + 0.8f * Grade);
            mesh.Horn(0.022f, Horn, root, root + way * 0.5f - Up(0.015f), root + way);
            // One tine fewer than the grade: none at first, then one at 0.28 of the horn, then
            // another at 0.56.
            for (var tine = 1; tine < Grade; tine++)
                mesh.Horn(0.014f, Horn, root + way * (0.28f * tine), root + way * (0.28f * tine) + new Vector3(0.02f, 0.1f, 0.04f));
            for (var i = 0; i < 2 + Grade; i++)
            {
                // Spreads the flames evenly from 0.06 to 0.44 on the dial, whatever their number:
                // 0.06, 0.25 and 0.44 for grade 1. Stopping short of 0 and 0.5 keeps them off
                // their mirror images.
                var outward = Dial(0.06f + 0.38f * i / (1 + Grade), 1);
                mesh.Flame(outward * 0.06f, outward * (0.11f + 0.035f * Grade) - new Vector3(0, 0, 0.12f + 0.04f * Grade), 0.045f, Mane,
                    Mane.Shade(0.85f));
            }
        });
    }
}
