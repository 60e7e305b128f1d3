/*
 * Shapes the head and paints the face on it. HeadPlace turns head units into the figure's own, and
 * HeadForm gives the skull that hair and hats also build on. Face() runs the steps in a fixed
 * order: the bare head, its blush, then nose, ears, eyes, mouth, lines and mark, and last the new
 * normals for all vertices added since it began. Features are flat strokes and patches on the face
 * form, stacked by their small distance from the skin, so a larger distance covers a smaller one.
 */
using System.Numerics;

namespace Lantern.Forge;

/// <summary>Head, hair and hats are measured in heads: the chin is at 0, the crown at 1. So children and giants keep their looks.</summary>
public sealed partial class Figure
{
    /// <summary>
    /// Scaling comes first, so only the head grows and the chin stays at Frame.Chin. The other way
    /// round the height of the chin would be scaled too.
    /// </summary>
    private Matrix4x4 HeadPlace => Matrix4x4.CreateScale(body.Head) * Matrix4x4.CreateTranslation(0, Frame.Chin, 0);

    /// <param name="lift">Makes it larger all around: for hair and headbands.</param>
    private Form HeadForm(float lift)
    {
        // A Face.Chin below 1 lifts the lowest slices and shortens the face: 0.8 gives 0.024. The
        // third slice moves by only 0.6 of that, and those from 0.2 up stay put. The cheeks start
        // to widen once the jaw exceeds 1.25: a man with Face.Jaw 1.3 has 1.43, which gives 0.054.
        float jaw = (body.Woman ? 0.92f : 1.1f) * look.Face.Jaw, chin = (1 - look.Face.Chin) * 0.12f;
        // Above a heavy jaw the cheeks fill out, or it would stand off in two corners.
        float cheek = MathF.Max(0, jaw - 1.25f) * 0.3f;
        // The lift widens a slice to the sides, front and back but leaves its height alone, so a
        // lifted form still ends at 1.
        Slice Cut(float y, float width, float front, float back, float z = 0) => new(y, width + lift, front + lift, back + lift, z);
        return new Form(
            Cut(-0.005f + chin, 0.03f, 0.04f, 0.04f, 0.24f), Cut(0.02f + chin, 0.1f * jaw, 0.1f, 0.14f, 0.22f),
            Cut(0.09f + chin * 0.6f, 0.2f * jaw, 0.2f, 0.26f, 0.15f),
            Cut(0.2f, 0.285f * jaw, 0.32f, 0.34f, 0.055f), Cut(0.34f, 0.345f + cheek * 1.3f, 0.385f, 0.4f),
            Cut(0.5f, 0.372f + cheek * 0.5f, 0.395f, 0.45f),
            Cut(0.68f, 0.375f, 0.385f, 0.46f), Cut(0.82f, 0.325f, 0.33f, 0.405f), Cut(0.93f, 0.215f, 0.215f, 0.28f),
            Cut(0.985f, 0.1f, 0.1f, 0.13f), Cut(1, 0.01f, 0.01f, 0.01f));
    }

    private void Face()
    {
        Mesh.Place = HeadPlace;
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        // Remembers where the head's vertices begin, so that the later passes leave the body drawn
        // before it untouched.
        int first = Mesh.Vertices.Length;
        Mesh.Body(face, 18, 26, look.Skin);
        // Has to follow the bare head directly: it tints every vertex from first on, and would
        // redden nose, ears and eyes if they were there already.
        Blush(first);
        Nose();
        // Eye changes the rig to the eye bone and ends with Brow, which changes it back. The
        // second ear and the mouth rely on that.
        for (int side = -1; side <= 1; side += 2)
        {
            Mesh.Ball(new(side * 0.375f, 0.38f, -0.03f), new Vector3(0.036f, 0.097f, 0.06f), look.Skin, 8);
            Eye(side);
        }
        Mouth(0.142f);
        Lines();
        ForeheadMark();
        // Comes last so that it reaches the vertices of all the features too.
        LightLikeABall(first);
        Mesh.Place = Matrix4x4.Identity;
    }

    private void Blush(int first)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            // Vertices are stored already placed, so the cheek has to be brought to the same space
            // before distances are taken.
            var cheek = Vector3.Transform(new(side * 0.22f, 0.23f, 0.34f), HeadPlace);
            foreach (ref var vertex in Mesh.Vertices[first..])
            {
                // The tint is strongest at the cheek, 0.3 of the lip colour, and falls to about a
                // third of that at a distance of 0.033. This distance is not in heads, so the spot
                // keeps its size on a larger head.
                float near = MathF.Exp(-Vector3.DistanceSquared(vertex.Position, cheek) / 0.0011f);
                vertex.Paint = Paint.Mix(vertex.Paint, look.Lips, 0.3f * near);
            }
        }
    }

    /// <summary>Every dent of a face would throw a hard shadow in this light; a ball has none.</summary>
    private void LightLikeABall(int first)
    {
        // The centre lies behind the head, so the directions away from it vary gently over the
        // face. The vertex's own normal keeps a weight of 0.25 and can turn the result by no more
        // than about 15 degrees.
        var centre = Vector3.Transform(new(0, 0.2f, -0.6f), HeadPlace);
        foreach (ref var vertex in Mesh.Vertices[first..])
            vertex.Normal = Vector3.Normalize(vertex.Normal * 0.25f + Vector3.Normalize(vertex.Position - centre));
    }

    /// <summary>From the front only its shadow is seen, from the side its shape.</summary>
    private void Nose()
    {
        var skin = look.Skin with { Ink = 0 };
        // Bridge and lower end are sunk 0.009 into the face, so the nose grows out of the skin
        // without a visible rim; only the tip stands out.
        Vector3 bridge = face.Point(0, 0.36f, -0.009f), tip = face.Point(0, 0.265f, 0.033f * look.Face.Nose),
            below = face.Point(0, 0.235f, -0.009f);
        Mesh.Loft([
            new(bridge, 0.015f, skin), new(Vector3.Lerp(bridge, tip, 0.7f), 0.026f, 0.018f, skin),
            new(tip, 0.033f * look.Face.Nose, 0.018f, skin), new(below, 0.021f, 0.012f, skin)], 8, Vector3.UnitZ);
        var shadow = skin with { Rgb = skin.Rgb * new Vector3(0.8f, 0.6f, 0.55f) };
        Mesh.Stroke(face, [new(-0.027f, 0.243f), new(0, 0.236f), new(0.027f, 0.243f)], t => 0.001f + 0.014f * MathF.Sin(MathF.PI * t),
            0.015f, shadow);
    }

    private void Mouth(float y)
    {
        float full = body.Woman ? 1 : 0.6f;
        // Nine points on a parabola. With Smile 1 the corners rise by 11 * 0.0011 = 0.0121 and the
        // middle sinks by 0.0055; a negative value turns the mouth down.
        var line = Enumerable.Range(-4,
            9).Select(i => new Vector2(i * 0.0158f * look.Face.Mouth, y + (i * i - 5) * 0.0011f * look.Face.Smile + 0.005f)).ToArray();
        var lip = line.Select(p => p - new Vector2(0, 0.0067f * full)).ToArray();
        // Clamping t keeps an eighth of the thickness at the corners. The dark line between the
        // lips lies further out, 0.0073 against 0.0045, and so stays visible on top.
        Mesh.Stroke(face, lip, t => 0.026f * full * MathF.Sin(MathF.PI * Math.Clamp(t, 0.04f, 0.96f)), 0.0045f, look.Lips);
        Mesh.Stroke(face, line, t => 0.0036f + 0.0042f * MathF.Sin(MathF.PI * t), 0.0073f, look.Lips.Shade(0.45f));
    }

    /// <param name="side">1 for the left eye, whose outer corner lies at +x; -1 for its mirror image.</param>
    private void Eye(int side)
    {
        float size = (body.Woman ? 3.8f : 3.15f) * look.Face.EyeSize;
        var centre = new Vector2(side * 0.172f * look.Face.EyeApart, 0.385f);
        var (up, along) = MathF.SinCos(look.Face.EyeTilt * MathF.PI / 180);
        // From the middle of the eye: outward and up, before it is tilted.
        Vector2 At(float x, float y)
        {
            // Squeezed before the tilt, so a narrowed eye closes across its own axis. Then only x
            // is mirrored: x always points to the outer corner, and a positive tilt raises that
            // corner on both sides.
            y *= look.Face.EyeOpen;
            return centre + new Vector2((x * along - y * up) * side, x * up + y * along) * size;
        }
        // Mirrored lines are run through backwards, for outlines must stay anticlockwise.
        Vector2[] Line(params Vector2[] points) => side > 0 ? points : points.Reverse().ToArray();
        // Discs ignore tilt, opening and side. The iris therefore stays upright and is cut off by
        // the lids instead of flattened, and the glints fall on the same side in both eyes, as
        // from one light.
        Vector2[] Disc(float x, float y, float width, float height) => Enumerable.Range(0, 18).Select(i => i * MathF.Tau / 18)
            .Select(turn => centre + new Vector2(x + MathF.Cos(turn) * width, y + MathF.Sin(turn) * height) * size).ToArray();
        // Strokes run from left to right on both eyes, so t is turned round on the mirrored one to
        // grow towards the outer corner.
        float Outward(float t) => side > 0 ? t : 1 - t;
        // 0 at 0.018 below the middle of the eye, 1 at 0.018 above it, before scaling by size.
        float Height(Vector2 p) => Math.Clamp((p.Y - centre.Y) / size / 0.036f + 0.5f, 0, 1);

        Paint ink = Paint.Of(0x2A1E22, 0), light = Paint.Of(0xFFFFFF, 0, 0.9f), iris = look.Iris with { Sheen = 0, Glow = 0.25f };
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Eyes);
        var white = FormDrawing.Round(Line(
            At(-0.026f, -0.005f), At(-0.014f, -0.0145f), At(0.004f, -0.0168f), At(0.019f, -0.0125f), At(0.0275f, 0.002f),
            At(0.023f, 0.0125f), At(0.008f, 0.0195f), At(-0.01f, 0.0175f), At(-0.021f, 0.008f)), true);
        // At 0.011 this lies over iris, pupil and glints, which end at 0.0105, but under the
        // lashes at 0.012: glowing eyes show one colour within their outline.
        if (look.EyeLight is { } shine) Mesh.Patch(face, white, 0.011f, shine);
        // The upper lid throws a shadow on the white; the iris is dark above and clear below.
        Mesh.Patch(face, white, 0.0036f, p => Paint.Mix(Paint.Of(0xFFFEFA, 0, 0.25f), Paint.Of(0xB9B7C6, 0), Height(p) * Height(p)));
        // White, iris, pupil and glints lie at 0.0036, 0.006, 0.008 and 0.0105. Keep the steps
        // apart and in this order, or a lower layer shows through.
        Mesh.Patch(face, Clip(Disc(0, 0.0012f, 0.0142f, 0.0182f), white), 0.006f,
            p => Paint.Mix(iris.Shade(2.1f), iris.Shade(0.55f), Height(p)));
        Mesh.Patch(face, Clip(Disc(0, 0.002f, 0.0066f, 0.0092f), white), 0.008f, Paint.Of(0x17131A, 0));
        Mesh.Patch(face, Disc(-0.0048f, 0.0085f, 0.0044f, 0.0052f), 0.0105f, light);
        Mesh.Patch(face, Disc(0.0055f, -0.0075f, 0.0024f, 0.0026f), 0.0105f, light with { Glow = 0.5f });
        var lashes = FormDrawing.Round(Line(
            At(-0.0275f, -0.0035f), At(-0.0215f, 0.009f), At(-0.0105f, 0.0185f), At(0.0075f, 0.0205f), At(0.0225f, 0.0135f),
                At(0.031f, 0.0045f), At(0.0365f, 0.004f)));
        // The line is thickest just past the middle and leaves the outer corner heavier than the
        // inner one, about 0.0043 against 0.0031 before scaling.
        Mesh.Stroke(face, lashes, t => size * (0.0015f + 0.0062f * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + Outward(t) * 0.82f)), 0.8f)),
            0.012f, ink);
        Mesh.Stroke(face, FormDrawing.Round(Line(At(0.004f, -0.018f), At(0.02f, -0.0137f), At(0.0285f, 0.001f))), _ => 0.0055f, 0.009f,
            ink.Shade(1.9f));

        // The fold above the lid gives depth to a face without shadows.
        var fold = FormDrawing.Round(Line(At(-0.018f, 0.0185f), At(-0.004f, 0.0255f), At(0.012f, 0.0252f), At(0.0265f, 0.0175f)));
        Mesh.Stroke(face, fold, t => 0.0065f * MathF.Sin(MathF.PI * (0.1f + t * 0.8f)), 0.008f, look.Skin.Shade(0.72f) with { Sheen = 0 });
        Brow(side, size, Line, Outward);
    }

    /// <summary>
    /// Takes the mirroring functions from Eye, so brow and lid follow the same rule for direction.
    /// </summary>
    private void Brow(int side, float size, Func<Vector2[], Vector2[]> line, Func<float, float> outward)
    {
        var (up, along) = MathF.SinCos(look.Face.BrowTilt * MathF.PI / 180);
        // The brow sinks with a closing eye, though not all the way: at EyeOpen 0 it keeps 0.55 of
        // its distance.
        var centre = new Vector2(side * 0.172f * look.Face.EyeApart, 0.385f + 0.034f * size * (0.55f + 0.45f * look.Face.EyeOpen));
        Vector2 At(float x, float y) => centre + new Vector2((x * along - y * up) * side, x * up + y * along) * size;
        // Also ends the eye bone's hold for all that Face draws afterwards.
        Mesh.Rig = BodyFrame.Fixed(BodyBone.Head);
        var (arch, thick) = body.Woman ? (0.0045f, 0.0145f) : (0.002f, 0.0265f);
        var brow = FormDrawing.Round(line([At(-0.025f, -0.0025f + arch * 0.7f), At(-0.008f, 0.0015f + arch), At(0.012f, 0.0025f + arch),
            At(0.032f, -0.0035f)]));
        // Tapers outwards by the square: 1.05 at the inner end, 0.85 halfway, 0.25 at the outer.
        Mesh.Stroke(face, brow, t => thick * look.Face.Brows * (1.05f - 0.8f * outward(t) * outward(t)), 0.009f,
            look.Hair with { Sheen = 0 });
    }

    /// <summary>What years and blades leave behind.</summary>
    private void Lines()
    {
        var line = look.Skin.Shade(0.76f) with { Sheen = 0 };
        void Draw(float strength, params Vector2[] through) =>
            Mesh.Stroke(face, FormDrawing.Round(through), t => 0.0075f * strength * MathF.Sin(MathF.PI * (0.08f + t * 0.84f)), 0.006f,
                line);
        // Age is the strength of the wrinkles and scales their thickness, so small values give
        // faint lines and 0 none.
        float age = look.Face.Age;
        if (age > 0)
        {
            for (int fold = 0; fold < 2; fold++)
                Draw(age, new(-0.13f, 0.61f + fold * 0.05f), new(0, 0.618f + fold * 0.052f), new(0.13f, 0.61f + fold * 0.05f));
            for (int side = -1; side <= 1; side += 2)
            {
                // Left to right, as all strokes.
                Vector2[] cheek = [new(side * 0.075f, 0.235f), new(side * 0.105f, 0.19f), new(side * 0.112f, 0.14f)];
                Draw(age * 1.2f, side > 0 ? cheek : [.. cheek.Reverse()]);
            }
        }
        // Independent of age, and only on the side of the left eye, which it crosses from the brow
        // to the cheek.
        if (look.Face.Scar) Draw(1.5f, new(0.12f, 0.55f), new(0.17f, 0.4f), new(0.2f, 0.24f));
    }

    /// <summary>The red mark between the brows.</summary>
    private void ForeheadMark()
    {
        var red = Paint.Of(0xC8323A, 0, 0.15f);
        // A closed leaf, widest at 0.45 of its length. The turn is counted from straight up
        // towards +x, and the points go root, right, tip, left, which keeps the outline
        // anticlockwise.
        Vector2[] Leaf(Vector2 root, float turn, float length, float width)
        {
            var (x, y) = MathF.SinCos(turn);
            Vector2 way = new(x, y), side = new(y, -x);
            return FormDrawing.Round([root, root + way * length * 0.45f + side * width, root + way * length,
                root + way * length * 0.45f - side * width], true);
        }
        switch (look.Face.Mark)
        {
            case Mark.Petals:
                for (int petal = -1; petal <= 1; petal++)
                    Mesh.Patch(face, Leaf(new(0, 0.545f), petal * 0.75f, petal == 0 ? 0.085f : 0.065f, 0.014f), 0.006f, red);
                break;
            case Mark.Flame:
                Mesh.Patch(face, Leaf(new(0, 0.535f), 0, 0.1f, 0.017f), 0.006f, red);
                // The bright core lies at 0.009, above the red at 0.006 that surrounds it.
                Mesh.Patch(face, Leaf(new(0, 0.545f), 0, 0.055f, 0.008f), 0.009f, Paint.Of(0xFFB060, 0, 0.4f));
                break;
            case Mark.Drop:
                Mesh.Patch(face, Leaf(new(0, 0.56f), 0, 0.05f, 0.015f), 0.006f, red);
                break;
        }
    }

    /// <summary>The part of a patch inside a convex outline, both anticlockwise: lids cover the iris.</summary>
    private static List<Vector2> Clip(IEnumerable<Vector2> patch, Vector2[] outline)
    {
        // Cuts the patch by one edge of the outline after another, each time keeping what lies on
        // its inner side. The result is empty if nothing is left, and the loop then stops early.
        var inside = patch.ToList();
        for (int i = 0; i < outline.Length && inside.Count > 0; i++)
        {
            Vector2 corner = outline[i], edge = outline[(i + 1) % outline.Length] - corner;
            // Positive to the left of the edge, which is inside only for an anticlockwise outline.
            float Side(Vector2 p) => edge.X * (p.Y - corner.Y) - edge.Y * (p.X - corner.X);
            var kept = new List<Vector2>();
            for (int k = 0; k < inside.Count; k++)
            {
                Vector2 from = inside[k], to = inside[(k + 1) % inside.Count];
                float before = Side(from), after = Side(to);
                if (before >= 0) kept.Add(from);
                // Where a side of the patch crosses the edge, the crossing becomes a new point:
                // with 3 before and -1 after it lies at 3 / 4 of the way. The signs differ here,
                // so the divisor cannot be 0.
                if (before >= 0 != after >= 0) kept.Add(Vector2.Lerp(from, to, before / (before - after)));
            }
            inside = kept;
        }
        return inside;
    }
}
