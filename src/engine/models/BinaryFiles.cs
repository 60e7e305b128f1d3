using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Lantern.Engine;

internal static class BinaryFiles
{
    /// <summary>A count and as many plain values; the count is checked against what is left before anything is made.</summary>
    public static T[] ReadArray<T>(this BinaryReader file) where T : unmanaged
    {
        var count = file.ReadInt32();
        var left = file.BaseStream.Length - file.BaseStream.Position;
        if (count < 0 || (long)count * Unsafe.SizeOf<T>() > left) throw new InvalidDataException("The file ends too early.");
        var values = new T[count];
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    public static void WriteArray<T>(this BinaryWriter file, ReadOnlySpan<T> values) where T : unmanaged
    {
        file.Write(values.Length);
        file.Write(MemoryMarshal.AsBytes(values));
    }

    public static Vector3 ReadVector(this BinaryReader file) => new(file.ReadSingle(), file.ReadSingle(), file.ReadSingle());

    public static void Write(this BinaryWriter file, Vector3 value)
    {
        file.Write(value.X);
        file.Write(value.Y);
        file.Write(value.Z);
    }
}
