/*
 * Models a figure's hair in head units, where the chin lies at height 0 and the crown at 1. Hair()
 * sets the mesh's place and rig, lays the scalp and then draws the pieces of the chosen cut; loose
 * strands go through Lock, which colours them from root to tip. The pieces share Mesh and its
 * current Rig: they start fixed to the head bone, and Ponytail, Mane, Buns and Braid change to
 * Hanging without changing back. So the order of calls within a cut matters: whatever must sit
 * still on the head comes first.
 */
using System.Numerics;

namespace Lantern.Forge;

public sealed partial class Figure
{
    private void Hair()
    {
        // Returns before Place is touched, so there is nothing to put back.
        if (look.HairCut == HairCut.Bald) return;
        Mesh.Place = HeadPlace;
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        // Helmet, winged cap and hood replace the cut by Bald for the switch alone, so under them
        // the scalp is all the hair there is: no temples, curtain or mane either.
        Scalp();
        // Under these there is no room for a knot.
        switch (look.HeadWear is HeadWear.Helmet or HeadWear.WingedCap or HeadWear.Hood ? HairCut.Bald : look.HairCut)
        {
            case HairCut.Topknot: Knot(0.13f, 1.04f, -0.12f); Temples(0.15f); break;
            case HairCut.Ponytail: Knot(0.1f, 1.02f, -0.2f); Bangs(); Temples(body.Woman ? -0.2f : 0.2f); Ponytail(1.06f, -0.28f, -1.5f,
                0.15f); break;
            case HairCut.Long: Knot(0.11f, 1.03f, -0.16f); Curtain(body.Woman ? -0.55f : 0); Mane(-1.75f, 0.34f); break;
            case HairCut.Loops: Knot(0.11f, 1.0f, -0.1f); Curtain(-0.7f); Loops(); Mane(-1.5f, 0.3f); break;
            case HairCut.Buns: Curtain(0.05f); Buns(); break;
            case HairCut.Braid: Knot(0.12f, 0.7f, -0.46f); Curtain(0); Braid(); break;
            // The brush climbs to about 1.26 behind the head and would pierce the cone of a straw
            // hat, which is lower there.
            case HairCut.Short: Fringe(); if (look.HeadWear != HeadWear.StrawHat) Brush(); break;
        }
        // Only the place is put back. The rig may still be Hanging, so whoever draws next has to
        // set its own.
        Mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>Hair that leaves the head swings with its two bones. Heights are in heads, as everything here.</summary>
    private Func<Vector3, Skin> Hanging => BodyFrame.Chain(0.15f, (BodyBone.Head, 0.45f), (BodyBone.HairTop, -0.5f), (BodyBone.HairEnd, 0));

    /// <summary>Dark at its root, lighter at its tip, with a band of light where the head is round.</summary>
    private void Lock(float width, float thickness, Vector3 outward, params Vector3[] through) =>
        Mesh.Strand(width, thickness, outward, t =>
    {
        // A narrow bell around t = 0.3: it is 1 there and has dropped to 0.19 at 0.4. The shade
        // thus goes from 0.85 at the root to about 2.04 in the band and ends at 1.15.
        var band = MathF.Exp(-(t - 0.3f) * (t - 0.3f) / 0.006f);
        return look.Hair.Shade(0.85f + 0.3f * t + 1.1f * band);
    }, through);

    /// <summary>The hair that lies on the head, with its line over the forehead, past the ears and down to the nape.</summary>
    private void Scalp()
    {
        // The number of sides must stay even, because neighbouring columns alternate in height; an
        // odd number would put two equal ones side by side where the ring closes.
        const int sides = 36, steps = 9;
        var form = HeadForm(0.045f);
        (float Angle, float Height)[] line =
            [(0, 0.78f), (0.35f, 0.765f), (0.75f, 0.70f), (1.15f, 0.56f), (1.35f, 0.36f), (1.6f, 0.33f), (1.85f, 0.28f), (2.4f, 0.1f),
                (3.15f, 0.05f)];
        // Height of the hairline at an angle, where 0 is the forehead. The remainder folds the
        // angle into -π to π and Abs makes both sides alike, so 350° reads the same entry as 10°.
        // The table must stay sorted by angle and end beyond π, as 3.15 does.
        float Line(float angle)
        {
            float a = MathF.Abs(MathF.IEEERemainder(angle, MathF.Tau));
            // Starts at 1 and stops at the last entry, so that both i - 1 and i are valid.
            int i = 1;
            while (i < line.Length - 1 && a > line[i].Angle) i++;
            var (from, to) = (line[i - 1], line[i]);
            return float.Lerp(from.Height, to.Height, BodyFrame.Smooth(Math.Clamp((a - from.Angle) / (to.Angle - from.Angle), 0, 1)));
        }
        var rows = new List<Row>();
        for (int r = -1; r <= steps; r++)
        {
            // A quarter sine from hairline to crown: row 3 is already halfway up, row 9 at the
            // top. Rows -1 and 0 both lie on the hairline; the first is sunk by 0.06, more than
            // the form's lift of 0.045, so the rim turns in under the skin instead of ending as an
            // open edge.
            float up = MathF.Sin(Math.Max(r, 0) / (float)steps * MathF.PI / 2);
            var points = new Vector3[sides];
            for (int c = 0; c < sides; c++)
            {
                // Columns lie 0.005 outside and inside the form by turns, which grooves the
                // surface like combed hair.
                float angle = c * MathF.Tau / sides, strand = (c % 2 - 0.5f) * 0.01f;
                points[c] = form.Point(angle, float.Lerp(Line(angle), 1, up), r < 0 ? -0.06f : strand);
            }
            // A painted ring of light keeps black hair from looking like a helmet.
            rows.Add(new Row(points, look.Hair.Shade(r is 4 or 5 ? 1.7f : 1)));
        }
        Mesh.Sheet(rows);
    }

    /// <summary>
    /// The metal band runs from 0.05 below y to 0.03 above it and grips the lower part of the ball,
    /// whose centre is half a radius above y.
    /// </summary>
    private void Knot(float radius, float y, float z)
    {
        Mesh.Ball(new(0, y + radius * 0.5f, z), new Vector3(radius, radius * 0.95f, radius), look.Hair, 12);
        Mesh.Tube(new(0, y - 0.05f, z), new(0, y + 0.03f, z), radius * 0.8f, radius * 0.66f, look.Metal, 12);
    }

    /// <summary>Two thin strands in front of the ears.</summary>
    private void Temples(float end)
    {
        // The last argument of Temples is the height of the tips: 0.15 stops just above the chin,
        // -0.2 hangs below it.
        for (int side = -1; side <= 1; side += 2)
            Lock(0.038f, 0.014f, new(side * 0.6f, 0, 0.8f), new(side * 0.22f, 0.84f, 0.36f), new(side * 0.36f, 0.62f, 0.32f),
                new(side * 0.405f, 0.3f, 0.2f),
                new(side * 0.37f, end, 0.22f));
    }

    /// <summary>Two pairs of strands that fall aside from the middle of the forehead.</summary>
    private void Bangs()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            var outward = new Vector3(side * 0.4f, 0.1f, 0.9f);
            Lock(0.062f, 0.022f, outward, new(side * 0.02f, 0.9f, 0.3f), new(side * 0.07f, 0.84f, 0.41f), new(side * 0.19f, 0.68f, 0.425f),
                new(side * 0.27f, 0.5f, 0.385f));
            Lock(0.07f, 0.024f, outward, new(side * 0.08f, 0.92f, 0.28f), new(side * 0.21f, 0.82f, 0.37f), new(side * 0.34f, 0.6f, 0.31f),
                new(side * 0.41f, 0.36f, 0.2f));
        }
    }

    /// <summary>Parted in the middle, swept aside over the forehead and falling in front of the ears.</summary>
    private void Curtain(float end)
    {
        // Each side gets three strands, laid from the parting outwards. Only the thin third one in
        // front of the ear follows the parameter, so a value of 0 ends it level with the chin.
        for (int side = -1; side <= 1; side += 2)
        {
            var outward = new Vector3(side * 0.5f, 0.2f, 0.8f);
            Lock(0.085f, 0.03f, outward, new(side * 0.015f, 0.93f, 0.27f), new(side * 0.15f, 0.83f, 0.385f), new(side * 0.3f, 0.66f, 0.35f),
                new(side * 0.4f, 0.4f, 0.2f));
            Lock(0.07f, 0.028f, outward, new(side * 0.05f, 0.97f, 0.2f), new(side * 0.25f, 0.82f, 0.31f), new(side * 0.385f, 0.58f, 0.22f),
                new(side * 0.42f, 0.25f, 0.1f));
            Lock(0.042f, 0.018f, new(side * 0.7f, 0, 0.7f), new(side * 0.36f, 0.6f, 0.27f), new(side * 0.405f, 0.35f, 0.2f),
                new(side * 0.39f, 0.05f, 0.2f),
                new(side * 0.36f, end, 0.26f));
        }
    }

    /// <summary>Short uneven strands over the forehead and at the sides.</summary>
    private void Fringe()
    {
        (float Root, float Tip, float End)[] strands =
            [(-0.3f, -0.4f, 0.42f), (-0.2f, -0.3f, 0.56f), (-0.08f, -0.16f, 0.62f), (0.03f, -0.02f, 0.66f), (0.13f, 0.17f, 0.6f),
                (0.23f, 0.32f, 0.52f), (0.31f, 0.42f, 0.4f)];
        // The squares pull strands back as they lie further from the middle, to follow the round
        // forehead: a root at 0 has z 0.34, one at -0.3 has 0.286.
        foreach (var (root, tip, end) in strands)
            Lock(0.07f, 0.026f, new(root, 0.1f, 1), new(root * 0.5f, 0.99f, 0.16f), new(root, 0.88f, 0.34f - root * root * 0.6f),
                new(tip, end, 0.41f - tip * tip * 0.9f));
    }

    /// <summary>A short bound tail whose strands stand out like a brush.</summary>
    private void Brush()
    {
        Mesh.Ball(new(0, 1.0f, -0.24f), new Vector3(0.1f, 0.08f, 0.1f), look.Sash, 10);
        for (int i = 0; i < 7; i++)
        {
            // x runs from -1 to 1 over the seven strands and up is a parabola, 1 in the middle and
            // 0 at both ends, so the middle strands stand highest. Odd strands end 0.1 lower,
            // which keeps the tips ragged.
            float x = (i - 3) / 3f, up = 1 - x * x;
            Lock(0.09f, 0.05f, Vector3.UnitY, new(0, 1.0f, -0.2f), new(x * 0.14f, 1.1f + up * 0.1f, -0.36f),
                new(x * 0.36f, 1.06f + up * 0.2f, -0.56f), new(x * 0.52f, 0.82f + up * 0.16f - i % 2 * 0.1f, -0.7f));
        }
    }

    /// <param name="y">Where it leaves the head.</param>
    private void Ponytail(float y, float z, float end, float width)
    {
        // Drawn before the rig changes, so that the clasp stays on the head while the tail swings.
        Mesh.Ball(new(0, y - 0.01f, z - 0.03f), new Vector3(0.085f, 0.06f, 0.085f), look.Metal, 10);
        Mesh.Rig = Hanging;
        // The two outer strands have 0.7 of the width and end 0.2 higher: with an end of -1.5 they
        // stop at -1.3, and the tail narrows to a point.
        for (int side = -1; side <= 1; side++)
            Lock(width * (side == 0 ? 1 : 0.7f), width * 0.6f, -Vector3.UnitZ,
                new(side * 0.02f, y - 0.03f, z + 0.04f), new(side * 0.07f, y + 0.02f, z - 0.2f),
                new(side * 0.12f, float.Lerp(y, end, 0.35f), z - 0.34f),
                new(side * 0.1f, float.Lerp(y, end, 0.7f), z - 0.3f), new(side * 0.05f, end + MathF.Abs(side) * 0.2f, z - 0.26f));
    }

    /// <summary>Long hair down the back.</summary>
    private void Mane(float end, float width)
    {
        Mesh.Rig = Hanging;
        for (int i = -2; i <= 2; i++)
        {
            // Strands away from the middle come forward around the head. For a width of 0.34, x
            // reaches 0.34 and z goes from -0.46 to about -0.36. The outer tips also end 0.24
            // higher than the middle one.
            float x = i * 0.5f * width, z = -0.46f + x * x * 0.9f;
            Lock(width * 0.36f, 0.07f, new(x * 0.8f, 0, -1), new(x * 0.95f, 0.62f, z + 0.08f), new(x * 1.05f, 0.2f, z - 0.02f),
                new(x * 1.1f, -0.4f, z - 0.06f), new(x, end * 0.6f, z - 0.1f), new(x * 0.75f, end + MathF.Abs(i) * 0.12f, z - 0.08f));
        }
    }

    /// <summary>Two high loops, the hair of dancers and immortals in old paintings.</summary>
    private void Loops()
    {
        // The loops set no rig and so stay fixed to the head, provided they are drawn before Mane.
        for (int side = -1; side <= 1; side += 2)
        {
            Vector3[] loop =
            [
                new(side * 0.04f, 1.02f, -0.12f), new(side * 0.1f, 1.3f, -0.12f), new(side * 0.24f, 1.5f, -0.12f),
                new(side * 0.37f, 1.42f, -0.12f), new(side * 0.3f, 1.2f, -0.12f), new(side * 0.06f, 1.0f, -0.12f),
            ];
            Mesh.Loft(MeshBuilder.Curve(loop, 15).Select(p => new Ring(p, 0.042f, 0.06f, look.Hair)).ToArray(), 8, Vector3.UnitZ);
        }
    }

    /// <summary>One at each side, with a thin tail below.</summary>
    private void Buns()
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // Needed on each pass: the tail of the first side leaves the rig at Hanging, and the
            // second bun would swing with it.
            Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
            Mesh.Ball(new(side * 0.35f, 0.98f, -0.08f), new Vector3(0.15f, 0.14f, 0.15f), look.Hair, 12);
            Mesh.Ball(new(side * 0.31f, 0.9f, -0.07f), new Vector3(0.13f, 0.05f, 0.13f), look.Sash, 12);
            Mesh.Rig = Hanging;
            Lock(0.07f, 0.045f, new(side, 0, -0.5f), new(side * 0.4f, 0.95f, -0.14f), new(side * 0.52f, 0.75f, -0.22f),
                new(side * 0.52f, 0.1f, -0.3f),
                new(side * 0.44f, -0.75f, -0.32f));
        }
    }

    private void Braid()
    {
        Mesh.Rig = Hanging;
        for (int i = 0; i < 16; i++)
        {
            // The balls shrink from 0.105 to 0.063 and alternate left and right to look plaited.
            // They sit 0.127 apart in height, just under the 0.132 that the smallest one measures,
            // so a longer braid needs more balls to stay closed.
            float t = i / 15f, r = 0.105f * (1 - t * 0.4f);
            Mesh.Ball(new((i % 2 - 0.5f) * 0.045f, 0.5f - t * 1.9f, -0.55f - 0.06f * MathF.Sin(t * 3)),
                new Vector3(r, r * 1.05f, r * 0.85f), look.Hair, 8);
        }
        // The tie covers the lower end of the last ball, and the loose tuft starts from its
        // middle.
        Mesh.Ball(new(0, -1.48f, -0.55f), new Vector3(0.06f, 0.04f, 0.06f), look.Trim, 8);
        Lock(0.05f, 0.04f, -Vector3.UnitZ, new(0, -1.48f, -0.55f), new(0, -1.6f, -0.56f), new(0, -1.8f, -0.55f));
    }
}
