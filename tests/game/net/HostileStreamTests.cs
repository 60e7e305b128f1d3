using System.Reflection;
using CsCheck;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Net;

/// <summary>The other end may send anything, cut anywhere.</summary>
public sealed class HostileStreamTests : SessionFixture
{
    /// <summary>One message of every kind that the server sends, with something in each list and text.</summary>
    private static readonly byte[] Stream =
        [.. Enumerable.Range(1, 1200).Select(BinaryMessage.CreateFromServer).OfType<BinaryMessage>().SelectMany(message => Frame(Filled(message)))];

    [Fact]
    public void A_stream_cut_anywhere_gives_the_same_messages()
    {
        var whole = Deliver([Stream]);
        Assert.True(whole.Count > 150);
        Gen.Int[1, 500].Array[1, 40].SampleAlike(20, sizes =>
        {
            var pieces = new List<byte[]>();
            for (int at = 0, i = 0; at < Stream.Length; i++)
            {
                var size = Math.Min(sizes[i % sizes.Length], Stream.Length - at);
                pieces.Add(Stream[at..(at += size)]);
            }
            Assert.Equal(whole, Deliver(pieces));
        });
    }

    [Fact]
    public void Random_changes_never_break_the_client()
    {
        Gen.Select(Gen.Int[0, Stream.Length - 1], Gen.Byte).Array[1, 200].SampleAlike(200, changes =>
        {
            var damaged = (byte[])Stream.Clone();
            foreach (var (at, value) in changes) damaged[at] = value;
            Errors.Clear();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Deliver([damaged]);
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(allocated < 400 * Stream.Length, $"{allocated} bytes for {Stream.Length}");
            Assert.DoesNotContain(Errors, line => line.Contains("QXSocket on") || line.Contains("InterClient on"));
        });
    }

    public static TheoryData<int, int> Lengths
    {
        get
        {
            var data = new TheoryData<int, int>();
            int[] kinds = [4, 118, 120, 173, 219, 789, 895, 1017, 1055];
            foreach (var kind in kinds)
            {
                foreach (var count in new[] { -1, 0, 1, 50, int.MaxValue, int.MinValue }) data.Add(kind, count);
            }
            return data;
        }
    }

    [Theory, MemberData(nameof(Lengths))]
    public void A_count_is_never_believed(int kind, int count)
    {
        // The runtime allocates for itself now and then; a believed count does so every time.
        Assert.True(Math.Min(Allocated(), Allocated()) < 20_000);

        long Allocated()
        {
            // Every field of the message is that number.
            var body = new ByteArray();
            body.writeShort(kind);
            for (var i = 0; i < 40; i++) body.writeInt(count);
            var before = GC.GetAllocatedBytesForCurrentThread();
            BinaryMessage.CreateFromServer(body.readShort())!.Read(body);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    /// <summary>Everything that a new session makes of these bytes.</summary>
    private List<string> Deliver(IEnumerable<byte[]> pieces)
    {
        Connect();
        var heard = new List<string>();
        Session.fdispatchmsg = (id, param, _) => heard.Add($"{id} {Describe(param)}");
        foreach (var piece in pieces)
        {
            if (Session.socket is not { Connected: true }) break;
            Server.Send(piece);
            Scene.Frame(0);
        }
        return heard;
    }

    private static string Describe(object? param)
    {
        if (param is not BinaryMessage message) return param?.GetType().Name ?? "";
        var bytes = new ByteArray();
        message.Write(bytes);
        return Convert.ToHexString(bytes.bytes.AsSpan(0, bytes.wpos));
    }

    private static T Filled<T>(T thing) where T : notnull
    {
        var number = 1;
        foreach (var field in thing.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (Value(field.FieldType, number++) is { } value) field.SetValue(thing, value);
        }
        return thing;
    }

    private static object? Value(Type type, int number)
    {
        if (type == typeof(string)) return "text " + number;
        if (type == typeof(ArraySegment<byte>)) return new ArraySegment<byte>([8, (byte)number]);
        if (type.IsPrimitive) return type == typeof(bool) ? null : Convert.ChangeType(number, type);
        if (!type.IsArray) return null;
        var items = Array.CreateInstance(type.GetElementType()!, 2);
        for (var i = 0; i < 2; i++)
        {
            items.SetValue(Value(type.GetElementType()!, number + i) ?? Filled(Activator.CreateInstance(type.GetElementType()!)!), i);
        }
        return items;
    }
}
