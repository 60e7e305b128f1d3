/*
 * Reads the bytes in Came into an Errand and writes them out again while a Lua patch is in force,
 * to show that the serializer goes through the patched accessors, constructor and extension
 * method. The constructor hooks the static log and Dispose unhooks it.
 */
using Errands;
using Lantern.Engine;

namespace Lantern.Tests.Scripts;

public sealed class RecordPatchTests : IDisposable
{
    private const string Came = "0801 1002 1A0161 2003 2A020804 3007";

    private readonly List<string> errors = [];

    public RecordPatchTests()
    {
        Log.Output = null;
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Scene.Clear();
        Log.Written -= Listen;
    }

    /// <summary>
    /// A row completes the call patch(Errands.Errand, '...), which is why it starts inside the
    /// quote; the empty row is the plain round trip. The groups differ from Came just where the
    /// patch acts: doubling count turns 1002 into 1004, countSpecified as false drops that group,
    /// and a stop added in new stands before the one read, 2005 2003.
    /// </summary>
    [Theory]
    [InlineData("", Came)]
    [InlineData("get_id', function() return 9 end", "0809 1002 1A0161 2003 2A020804 3007")]
    [InlineData("set_id', function(self, id) original(self, id + 1) end", "0802 1002 1A0161 2003 2A020804 3007")]
    [InlineData("get_count', function(self) return original(self) * 2 end", "0801 1004 1A0161 2003 2A020804 3007")]
    [InlineData("get_countSpecified', function() return false end", "0801 1A0161 2003 2A020804 3007")]
    [InlineData("set_text', function(self, text) original(self, text .. 'b') end", "0801 1002 1A026162 2003 2A020804 3007")]
    [InlineData("get_stops', function() end", "0801 1002 1A0161 2A020804 3007")]
    [InlineData("new', function(self) self.stops:Add(5) end", "0801 1002 1A0161 2005 2003 2A020804 3007")]
    [InlineData("set_goal', function() end", "0801 1002 1A0161 2003 3007")]
    [InlineData("GetExtensionObject', function() end", "0801 1002 1A0161 2003 2A020804")]
    public void What_a_script_makes_of_a_record_counts_when_it_is_read_and_written(string patch, string sent)
    {
        if (patch.Length > 0) Assert.True(NewLuaManager.Instance.PatchScript($"patch(Errands.Errand, '{patch})", "patch"), string.Join('\n', errors));
        var errand = ModelSerializer.FromBytes<Errand>(Convert.FromHexString(Came.Replace(" ", "")));
        Assert.Equal(sent.Replace(" ", ""), Convert.ToHexString(ModelSerializer.ToBytes(errand)));
        Assert.Empty(errors);
    }

    private void Listen(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) errors.Add(text);
    }
}
