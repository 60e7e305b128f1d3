using System.Numerics;
using static Lantern.Forge.Ornaments;
using static Lantern.Forge.Paints;

namespace Lantern.Forge;

/// <summary>
/// What an animal can ask for in its <see cref="Beast.Finery"/>. Each answers with the creature, so that the next can follow.
/// </summary>
public sealed partial class Creature
{
    /// <summary>In widths of the head, from where it sits on the neck; drawn for the left side and mirrored.</summary>
    public Creature OnHead(Action<MeshBuilder> draw)
    {
        Skull.With(() => Mesh.Put(Vector3.Zero, Beast.HeadWidth, () => Mesh.Both(() => draw(Mesh))));
        return this;
    }

    /// <param name="span">In widths of the head, to each side.</param>
    public Creature Horns(Paint paint, float span, bool lanterns = false) => OnHead(mesh =>
    {
        Vector3 bend = new(span * 0.8f, 0.75f, 0.1f), tip = new(span * 0.86f, 0.8f + span * 0.42f, span * 0.34f);
        mesh.Horn(0.22f + span * 0.04f, Fade(paint.Shade(0.8f), paint), new(0.6f, 0.65f, 0), new(span * 0.5f, 0.62f, -0.1f), bend, tip);
        // The head hangs down, and they must not hang with it.
        var (back, up) = MathF.SinCos(float.DegreesToRadians(Beast.HeadDown));
        if (lanterns) mesh.Put(bend, new(0, up, -back), 1, () => mesh.Lantern(Up(-0.15f), 1.25f));
    });

    public Creature Antlers(Paint paint, Paint blossom) => OnHead(mesh =>
    {
        var beam = MeshBuilder.Curve([new(0.4f, 0.8f, -0.2f), new(1.7f, 1.9f, -1.4f), new(3.6f, 2.9f, -2.4f), new(4.3f, 5, -3.6f)], 7);
        mesh.Horn(0.26f, paint, beam[0], beam[2], beam[4], beam[6]);
        for (var i = 1; i < 6; i++)
        {
            var tine = i % 2 == 1 ? new Vector3(-0.5f, 1.9f, -0.2f) : new Vector3(1.3f, 0.9f, 0.8f);
            mesh.Horn(0.17f, paint, beam[i], beam[i] + tine * 0.55f + new Vector3(0.15f, -0.1f, 0.15f), beam[i] + tine);
            mesh.Blossom(beam[i] + tine * (i % 2 == 1 ? 0.6f : 0.9f), new(0.3f, 0.9f, 0.6f), 0.46f, blossom, Gold);
        }
    });

    public Creature Dapples(Paint paint)
    {
        for (var i = 0; i < 40 && Mesh.Coarse <= 3; i++)
            Body.Put(1.3f + i / 2 * 0.37f % 4.4f, Sides[i % 2] * (0.3f + i / 2 * 7 % 10 * 0.14f), 0.022f + i % 3 * 0.006f, () =>
                Mesh.Dot(Up(0.15f), Vector3.UnitY, 1, paint));
        return this;
    }

    /// <summary>Armour on brow, neck and back; where a saddle lies the back is left free.</summary>
    public Creature Plates(Paint paint, Paint rim, float spikes = 0)
    {
        Skull.Plate(1.7f, 3.3f, 0.5f, 0.012f, paint, rim);
        float[] backs = Beast.Saddle ? [1.2f, 4.9f] : [1.3f, 2.4f, 3.5f, 4.6f];
        foreach (var from in backs)
        {
            Body.Plate(from, from + 1.2f, 1.5f, 0.02f + from * 0.006f, paint, rim);
            for (var i = -1; i <= 1 && spikes > 0; i++)
                Body.Put(from + 0.6f, i * 0.8f, spikes * (i == 0 ? 1 + from * 0.12f : 0.7f),
                    () => Mesh.Lathe(6, (0.3f, 0, rim), (0, 1, rim)));
        }
        foreach (var leg in legs) leg.Plate(5.1f, 6.2f, MathF.PI, 0.008f, paint, rim);
        return this;
    }

    /// <summary>A mane of fire all around the head, and a tuft of it on the tail.</summary>
    public Creature FlameMane(Paint heart, Paint edge)
    {
        var w = Beast.HeadWidth;
        Skull.With(() =>
        {
            for (var i = 0; i < 42; i += Mesh.Coarse == 1 ? 1 : 2)
            {
                var (turn, row) = ((i + i / 14 * 0.5f) / 14, i / 14);
                Vector3 root = Dial(turn, w * 0.8f, -w * row * 0.45f), tip = Dial(turn, w * (2.1f + row * 0.14f), -w * (0.5f + row * 0.6f));
                Mesh.Flame(root, tip + Up(w * 0.2f), w * 0.44f, heart, edge);
            }
        });
        Mesh.Rig = _ => new Skin((byte)BeastBone.TailEnd);
        for (var i = -1; i <= 1; i++)
            Mesh.Flame(tailTip, tailTip + new Vector3(i * 0.14f, 0.5f - Math.Abs(i) * 0.14f, -0.15f), 0.11f, heart, edge);
        return this;
    }

    public Creature CloudPaws(float size)
    {
        for (var leg = 0; leg < 4; leg++)
        {
            var foot = (byte)(BeastBone.Legs + leg * 3 + 2);
            Mesh.Rig = _ => new Skin(foot);
            Mesh.Cloud(Rest[foot] with { Y = size * 0.25f }, size, Paint.Of(0xFFF8F0, 0.2f, 0.5f, 0.4f));
        }
        return this;
    }

    /// <param name="bow">Size of the bow on the nape; 0 for none.</param>
    public Creature Collar(Paint band, float bell, float bow = 0, int bells = 1, float ring = 2.8f)
    {
        Throat.Plate(ring - 0.3f, ring + 0.3f, MathF.PI, 0.014f, band, band);
        Throat.With(() =>
        {
            for (var i = 0; i < bells; i++)
                Mesh.Bell(Throat.Point(ring, MathF.PI + (i - (bells - 1) / 2f) * 0.7f, bell * 0.4f), bell, Gold);
            if (bow == 0) return;
            Mesh.Put(Throat.Point(ring, 0, bow * 0.25f), bow, () => Mesh.Both(() =>
            {
                Mesh.Ball(new(0.62f, 0.28f, 0), new Vector3(0.55f, 0.42f, 0.2f), band, 10);
                Mesh.Ball(Up(0.15f), 0.24f, band.Shade(0.8f), 6);
            }));
        });
        return this;
    }

    /// <summary>On four poles, high enough for those who sit in the saddles.</summary>
    public Creature Canopy(Paint silk)
    {
        float back = Beast.Shoulder * 0.86f + Beast.Belly, top = back + 1.42f, middle = -0.25f;
        Mesh.Rig = _ => new Skin((byte)BeastBone.Rump);
        Mesh.Put(new(0, top, middle), 0.92f, () => Mesh.Eaves(6, 0.42f, silk, Gold));
        for (var i = 0; i < 6; i++) Mesh.Tassel(Round((i + 0.5f) / 6, 0.95f, top + 0.05f) + new Vector3(0, 0, middle), 0.26f, silk);
        Mesh.Both(() => Mesh.Rope(0.022f, Gold, new(0.24f, back - 0.2f, -0.92f), new(0.34f, back + 0.6f, -1.02f),
            new(0.25f, top + 0.02f, -0.85f)));
        return this;
    }

    private void Stripes(Paint paint)
    {
        for (var i = 0; i < 11; i++)
            Body.Stripe(1.3f + i * 0.43f, i % 2 * 0.25f, 1.6f + i % 3 * 0.25f, i is > 1 and < 8 ? 0.17f : 0.22f, paint, -0.1f);
        for (var i = 0; i < 2; i++) Throat.Stripe(2.2f + i * 0.7f, 0, 1.7f, 0.3f, paint);
        foreach (var leg in legs)
            for (var i = 0; i < 4; i++) leg.Stripe(1.3f + i * 0.8f, 0.3f, 2.6f, 0.3f, paint, 0.15f);
    }

    /// <summary>Long and round, with a hook at its end.</summary>
    private void CatTail(Vector3 top, Vector3 end)
    {
        var length = Beast.Tail;
        Mesh.Rig = at => new Skin((byte)BeastBone.TailTop, (byte)BeastBone.TailEnd,
            Math.Clamp((top.Z - at.Z) / (top.Z - end.Z) - 0.4f, 0, 1));
        tailTip = end + new Vector3(0, 0.16f, -0.55f) * length;
        var path = MeshBuilder.Curve([top + new Vector3(0, 0, Beast.Rump * 0.4f), top + new Vector3(0, -0.14f, -0.17f) * length,
            end + Up(0.1f * length),
            end + new Vector3(0, -0.03f, -0.3f) * length, tailTip], Mesh.Coarse == 1 ? 25 : 9);
        Paint Band(int i) => i % 4 >= 2 ? Beast.Stripes ?? Beast.Coat : Beast.Coat;
        Mesh.Loft([.. path.Select((at, i) => new Ring(at, Beast.TailWidth * (i == path.Length - 1 ? 0.6f : 1), Band(i)))], 7,
            Vector3.UnitX);
    }

    /// <summary>
    /// Brushes that stand up behind like a fan; they follow the tail's bone only in part, or they would strike the rider.
    /// </summary>
    private void FannedTails(Vector3 top)
    {
        var (count, length) = (Beast.Tails, Beast.Tail);
        Mesh.Rig = at => new Skin((byte)BeastBone.Rump, (byte)BeastBone.TailTop, 0.4f * MathF.Min(1, Vector3.Distance(at, top) / length));
        for (var i = 0; i < count; i++)
        {
            var way = Dial((i - (count - 1) / 2f) * (count > 1 ? 0.42f / (count - 1) : 0), length);
            Vector3 At(float outward, float back) => top + way * outward - new Vector3(0, 0, back * length * (1 + i % 2 * 0.14f));
            var path = MeshBuilder.Curve([At(0, -0.08f), At(0.22f, 0.3f), At(0.62f, 0.48f), At(1, count > 1 ? 0.42f : -0.1f)],
                Mesh.Coarse == 1 ? 12 : 6);
            Mesh.Loft([.. path.Select((at, k) => (at, Along: k / (path.Length - 1f))).Select(point => new Ring(point.at,
                Beast.TailWidth * (0.3f * (1 - point.Along) + 0.02f + 0.85f * MathF.Sin(MathF.PI * MathF.Pow(point.Along, 1.3f) * 0.999f)),
                Fade(Beast.Coat, Beast.TailTip ?? Beast.Pale, 0.55f, 0.8f)(point.Along)))], Mesh.Coarse == 1 ? 10 : 5,
                Vector3.Cross(way, Vector3.UnitZ));
        }
    }
}
