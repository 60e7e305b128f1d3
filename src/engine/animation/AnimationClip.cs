using System.Numerics;

namespace Lantern.Engine;

/// <summary>A movement, baked: every bone's turn at even steps of time.</summary>
public sealed class AnimationClip(string name, float length, bool loops, int bones, Quaternion[] turns, Vector4[] body)
{
    public string Name { get; } = name;

    /// <summary>Seconds.</summary>
    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    /// <summary>When a blow lands, as a share of the length; 0 for what is no blow.</summary>
    public float Impact { get; init; }

    /// <summary>Metres a second at which the feet of somebody who runs like this don't slide; 0 for what stays where it is.</summary>
    public float Pace { get; init; }

    private int Frames => body.Length;

    /// <param name="pose">Filled, one turn a bone.</param>
    /// <param name="time">Seconds since its start; a loop goes round, anything else stops at its end.</param>
    /// <returns>Shift of the body, and how far the eyes are open.</returns>
    public Vector4 Sample(Span<Quaternion> pose, float time)
    {
        // The last frame of a loop is the one before the first.
        var last = Loops ? Frames : Frames - 1;
        var at = Length > 0 ? time / Length * last : 0;
        at = Loops ? at - MathF.Floor(at / last) * last : Math.Clamp(at, 0, last);
        var first = Math.Min((int)at, Frames - 1);
        var next = Loops ? (first + 1) % Frames : Math.Min(first + 1, last);
        var share = at - first;
        var from = turns.AsSpan(first * bones, bones);
        var to = turns.AsSpan(next * bones, bones);
        var count = Math.Min(bones, pose.Length);
        for (var i = 0; i < count; i++) pose[i] = Turns.Blend(from[i], to[i], share);
        return Vector4.Lerp(body[first], body[next], share);
    }

    /// <summary>The same movement, made for that speed.</summary>
    public AnimationClip At(float pace) => new(Name, Length, Loops, bones, turns, body) { Impact = Impact, Pace = pace };

    public void Save(BinaryWriter file)
    {
        file.Write(Name);
        file.Write(Length);
        file.Write(Loops);
        file.Write(Impact);
        file.Write(Pace);
        file.Write(bones);
        file.WriteArray<long>(Array.ConvertAll(turns, Turns.Pack));
        file.WriteArray<Vector4>(body);
    }

    public static AnimationClip Load(BinaryReader file)
    {
        var (name, length, loops) = (file.ReadString(), file.ReadSingle(), file.ReadBoolean());
        var (impact, pace) = (file.ReadSingle(), file.ReadSingle());
        var bones = file.ReadInt32();
        var turns = Array.ConvertAll(file.ReadArray<long>(), Turns.Unpack);
        var body = file.ReadArray<Vector4>();
        if (bones <= 0 || body.Length == 0 || turns.Length != (long)bones * body.Length)
        {
            throw new InvalidDataException($"Movement '{name}' has {turns.Length} turns for {body.Length} frames of {bones} bones.");
        }
        return new AnimationClip(name, length, loops, bones, turns, body) { Impact = impact, Pace = pace };
    }
}

internal static class Turns
{
    /// <summary>Good enough for near turns, and much cheaper than an even one.</summary>
    public static Quaternion Blend(Quaternion from, Quaternion to, float share)
    {
        var a = new Vector4(from.X, from.Y, from.Z, from.W);
        var b = new Vector4(to.X, to.Y, to.Z, to.W);
        if (Vector4.Dot(a, b) < 0) b = -b;
        var mixed = Vector4.Normalize(a + (b - a) * share);
        return new Quaternion(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    public static long Pack(Quaternion turn)
    {
        static long Short(float value) => (ushort)(short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
        return Short(turn.X) | Short(turn.Y) << 16 | Short(turn.Z) << 32 | Short(turn.W) << 48;
    }

    public static Quaternion Unpack(long packed)
    {
        static float Unit(long value) => (short)value / (float)short.MaxValue;
        return Quaternion.Normalize(new Quaternion(Unit(packed), Unit(packed >> 16), Unit(packed >> 32), Unit(packed >> 48)));
    }
}
