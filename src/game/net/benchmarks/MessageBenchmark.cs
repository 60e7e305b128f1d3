/*
 * Compares decoding walk messages through ByteArray and cNotifyWalk with a bare loop over the same
 * bytes. Run writes the messages once, then times both readers on that one body and reports their
 * ratio.
 */
using System.Buffers.Binary;

namespace Lantern;

/// <summary>Reads steps of other players, the most frequent message, against a loop that does no more than add up their bytes.</summary>
public sealed class MessageBenchmark : IBenchmark
{
    private const int Steps = 2000;
    /// <summary>
    /// Bytes of one written message, with the short in front: 2 + 6 * 4 = 26. Bare reads at fixed
    /// offsets within it, so it must change together with the layout of cNotifyWalk.
    /// </summary>
    private const int StepSize = 26;

    public Measurement Run()
    {
        var body = new ByteArray(Steps * StepSize);
        for (var i = 0; i < Steps; i++) new cNotifyWalk { srcid = (uint)i, newx = i, newy = i, dir = i & 7 }.Write(body);
        var bare = Stopwatches.Best(() => Bare(body.bytes));
        var ours = Stopwatches.Best(() => Read(body));
        return new("binary messages", $"{ours / bare:0.0} times a bare loop", "at most 10 times");
    }

    private static float Bare(ReadOnlySpan<byte> bytes)
    {
        var sum = 0f;
        // The length must be a multiple of StepSize, or a read or slice throws at the rest.
        for (; bytes.Length > 0; bytes = bytes[StepSize..])
        {
            sum += BinaryPrimitives.ReadInt16LittleEndian(bytes)
                + BinaryPrimitives.ReadSingleLittleEndian(bytes[2..]) + BinaryPrimitives.ReadInt32LittleEndian(bytes[6..])
                + BinaryPrimitives.ReadUInt32LittleEndian(bytes[10..]) + BinaryPrimitives.ReadSingleLittleEndian(bytes[14..])
                + BinaryPrimitives.ReadInt32LittleEndian(bytes[18..]) + BinaryPrimitives.ReadInt32LittleEndian(bytes[22..]);
        }
        return sum;
    }

    private static float Read(ByteArray body)
    {
        var sum = 0f;
        // The same body is read many times, so each pass has to start again at 0.
        for (body.rpos = 0; body.rpos < body.wpos;)
        {
            // Moves past the leading short, as the step's own Read begins behind it.
            body.readShort();
            var step = new cNotifyWalk();
            step.Read(body);
            sum += step.newx + step.dir + step.srcid + step.newy + step.walkSpeedGap;
        }
        return sum;
    }
}
