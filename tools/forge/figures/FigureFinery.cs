using System.Numerics;
using static Lantern.Forge.Ornaments;

namespace Lantern.Forge;

/// <summary>
/// What an outfit can ask for in its <see cref="Outfit.Finery"/>. Each answers with the figure, so that the next can follow.
/// </summary>
public sealed partial class Figure
{
    /// <summary>Draws one piece of a pattern at a place of the cloth, which looks that way.</summary>
    public delegate void Motif(MeshBuilder mesh, Vector3 at, Vector3 face, int number);

    /// <summary>In heads, from the chin.</summary>
    public Figure OnHead(Action<MeshBuilder> draw) => On(BodyBone.Head, HeadPlace, draw);

    /// <summary>In metres, from between the shoulders.</summary>
    public Figure OnChest(Action<MeshBuilder> draw) => On(BodyBone.Chest, Matrix4x4.CreateTranslation(0, Frame.Shoulder, 0), draw);

    /// <summary>In metres, from each shoulder joint, with x pointing away from the body.</summary>
    public Figure OnShoulders(Action<MeshBuilder> draw) =>
        On(BodyBone.UpperArmL, Frame.ArmPlace(0), draw).On(BodyBone.UpperArmR, Frame.ArmPlace(1), draw);

    /// <summary>Strews a motif over skirt or coat, and over the chest unless armour covers it.</summary>
    public Figure Sewn(int rows, int around, Motif motif)
    {
        if (Mesh.Coarse > 2) return this;
        var coated = look.CoatEnd < 1;
        var outer = coated ? SkirtForm(look.CoatEnd) : skirt;
        var top = look.Armour ? Frame.Waist - 0.32f : Frame.Hip;
        Mesh.Rig = Frame.Robe;
        for (var i = 0; i < rows * around; i++)
        {
            var row = i / around;
            var (angle, y) = ((i + row % 2 * 0.5f) * MathF.Tau / around % MathF.Tau,
                float.Lerp(outer.Bottom + 0.1f, top, row / (float)rows));
            if (!coated || angle is > 0.7f and < MathF.Tau - 0.7f)
                motif(Mesh, outer.Point(angle, y, coated ? 0.032f : 0.01f), outer.Normal(angle, y), i);
        }
        Mesh.Rig = Frame.Trunk;
        for (var i = 0; i < 6 && !look.Armour; i++)
        {
            var (angle, y) = (0.75f + i * 0.957f, Frame.Shoulder - 0.12f);
            motif(Mesh, torso.Point(angle, y, 0.008f), torso.Normal(angle, y), i);
        }
        return this;
    }

    /// <summary>Strings of coins across chest and back.</summary>
    public Figure Coins(Paint metal, int strings)
    {
        Mesh.Rig = Frame.Trunk;
        for (var i = 0; i < strings * 16 && Mesh.Coarse <= 2; i++)
        {
            var angle = i % 16 * MathF.Tau / 16;
            var y = Frame.Shoulder - 0.07f - i / 16 * 0.062f - 0.035f * MathF.Abs(MathF.Cos(angle));
            Mesh.Coin(torso.Point(angle, y, 0.034f), torso.Normal(angle, y), 0.027f, metal);
        }
        return this;
    }

    /// <summary>A round plate or badge on the breast.</summary>
    public Figure Badge(Paint rim, Paint heart, float size = 0.075f)
    {
        Mesh.Rig = Frame.Trunk;
        Mesh.Put(torso.Point(0, Frame.Shoulder - 0.17f, 0.026f), Vector3.UnitZ, size, () =>
            Mesh.Lathe(14, (1, -0.2f, rim), (1, 0.15f, rim), (0.7f, 0.2f, rim), (0.7f, 0.2f, heart), (0, 0.4f, heart)));
        return this;
    }

    /// <summary>Layers of feathers or straw around the shoulders.</summary>
    public Figure Mantle(Paint root, Paint tip, float length)
    {
        Mesh.Rig = Frame.Trunk;
        var (count, s) = (Mesh.Coarse == 1 ? 32 : 14, body.Shoulders);
        for (var i = 0; i < count; i++)
        {
            var (way, reach) = (Round(0.07f + 0.86f * i / (count - 1), 1), length * (i % 2 == 0 ? 1 : 0.7f));
            Vector3 At(float wide, float deep, float y) =>
                new(way.X * wide, Frame.Shoulder + y + i % 2 * 0.012f, way.Z * deep * body.Girth);
            Mesh.Leaf(1.3f / count, way + Up(0.7f), Paints.Fade(root with { Ink = 0.35f }, tip with { Ink = 0.6f }, 0.65f, 0.9f),
                At(0.07f, 0.07f, 0.07f), At(s + 0.04f, 0.135f, 0.03f),
                At(s + 0.07f + reach * 0.4f, 0.16f + reach * 0.15f, 0.03f - reach * 0.7f));
        }
        return this;
    }

    /// <summary>Tatters that hang over the hem.</summary>
    public Figure Rags(Paint root, Paint tip, float length)
    {
        for (var i = 0; i < 22; i += Mesh.Coarse == 1 ? 1 : 2)
        {
            var angle = i * MathF.Tau / 22;
            var hem = Frame.Robe(skirt.Point(angle, skirt.Bottom));
            Mesh.Rig = _ => hem;
            var end = skirt.Point(angle, skirt.Bottom, 0.05f) - Up(length * (0.5f + i * 7 % 5 * 0.125f));
            Mesh.Leaf(0.05f, Round(i / 22f, 1), Paints.Fade(root, tip), skirt.Point(angle, skirt.Bottom + 0.14f, 0.01f),
                skirt.Point(angle, skirt.Bottom, 0.03f), end with { Y = MathF.Max(0, end.Y) });
        }
        return this;
    }

    /// <summary>Strips down the back that stream behind: ribbons, or what is left of a cape.</summary>
    public Figure Streamers(int count, float width, float length, Paint root, Paint tip)
    {
        Mesh.Rig = DownTheBack;
        for (var i = 0; i < count; i++)
        {
            float x = (i * 2f / (count - 1) - 1) * body.Shoulders, top = Frame.Shoulder + 0.04f, reach = length * (1 - i * 3 % 4 * 0.09f);
            var back = -0.1f * body.Girth - i % 2 * 0.01f;
            Mesh.Strand(width, 0.007f, -Vector3.UnitZ, Paints.Fade(root, tip, 0.4f), new(x * 0.7f, top, back + 0.02f),
                new(x * 1.1f, top - reach * 0.25f, back - 0.08f), new(x * 1.5f, top - reach * 0.6f, back - 0.13f),
                new(x * 2, top - reach, back - 0.22f));
        }
        return this;
    }

    public Figure Apron(Paint leather)
    {
        Mesh.Rig = Frame.Robe;
        Mesh.Panel(skirt, skirt.Bottom + 0.04f, Frame.Waist, _ => (-0.85f, 0.85f), 5, 10, 0.034f, 0.008f, leather.Shade(0.85f), leather);
        Mesh.Rig = Frame.Trunk;
        Mesh.Panel(torso, Frame.Waist, Frame.Shoulder - 0.09f, _ => (-0.62f, 0.62f), 4, 8, 0.028f, 0.008f, leather, leather);
        foreach (var side in Sides)
            Mesh.Band(torso, [new(side * 0.55f, Frame.Shoulder - 0.1f), new(side * 0.7f, Frame.Shoulder),
                new(side * 1.5f, Frame.Shoulder + 0.05f)],
                0.022f, 0.03f, leather);
        return this;
    }

    /// <summary>Short sleeves over bare arms, rolled up at their ends.</summary>
    public Figure RolledSleeves() => OnShoulders(mesh => mesh.Put(Vector3.Zero, body.Girth, () => mesh.Lathe(12,
        (0.05f, -0.19f, look.Inner), (0.076f, -0.18f, look.Inner), (0.076f, -0.14f, look.Inner), (0.068f, -0.135f, look.Robe),
        (0.072f, 0, look.Robe), (0.05f, 0.055f, look.Robe), (0, 0.072f, look.Robe))));

    public Figure Pauldrons()
    {
        for (var side = 0; side < 2; side++) ShoulderPlates(side);
        return this;
    }

    /// <summary>Points that sweep up from the shoulder plates.</summary>
    public Figure Spikes(Paint root, Paint tip, float length) => OnShoulders(mesh =>
    {
        for (var i = -1; i <= 1; i++)
        {
            if (i != 0 && mesh.Coarse > 2) continue;
            var from = new Vector3(0.07f, 0.04f, i * 0.055f) * body.Girth;
            var reach = length * (i == 0 ? 1 : 0.7f);
            mesh.Horn(0.04f, Paints.Fade(root, tip), from, from + new Vector3(0.6f, 0.15f, i * 0.2f) * reach,
                from + new Vector3(1, 0.7f, i * 0.3f) * reach);
        }
    });

    public Figure Horns(Paint root, Paint tip) => OnHead(mesh => mesh.Both(() =>
        mesh.Horn(0.15f, Paints.Fade(root, tip), new(0.24f, 0.78f, 0.2f), new(0.66f, 0.95f, 0.2f), new(0.92f, 1.35f, -0.05f),
            new(0.72f, 1.9f, -0.4f))));

    /// <summary>Two pheasant's feathers in a wide arc, as generals wear them on the stage.</summary>
    public Figure Plumes(Paint pale, Paint dark) => OnHead(mesh => mesh.Both(() =>
    {
        var path = MeshBuilder.Curve([new(0.12f, 1, 0.2f), new(0.35f, 2, 0), new(0.95f, 2.75f, -0.5f), new(1.75f, 2.6f, -1),
            new(2.1f, 1.9f, -1.2f)],
            mesh.Coarse == 1 ? 22 : 7);
        mesh.Loft([.. path.Select((at, i) => new Ring(at, 0.085f - 0.07f * i / path.Length, 0.03f, i % 3 == 2 ? dark : pale))], 4,
            Vector3.UnitZ);
    }));

    /// <summary>A disc of light with rays, behind the head.</summary>
    public Figure Nimbus(Paint rim, Paint light) => OnChest(mesh =>
    {
        var middle = new Vector3(0, 0.34f, -0.27f);
        mesh.Ball(middle, new Vector3(0.36f, 0.36f, 0.01f), light, 16);
        mesh.Hoop(middle, Vector3.UnitZ, 0.38f, 0.022f, rim, 24);
        for (var i = -6; i <= 6; i += mesh.Coarse == 1 ? 1 : 2)
            mesh.Leaf(0.04f, Vector3.UnitZ, Paints.Fade(rim, light), middle + Dial(i / 18f, 0.38f),
                middle + Dial(i / 18f, 0.72f - (i & 1) * 0.16f));
    });

    private Figure On(BodyBone bone, Matrix4x4 place, Action<MeshBuilder> draw)
    {
        (Mesh.Place, Mesh.Rig) = (place, BodyFrame.Fixed(bone));
        draw(Mesh);
        Mesh.Place = Matrix4x4.Identity;
        return this;
    }
}
