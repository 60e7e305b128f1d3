using System.Numerics;

namespace Lantern.Forge;

public sealed partial class Figure
{
    private void Robe()
    {
        Mesh.Rig = Frame.Robe;
        if (look.SkirtEnd < 1) Skirt();
        if (look.CoatEnd < 1) Coat(SkirtForm(look.CoatEnd));
        SashEnds();

        float waist = Frame.Waist;
        Mesh.Rig = Frame.Trunk;
        Collar();
        Mesh.Belt(torso, waist - 0.035f, waist + 0.05f, 24, 0.018f, look.Sash);
        Mesh.Belt(torso, waist - 0.006f, waist + 0.016f, 24, 0.024f, look.Trim);
        if (look.Armour) Armour();
        if (look.Scarf) Scarf();
        if (look.Cape) Cape();
        if (look.Shawl) Shawl();
    }

    /// <param name="end">Where it ends, as a share of the leg.</param>
    private Form SkirtForm(float end)
    {
        float g = body.Girth, waist = Frame.Waist, hip = Frame.Hip, floor = hip * 0.02f, hem = MathF.Max(end * hip, floor);
        // A long skirt is a bell down to the floor; a short one is the upper part of it, opened wider.
        float open = 1 + MathF.Max(0, end - 0.3f) * 1.1f;
        float width = float.Lerp(0.14f, 0.255f * look.Flare, (waist - hem) / (waist - floor)) * open * g;
        return new Form(
            new(hem, width, width * 0.9f, width * 1.02f, -0.01f),
            new(float.Lerp(hem, waist, 0.3f), float.Lerp(width, 0.13f * g, 0.3f) * 0.985f, width * 0.78f, width * 0.86f),
            new(hip - 0.02f, 0.166f * g * MathF.Sqrt(open), 0.128f * g, 0.14f * g),
            new(hip + 0.05f, 0.15f * g, 0.116f * g, 0.122f * g),
            new(waist + 0.02f, 0.119f * g, 0.094f * g, 0.09f * g))
        {
            Folds = (body.Woman ? 11 : 8, 0.013f * look.Flare),
        };
    }

    private void Skirt()
    {
        const int sides = 44;
        float low = skirt.Bottom, high = skirt.Top, edge = low + 0.035f;
        Paint cloth = look.Skirt, trim = look.CoatEnd < 1 ? look.Robe : look.Trim;
        // From the lining over the hem to the waist, so that there is an inside when it swings. The lining bends where the
        // outside does, or it would come through.
        var lining = cloth.Shade(0.55f) with { Ink = 0 };
        List<Row> rows = [.. Enumerable.Range(0,
            5).Select(i => new Row(skirt.Around(float.Lerp(low, high, 0.5f - i * 0.125f), sides, -0.02f), lining))];
        rows[^1] = new Row(skirt.Around(low, sides, -0.012f), lining);
        rows.AddRange([new(skirt.Around(low, sides), trim), new(skirt.Around(edge, sides, 0.002f), trim),
            new(skirt.Around(edge, sides), cloth.Shade(0.94f))]);
        for (int i = 1; i <= 9; i++)
            rows.Add(new(skirt.Around(float.Lerp(edge, high, i / 9f), sides), cloth.Shade(MathF.Min(1, 0.94f + i * 0.015f))));
        int first = Mesh.Vertices.Length;
        Mesh.Sheet(rows);
        Dip(first, skirt.Bottom, Frame.Hip, cloth);
        Mesh.ShadeFolds(skirt, first);
    }

    /// <summary>Dyes the cloth that was added last; borders keep their colour.</summary>
    private void Dip(int first, float low, float high, Paint cloth)
    {
        if (look.Dipped is not { } dye) return;
        foreach (ref var vertex in Mesh.Vertices[first..])
        {
            var deep = BodyFrame.Smooth(Math.Clamp((high - vertex.Position.Y) / (high - low) * 1.5f - 0.35f, 0, 1));
            if (Vector3.Distance(vertex.Paint.Rgb, cloth.Rgb) < 0.2f) vertex.Paint = Paint.Mix(vertex.Paint, dye, deep);
        }
    }

    /// <summary>Open in front, with a border all along its edge and clouds above the hem.</summary>
    private void Coat(Form form)
    {
        const float lift = 0.014f;
        float low = form.Bottom, high = form.Top, border = low + 0.015f;
        float Open(float y) => float.Lerp(0.2f, 0.62f, BodyFrame.Smooth((high - y) / (high - low)));
        int first = Mesh.Vertices.Length;
        Mesh.Panel(form, low, high, y => (Open(y), MathF.Tau - Open(y)), 10, 40, lift, 0.008f, look.Robe.Shade(0.92f), look.Robe);
        Dip(first, low, Frame.Hip, look.Robe);
        Mesh.ShadeFolds(form, first);

        // Down the left edge, around the hem, and up on the right.
        var left = Enumerable.Range(0,
            11).Select(i => float.Lerp(high, border, i / 10f)).Select(y => new Vector2(Open(y) + 0.04f, y)).ToArray();
        var hem = Enumerable.Range(1, 29).Select(i => new Vector2(float.Lerp(left[^1].X, MathF.Tau - left[^1].X, i / 30f), border));
        var right = left.Reverse().Select(p => new Vector2(MathF.Tau - p.X, p.Y));
        Mesh.Band(form, [.. left, .. hem, .. right], 0.034f, lift + 0.013f, look.Trim);
        for (int i = 0; i < 6 && Mesh.Coarse == 1; i++) Cloud(form, 1.15f + i * 0.8f, low + 0.12f, lift + 0.011f, 0.034f);
    }

    /// <summary>The left side of the robe crosses over the right one; both edges carry a broad band.</summary>
    private void Collar()
    {
        float top = Frame.Shoulder, neck = top + 0.078f, cross = top - 0.085f, waist = Frame.Waist;
        // The edge of the opening: from the nape to where both sides meet, and on to the other hip.
        Vector2[] edge =
        [
            new(MathF.PI, neck), new(2.5f, neck - 0.002f), new(1.9f, neck - 0.004f), new(1.4f, neck - 0.012f),
            new(1f, top + 0.042f), new(0.66f, top + 0.005f), new(0.32f, top - 0.04f), new(0, cross),
            new(-0.32f, float.Lerp(cross, waist, 0.35f)), new(-0.62f, float.Lerp(cross, waist, 0.7f)), new(-0.85f, waist),
        ];
        float Opening(float y)
        {
            int i = 4;
            while (i < 7 && y < edge[i].Y) i++;
            float t = Math.Clamp((y - edge[i].Y) / (edge[i - 1].Y - edge[i].Y), 0, 1);
            return MathF.Max(0.01f, float.Lerp(edge[i].X, edge[i - 1].X, t));
        }
        // Chest and neck are one piece: below the collar only what the robe leaves open, above it all the way round.
        float Bare(float y) => y > neck - 0.004f ? MathF.PI : Opening(y - 0.03f);
        Paint inner = look.Inner with { Ink = 0 }, skin = look.Skin with { Ink = 0 };
        Mesh.Panel(torso, cross, cross + 0.06f, y => (-Opening(y), Opening(y)), 5, 10, 0, 0.007f, inner, inner);
        Mesh.Panel(torso, cross + 0.035f, Frame.Chin + 0.05f, y => (-Bare(y), Bare(y)), 20, 14, 0, 0.01f * MathF.Max(1, body.Girth), skin,
            skin);

        Vector2[] Side(float side, int points) => FormDrawing.Round(edge.Take(points).Select(p => new Vector2(p.X * side, p.Y)).ToArray());
        Mesh.Band(torso, Side(-1, 8), 0.04f, 0.019f, look.Trim);
        // Under armour only the neck of the robe can be seen.
        Mesh.Band(torso, Side(1, look.Armour ? 8 : 11), 0.04f, 0.023f, look.Trim);
    }

    /// <summary>Two ends of the sash hang down a little left of the middle.</summary>
    private void SashEnds()
    {
        float waist = Frame.Waist - 0.01f, length = MathF.Min(waist - skirt.Bottom, 0.5f) * 0.8f;
        foreach (var (angle, share) in new[] { (-0.16f, 1f), (-0.34f, 0.78f) })
        {
            var path = Enumerable.Range(0, 7).Select(i => new Vector2(angle - i * 0.012f, waist - length * share * i / 6f)).ToArray();
            Mesh.Band(skirt, path, 0.04f, 0.03f, look.Sash);
        }
    }

    private void Arm(int side)
    {
        Mesh.Place = Frame.ArmPlace(side);
        Mesh.Rig = Frame.Arm(side);
        if (look.Sleeve == Sleeve.Narrow) NarrowSleeve();
        else WideSleeve(look.Sleeve == Sleeve.Grand);
        Mesh.Place = Matrix4x4.Identity;
    }

    private void NarrowSleeve()
    {
        float g = body.Girth, elbow = -Frame.UpperArm, wrist = -body.Arms, guard = float.Lerp(wrist, elbow, 0.72f);
        var arm = new Form([
            new(wrist - 0.012f, 0.029f * g, 0.034f * g, 0.034f * g), new(wrist + 0.05f, 0.033f * g, 0.037f * g, 0.037f * g),
            new(float.Lerp(wrist, elbow, 0.6f), 0.045f * g, 0.045f * g, 0.048f * g), new(elbow, 0.047f * g, 0.048f * g, 0.05f * g),
            new(elbow * 0.5f, 0.056f * g, 0.058f * g, 0.058f * g), .. ShoulderCap(0.063f * g)]);
        Mesh.Body(arm, 14, 14, look.Arms ?? look.Robe);
        if (look.Barefoot) return;
        Mesh.Belt(arm, wrist - 0.005f, guard, 14, 0.012f, look.Metal with { Rgb = look.Boots.Rgb });
        Mesh.Belt(arm, wrist - 0.01f, wrist + 0.014f, 14, 0.017f, look.Metal);
        Mesh.Belt(arm, guard - 0.016f, guard + 0.008f, 14, 0.017f, look.Metal);
    }

    /// <summary>A wide sleeve hangs below the forearm, which is behind it while the arm hangs down.</summary>
    private void WideSleeve(bool grand)
    {
        const int sides = 20;
        float g = body.Girth, elbow = -Frame.UpperArm, wrist = -body.Arms;
        var (drop, front, beyond, cuff) = look.Sleeve == Sleeve.Water ? (0.5f, 0.06f, 0.34f, 0.2f)
            : grand ? (0.36f, 0.065f, 0.13f, 0.1f) : (0.17f, 0.055f, 0.035f, 0.05f);
        var sleeve = new Form([
            new(wrist - beyond, 0.056f, front, drop, 0, 2.2f, 0.42f),
            new(float.Lerp(wrist, elbow, 0.45f), 0.06f, 0.058f, float.Lerp(0.07f, drop, 0.55f), 0, 2.1f, 0.3f),
            new(elbow, 0.056f * g, 0.058f * g, 0.08f * g, 0, 2, 0.1f), new(elbow * 0.5f, 0.058f * g, 0.061f * g, 0.066f * g),
            .. ShoulderCap(0.065f * g)]);
        float low = sleeve.Bottom, edge = low + 0.035f, end = edge + cuff;
        var cuffs = look.Dipped ?? look.Skirt;
        List<Row> rows =
        [
            new(sleeve.Around(float.Lerp(low, elbow, 0.75f), sides, -0.025f), look.Inner.Shade(0.5f)),
            new(sleeve.Around(low, sides, -0.01f), look.Inner.Shade(0.8f)),
            new(sleeve.Around(low, sides), look.Trim), new(sleeve.Around(edge, sides, 0.002f), look.Trim),
            new(sleeve.Around(edge, sides), cuffs), new(sleeve.Around(end, sides), cuffs),
            new(sleeve.Around(end, sides, 0.001f), look.Robe),
        ];
        for (int i = 1; i <= 12; i++) rows.Add(new(sleeve.Around(float.Lerp(end, sleeve.Top, i / 12f), sides), look.Robe));
        Mesh.Sheet(rows);
        Mesh.Tube(new(0, wrist - 0.01f, 0), new(0, elbow, 0), 0.027f, 0.036f, look.Inner, 10);
    }

    // Half a ball around the joint, so that the shoulder stays round wherever the arm goes.
    private static Slice[] ShoulderCap(float r) => [new(0, r), new(r * 0.5f, r * 0.87f), new(r * 0.87f, r * 0.5f), new(r, r * 0.04f)];
}
