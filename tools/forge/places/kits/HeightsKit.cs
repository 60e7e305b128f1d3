/*
 * Builds the models of a marble ring with its landing and dais, a throne and a pillar, and the
 * mesh of clouds and peaks around them. The models are static fields whose lambdas draw into a
 * MeshBuilder, while their Parts describe the same shapes as ground plans and walking heights, so
 * the two must change together. Ring makes both floor models, takes its steps from RoyalKit.Flight
 * and leaves the floor pattern to Lotus. Sea stands apart: it returns a fresh MeshBuilder, and its
 * caller picks the colour and glow of the clouds.
 */
using System.Numerics;
using Lantern.Engine;
using static Lantern.Forge.Sketch;

namespace Lantern.Forge;

/// <summary>A ring of marble above the clouds, and what one sees from it.</summary>
public static class HeightsKit
{
    /// <summary>
    /// Landing and Dais are places along z, measured from the middle of the ring. DaisHeight is
    /// eight risers of 0.16, the riser RoyalKit.Flight aims at.
    /// </summary>
    public const float Radius = 20.6f, Landing = -32, Dais = 27, DaisHeight = 1.28f;

    public static readonly Model JadeRing = Ring("ring", Paint.Of(0x44B090, 0.3f), Paint.Of(0xE0BC70, 0.3f)),
        ShiningRing = Ring("shiningring", Paint.Of(0x6CB0E8, 0, 0.75f), Paint.Of(0xB8E8FF, 0, 1));

    public static readonly Model Throne = new("throne", Of(mesh =>
    {
        Paint gold = Paint.Of(0xE8B850, 0.8f), jade = Paint.Of(0x48A888, 0.5f, 0.2f);
        mesh.Box(Up(0.35f), new(2.4f, 0.7f, 1.4f), RoyalKit.Marble, 0.9f);
        mesh.Box(Up(0.78f), new(1.7f, 0.18f, 1.1f), Paint.Of(0xB83028));
        mesh.Disc(new(0, 2.6f, -0.7f), 1.5f, 0.15f, jade, 28);
        mesh.Box(new(0, 1.3f, -0.55f), new(1.9f, 1.3f, 0.2f), gold, 0.8f);
        foreach (var radius in new[] { 0.8f, 1.55f }) mesh.Hoop(new(0, 2.6f, -0.6f), Vector3.UnitZ, radius, 0.08f, gold, 24);
        // Eleven rays fan out to 1.8 radians either side of straight up. Even ones reach 2.7 and
        // odd ones 2.2; Math.Abs is needed because -5 % 2 is -1 in C#, which would lengthen the
        // odd rays on one side.
        for (var i = -5; i <= 5; i++)
        {
            var way = new Vector3(MathF.Sin(i * 0.36f), MathF.Cos(i * 0.36f), 0);
            mesh.Blade(new Vector3(0, 2.6f, -0.7f) + way * 1.5f, new Vector3(0, 2.6f, -0.7f) + way * (2.7f - Math.Abs(i) % 2 * 0.5f), 0.16f,
                0.05f,
                Vector3.UnitZ, gold);
        }
        foreach (var side in BothSides) mesh.Box(new(side * 1.02f, 1, 0), new(0.25f, 0.6f, 1.2f), gold);
    }))
    { Parts = [Part.Block(0, 0, 1.2f, 0.8f)] };

    /// <summary>A carved pillar with a cloud through its head.</summary>
    public static readonly Model Pillar = new("cloudpillar", Of(mesh =>
    {
        var stone = RoyalKit.Marble;
        // Lathe takes radius before height. The shaft starts at -3, so it still reaches the ground
        // where the pillar stands on a slope or an edge.
        mesh.Lathe(default, 8, true, (0.8f, -3, stone), (0.8f, 0.7f, stone), (0.36f, 1, stone), (0.3f, 5, stone), (0.6f, 5.2f, stone),
            (0, 5.3f, stone));
        // The gold band climbs from 1.1 to 4.32 in 24 rings of 0.8 radians each, a little under
        // three turns, close against a shaft that narrows from 0.36 to 0.3.
        mesh.Loft([.. Enumerable.Range(0, 24).Select(i =>
            new Ring(Bearing(i * 0.8f) * 0.36f + Up(1.1f + i * 0.14f), 0.09f, Palette.Temple.Gold))], 4,
            Vector3.UnitY);
        for (var i = -2; i <= 2; i++) mesh.Ball(new(i * 0.4f, 4.55f + i * 0.07f, 0), new Vector3(0.34f, 0.26f, 0.12f), stone, 8);
        mesh.Ball(Up(5.62f), 0.32f, Paint.Of(0xFFF0C8, 0, 1, 0));
    }))
    { Parts = [Part.Round(0, 0, 0.8f)], Lights = [new(0, 5.6f, 0)] };

    /// <summary>Clouds to the horizon, and peaks that stand in them; the ring lies at the height 0.</summary>
    public static MeshBuilder Sea(int cloud, float glow)
    {
        var mesh = new MeshBuilder();
        // The fixed seed gives the same sea at each build. One more or one fewer draw shifts the
        // sizes and places of all that follows.
        var random = new Random(6);
        for (var i = 0; i < 13; i++)
        {
            // The remainders scatter distance and height without random draws: peak 2 stands 78 +
            // 74 % 70 = 82 away and is 20 + 14 % 12 = 22 tall. Feet lie at -14, so its top is 8
            // above the ring.
            var (foot, tall) = (Bearing(i * MathF.Tau / 13 + 0.33f) * (78 + i * 37 % 70) + Up(-14), 20 + i * 7 % 12);
            if (i % 2 == 1)
            {
                Peaks.Add(mesh, foot, 13, tall + 16, i);
                continue;
            }
            // Crag takes height before radius, the other way round from Lathe. Going from radius
            // 5.5 to 0 in the last half metre leaves a nearly flat top, into which the pagoda and
            // the pine are sunk a little.
            mesh.Crag(foot, i, Paint.Of(0x98A0AC, 0, 0, 0), Paint.Of(0x6F957C, 0, 0, 0), (0, 12), (tall * 0.5f, 9), (tall * 0.8f, 7),
                (tall - 0.5f, 5.5f),
                (tall, 0));
            mesh.Stamp(Scenery.Pagoda(Palette.Temple, 3, 5, Sight.Far), foot + Up(tall - 1), i * 30, 0.75f);
            mesh.Stamp(Plants.Pine(i, Sight.Distant), foot + new Vector3(4, tall - 1.5f, 1), i * 50, 1.3f);
        }
        mesh.Sway = _ => 0.35f;
        // Here and there they heap up, or the balustrade would hide them all.
        for (var i = 0; i < 126; i++)
        {
            // 126 balls make 18 heaps of seven, with puff running from -3 to 3 across each heap.
            var (heap, puff) = (i / 7, i % 7 - 3);
            var (angle, away) = (heap * MathF.Tau / 18, 58f + heap * 29 % 70);
            // Size grows with distance, so far heaps look as large as near ones, and shrinks from
            // the middle puff outwards. Since the centre is raised by the ball's own half height,
            // size * 0.9, each ball rests on -5.
            var size = away * (0.062f - Math.Abs(puff) * 0.011f) * (1 + random.Offset(0.25f));
            mesh.Ball(Bearing(angle + puff * 0.05f) * (away + random.Offset(3)) + Up(size * 0.9f - 5),
                new Vector3(1.15f, 0.9f, 1.15f) * size,
                Paint.Of(cloud, 0.5f, glow, 0), 12);
        }
        for (var i = 0; i < 200; i++)
        {
            // Turning by the golden angle spreads the balls evenly without visible spokes.
            // Distance runs from 24, just outside the ring, to about 121; beyond 50 the balls are
            // made coarser.
            var away = 24 + MathF.Pow(i, 1.15f) * 0.22f;
            var size = (2.4f + away * 0.05f) * (1 + random.Offset(0.35f));
            mesh.Ball(Bearing(i * 2.39996f) * away + Up(-5.2f + random.Offset(0.8f) + away * 0.008f), new Vector3(1.5f, 0.55f, 1.5f) * size,
                Paint.Of(cloud, 0.3f, glow, 0).Shade(1 + random.Offset(0.03f)), away < 50 ? 12 : 8);
        }
        return mesh;
    }

    private static Model Ring(string name, Paint petal, Paint line) => new(name, Of(mesh =>
    {
        var stone = RoyalKit.Marble;
        foreach (var (z, radius, top) in new[] { (0f, Radius, 0f), (Landing, 6.5f, 0), (Dais, 5, DaisHeight) })
        {
            mesh.Lathe(new(0, top, z), 48, true, (radius * 0.6f, -9, stone.Shade(0.8f)), (radius - 0.4f, -1, stone),
                (radius + 0.3f, -0.8f, stone),
                (radius + 0.3f, 0, stone), (0, 0, stone));
            mesh.Inlay(new(0, top + 0.01f, z), radius - 1, radius - 1.25f, line);
        }
        // The causeway runs from z -27 to -19 and so overlaps both discs. Its top lies at -0.005,
        // just under theirs, because faces at one height would flicker.
        mesh.Box(new(0, -0.505f, -23), new(6, 1, 8), stone.Shade(0.96f));
        // Flight climbs towards -z, but the dais lies at +z. Half a turn carries the foot from
        // -19.6 to 19.6; Place must be reset afterwards, or the lotus would be turned as well.
        mesh.Place = Matrix4x4.CreateRotationY(MathF.PI);
        RoyalKit.Flight(mesh, new(0, 0, -19.6f), 6, 3.2f, DaisHeight, petal);
        mesh.Place = Matrix4x4.Identity;
        Lotus(mesh, petal, line);
    }))
    {
        // A Part with a second half size of 0 is round. The last one is a ramp over the steps: at
        // z 21 it gives 1.28 * 1.6 / 3.2 = 0.64, and from 22.6 on the full height of the dais.
        Versions = 1, Distances = [], IsFloor = true,
        Parts =
        [
            new(default, new(Radius, 0), _ => 0), new(new(0, -23), new(3, 4), _ => 0), new(new(0, Landing), new(6.5f, 0), _ => 0),
            new(new(0, Dais), new(5, 0), _ => DaisHeight),
            new(new(0, 21.3f), new(3, 1.7f), at => DaisHeight * Math.Clamp((at.Y - 19.4f) / 3.2f, 0, 1)),
        ],
    };

    private static void Lotus(MeshBuilder mesh, Paint petal, Paint line)
    {
        var joint = RoyalKit.Marble.Shade(0.84f);
        for (var i = 0; i < 48; i++)
        {
            mesh.Streak(Vector3.UnitY, Bearing(i * MathF.Tau / 48) * 13 + Up(0.005f), Bearing(i * MathF.Tau / 48) * 19.4f + Up(0.005f),
                0.04f, joint);
        }
        foreach (var radius in new[] { 15.2f, 17.3f }) mesh.Inlay(Up(0.005f), radius, radius - 0.04f, joint);
        mesh.Inlay(Up(0.012f), 13.1f, 12.6f, petal);
        mesh.Inlay(Up(0.012f), 12.45f, 12.33f, line);
        // Heights rise by 0.006 from outline to petal and on to the next layer, up to the heart at
        // 0.044, so that no two overlapping faces share a plane.
        foreach (var (layer, (count, length)) in new[] { (16, 12f), (8, 8.4f), (8, 5.2f) }.Index())
        {
            for (var i = 0; i < count; i++)
            {
                // Half a petal of shift per layer sets each petal of an inner ring between two of
                // the ring before it.
                var angle = (i + layer * 0.5f) * MathF.Tau / count;
                Vector3 way = Bearing(angle) * length, side = Bearing(angle + MathF.PI / 2) * length * 2.1f / count;
                // The first point lies inside the petal; the rest run from the tip down one side,
                // through the middle of the floor and up the other side to the tip again. The
                // power 1.7 moves the widest place out to about two thirds of the length.
                Vector3[] Outline(float wide, float reach, float y) =>
                    [.. Enumerable.Range(-8, 16).Select(k => (Side: Math.Sign(k), T: Math.Abs(k) / 8f))
                    .Select(edge => way * reach * edge.T + side * wide * edge.Side * MathF.Sin(MathF.Pow(edge.T, 1.7f) * MathF.PI)
                        + Up(y)).Prepend(way * 0.6f + Up(y))
                    .Append(way * reach + Up(y))];
                mesh.Patch(Vector3.UnitY, line, Outline(1, 1, 0.008f + layer * 0.012f));
                // Slightly smaller than the outline beneath, so a rim of the line colour stays
                // visible. The share of marble falls from 0.6 to 0.32 to 0.04 towards the heart.
                mesh.Patch(Vector3.UnitY, Paint.Mix(petal, RoyalKit.Marble with { Glow = petal.Glow / 3 }, 0.6f - layer * 0.28f),
                    Outline(0.9f, 0.98f, 0.014f + layer * 0.012f));
            }
        }
        mesh.Inlay(Up(0.044f), 1.4f, 0, line, 24);
    }
}
