using InterMsg;

namespace Lantern.Tests.Net;

public sealed class RouteTests : SessionFixture
{
    [Fact]
    public void Of_several_overloads_the_one_with_the_record_is_called()
    {
        Routes.All.Send(Session, new TunnelMessage(9001, 1, ModelSerializer.ToBytes(new Mount.S_C_MountData { nLevel = 7 })));
        Assert.Equal(7, OverloadedHub.Level);
    }

    [Fact]
    public void Each_feature_has_its_turn_and_a_record_of_its_own()
    {
        var heard = new List<string>();
        var routes = new Routes();
        void Take(string name, int order) => routes.Add(46, 1, order, (_, message) =>
        {
            var record = message.Record<Mount.S_C_MountData>();
            heard.Add($"{name} {record.nLevel}");
            record.nLevel = 0;
            if (name == "first") throw new InvalidOperationException("a broken feature");
        });
        Take("second", 2);
        Take("first", 1);
        routes.Send(Session, new TunnelMessage(46, 1, ModelSerializer.ToBytes(new Mount.S_C_MountData { nLevel = 7 })));

        Assert.Equal(["first 7", "second 7"], heard);
        Assert.Contains(Errors, line => line.Contains("Record 46/1") && line.Contains("a broken feature"));
    }

    [Fact]
    public void The_bus_hears_of_every_record_also_of_windows_that_nobody_knows()
    {
        var heard = Hear(InterProtocol.cResCommonLuaMsg);
        Say(new cResCommonLuaMsg { windowid = 2999, talkid = 4, record = "Lan"u8.ToArray() }, new cResCommonLuaMsg { windowid = 46, talkid = 1 });
        Assert.Equal([(2999, 4, "Lan"), (46, 1, "")], heard.Cast<TunnelMessage>().Select(message => (message.windowid, message.talkid, message.Text)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_a_script_has_begun_to_read_arrives_whole_and_can_still_be_read()
    {
        using var held = new MemoryStream("Lan"u8.ToArray());
        Assert.Equal('L', held.ReadByte());
        Assert.Equal("Lan", new TunnelMessage(2999, 4, held).Text);
        Assert.Equal('a', held.ReadByte());
    }
}

/// <summary>Bound by the <c>routes.csv</c> beside this file.</summary>
internal static class OverloadedHub
{
    public static int Level { get; private set; }

    public static void Take() => Level = -1;

    public static void Take(Mount.S_C_UpLevelResult other) => Level = -2;

    public static void Take(Mount.S_C_MountData data) => Level = data.nLevel;
}
