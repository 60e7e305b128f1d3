/*
 * Turns the living particles into quads for the draw list and tells how far they reach, without
 * changing them. Write picks a right and an up direction for the whole system by its Form, then
 * lets Axes bend them for one particle at a time, and WriteQuad fills four corners with the colour
 * from Shade. The quads of one call lie in a row in the shared buffer, so the index of the first
 * is noted before any is added.
 */
using System.Numerics;

namespace Lantern.Engine;

public sealed partial class ParticleSystem
{
    public ParticleForm Form;

    /// <summary>Which picture of the <see cref="EffectSheet"/>.</summary>
    public EffectPicture Picture;

    /// <summary>Width against height; the size is the height.</summary>
    public float Aspect = 1;

    /// <summary>For stretched ones: seconds of their way that they are long.</summary>
    public float Stretch = 0.05f;

    /// <summary>Where the picture is held: 0 in its middle, -1 at its lower edge.</summary>
    public float Pivot;

    public override Sphere Reach
    {
        get
        {
            if (Count == 0) return new Sphere(Node.Position, 0);
            Vector3 low = particles[0].Position, high = low;
            var largest = 0f;
            for (var i = 0; i < Count; i++)
            {
                low = Vector3.Min(low, particles[i].Position);
                high = Vector3.Max(high, particles[i].Position);
                largest = MathF.Max(largest, particles[i].StartSize);
            }
            // Half the diagonal of the box covers the centres, and the rest allows for the size of
            // the pictures: a largest StartSize of 2 with Aspect 1 adds 3.
            var around = new Sphere((low + high) / 2, Vector3.Distance(low, high) / 2 + largest * MathF.Max(1, Aspect) * 1.5f);
            return InWorld ? around : around.Moved(Node.WorldMatrix);
        }
    }

    protected internal override void Write(DrawList list)
    {
        if (Count == 0 || CurrentMaterials.Length == 0) return;
        var first = list.Quads.Count;
        var world = Node.WorldMatrix;
        var scale = InWorld ? 1 : Node.WorldScale.Y;
        Vector3 right = list.Right, up = list.Up;
        if (Form == ParticleForm.Flat)
        {
            // These two keep the scale of the node, which is why the size of flat ones below is
            // not multiplied by it again.
            right = Vector3.TransformNormal(Vector3.UnitX, world);
            up = Vector3.TransformNormal(Vector3.UnitY, world);
        }
        if (Form == ParticleForm.Upright) (right, up) = (Vector3.Normalize(right with { Y = 0 }), Vector3.UnitY);
        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref particles[i];
            var age = particle.Age;
            // Half the height, since the corners lie this far to both sides of the centre.
            var size = particle.StartSize * SizeOverLife.At(age, particle.Chance) * (Form == ParticleForm.Flat ? 1 : scale) / 2;
            if (size <= 0) continue;
            var place = InWorld ? particle.Position : Vector3.Transform(particle.Position, world);
            var (side, along) = Axes(particle, right, up, list.Eye - place, world);
            var centre = place - along * (size * Pivot);
            WriteQuad(list.Quads.Add(), centre, side * (size * Aspect), along * size, Shade(particle.Colour, age));
        }
        list.AddQuads(first, CurrentMaterials[0], Node.Position, this);
    }

    private (Vector3 Side, Vector3 Along) Axes(in Particle particle, Vector3 right, Vector3 up, Vector3 toEye, in Matrix4x4 world)
    {
        if (Form == ParticleForm.Stretched)
        {
            var speed = InWorld ? particle.Velocity : Vector3.TransformNormal(particle.Velocity, world);
            var length = speed.Length();
            // Too slow to have a direction, and dividing by the length could fail, so it is drawn
            // like an unturned billboard.
            if (length < 0.001f) return (right, up);
            var way = speed / length;
            // Speed 10 with Stretch 0.05 covers 0.5; at a StartSize of 0.5 the factor is 1 + 0.5 /
            // 0.5, so it is drawn twice as long.
            return (Directions.Across(way, Vector3.Cross(way, toEye)), way * (1 + length * Stretch / MathF.Max(particle.StartSize, 0.01f)));
        }
        if (RotatesIn3D)
        {
            // Here the particle's own three angles set the axes, and the right and up handed in
            // are not used.
            var turn = Quaternion.CreateFromYawPitchRoll(particle.Rotation.Y, particle.Rotation.X, particle.Rotation.Z);
            var (side, along) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn));
            return (Vector3.TransformNormal(side, world), Vector3.TransformNormal(along, world));
        }
        var (sin, cos) = MathF.SinCos(particle.Rotation.Z);
        // Turns both axes together, so they keep their right angle: a quarter turn makes side the
        // old up and along the old right reversed.
        return (right * cos + up * sin, up * cos - right * sin);
    }

    private void WriteQuad(Span<EffectVertex> corners, Vector3 centre, Vector3 side, Vector3 along, uint colour)
    {
        var (left, top, right, bottom) = EffectSheet.PlaceOf(Picture);
        // The corners must go around the quad, because QuadBuffer joins 0, 1, 2 and 0, 2, 3 into
        // triangles.
        corners[0] = new EffectVertex(centre - side - along, new Vector2(left, bottom), colour);
        corners[1] = new EffectVertex(centre - side + along, new Vector2(left, top), colour);
        corners[2] = new EffectVertex(centre + side + along, new Vector2(right, top), colour);
        corners[3] = new EffectVertex(centre + side - along, new Vector2(right, bottom), colour);
    }

    private uint Shade(uint start, float age)
    {
        if (Colours.Length == 0) return start;
        return (Colour.FromBytes((byte)start, (byte)(start >> 8), (byte)(start >> 16), (byte)(start >> 24)) * ColourAt(age)).ToBytes();
    }

    /// <summary>
    /// Needs at least one point, which Shade sees to, and points sorted by Age. Outside them the
    /// first or last colour holds. Between 0.2 and 0.6, an age of 0.3 mixes in a quarter of the
    /// later one.
    /// </summary>
    private Colour ColourAt(float age)
    {
        var next = 0;
        while (next < Colours.Length && Colours[next].Age <= age) next++;
        if (next == 0) return Colours[0].Colour;
        if (next == Colours.Length) return Colours[^1].Colour;
        var (before, after) = (Colours[next - 1], Colours[next]);
        return Mix(before.Colour, after.Colour, (age - before.Age) / (after.Age - before.Age));
    }
}
