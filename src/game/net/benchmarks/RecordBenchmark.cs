/*
 * Times ModelSerializer on a list of 100 items, reading and writing apart, each as a multiple of a
 * bare loop. Run builds the list and its bytes once; the bare loop and the reading share those
 * bytes, while the writing starts from the list.
 */
namespace Lantern;

/// <summary>Reads and writes a list of items against a loop that only decodes the numbers in its bytes.</summary>
public sealed class RecordBenchmark : IBenchmark
{
    public Measurement Run()
    {
        var list = Items();
        var bytes = ModelSerializer.ToBytes(list);
        var bare = Stopwatches.Best(() => Bare(bytes));
        var read = Stopwatches.Best(() => ModelSerializer.FromBytes<item.s_c_item_list_res>(bytes));
        var written = Stopwatches.Best(() => ModelSerializer.ToBytes(list));
        return new("records", $"read {read / bare:0.0}, written {written / bare:0.0} times a bare loop", "at most 10 times");
    }

    private static item.s_c_item_list_res Items()
    {
        var list = new item.s_c_item_list_res();
        for (var i = 0; i < 100; i++)
        {
            var one = new item.SingleItemData
            {
                bagType = 1, typeId = 20000 + i, pos = i,
                baseData = new()
                {
                    durationMax = 100, duration = i, remainTime = -1, zipNum = 3, ce = 123_456_789L * i, createTime = 1_700_000_000,
                },
            };
            var experience = new item.ParamInfo { key = 3, kvList = { new() { subKey = 104, value = "25000" } } };
            // Items 0, 4, 8 and so on, 25 of the 100, carry this nested data.
            if (i % 4 == 0) one.extData = new() { paramInfoList = { experience } };
            list.itemList.Add(one);
        }
        return list;
    }

    /// <summary>
    /// Takes all bytes as variable-length numbers, whatever field they belong to, so the sum has no
    /// meaning of its own.
    /// </summary>
    private static ulong Bare(ReadOnlySpan<byte> bytes)
    {
        ulong sum = 0;
        ulong value = 0;
        var shift = 0;
        foreach (var next in bytes)
        {
            // Seven bits per byte, the lowest first: 0xAC 0x02 gives 44, then 2 << 7 = 256,
            // together 300.
            value |= (ulong)(next & 0x7F) << shift;
            shift += 7;
            // A set high bit says that the number goes on in the next byte.
            if (next >= 0x80) continue;
            sum += value;
            (value, shift) = (0, 0);
        }
        return sum;
    }
}
