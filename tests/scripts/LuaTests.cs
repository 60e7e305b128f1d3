/*
 * Tests the bridge between Lua and the client in a bare LuaEnvironment, without the host that
 * normally owns it. Scripts work on the class Sample or on the message bus, and their results come
 * back from Run as an array. Objects that cross the bridge are held on both sides, so some tests
 * run the collectors and then call Tick, which releases in Lua what the client has dropped.
 * Dispose closes the environment before it clears the scene.
 */
using Lantern.Engine;

namespace Lantern.Tests.Scripts;

public sealed class LuaTests : IDisposable
{
    private readonly LuaEnvironment lua = new(ScriptTexts.Find);

    public LuaTests() => Log.Output = null;

    public void Dispose()
    {
        lua.Dispose();
        Scene.Clear();
    }

    /// <summary>
    /// Whole numbers come back as long, and 9007199254740993 is 2^53 + 1, which would be lost if it
    /// passed through a double. Find hands back several values at once. The same object must always
    /// arrive as the same key of a table, even after it has been used in between. The last row
    /// lists functions of Lua that scripts do not get.
    /// </summary>
    [Theory]
    [InlineData("return Sample(2):Add(3, 4)", 9L)]
    [InlineData("return Sample.Greet('世界')", "hello 世界")]
    [InlineData("local s = Sample(1) s.Level = 12 return s.Level", 12L)]
    [InlineData("return Sample(1):Day(2)", 2L)]
    [InlineData("local s = Sample(1) local found, count, place = s:Find('gold', 4) return count .. place", "5chest")]
    [InlineData("local s = Sample(1) s.Heard:Add('a') s.Heard:Add('b') local all = '' for one in each(s.Heard) do all = all .. one end return all .. #s.Heard", "ab2")]
    [InlineData("local s = Sample(1) local t = { [s] = 'same' } s.Heard:Add('x') return t[s]", "same")]
    [InlineData("return 9007199254740993 + 0", 9007199254740993L)]
    [InlineData("return type(io) .. type(os.execute) .. type(loadfile) .. type(package.loadlib)", "nilnilnilnil")]
    public void Scripts_reach_the_client(string script, object answer) =>
        Assert.Equal(answer, lua.Run("local Sample = Lantern.Tests.Scripts.Sample " + script, "test")[0]);

    [Fact]
    public void A_table_that_the_client_had_dropped_is_still_itself()
    {
        Assert.Equal("kept", NameOf("kept = { name = 'kept' } return kept"));
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // The collected wrapper only gives up its place in Lua here, so without this the tables
        // below could not take it over.
        lua.Tick();
        // They take the places that have become free.
        var others = Enumerable.Range(0, 50).Select(_ => lua.Run("return { name = 'other' }", "test")).ToList();
        // The table still lives in Lua as a global. A wrapper remembered under the old place would
        // now show one of the others.
        Assert.Equal("kept", NameOf("return kept"));
        // Keeps the other tables in their places until the comparison is done.
        GC.KeepAlive(others);

        // Must stay a call of its own, so that no hidden local variable keeps the wrapper from
        // being collected.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        object? NameOf(string script) => ((ScriptTable)lua.Run(script, "test")[0]!)["name"];
    }

    [Theory]
    [InlineData("Sample(1):Add('text')")]
    [InlineData("Sample(1):Nope()")]
    [InlineData("Sample(1).Nope = 3")]
    [InlineData("Sample(1):Day({})")]
    [InlineData("Sample(1).Add(1)")]
    [InlineData("return Sample(1):GetType().Assembly")]
    public void Wrong_use_is_an_error_that_a_script_can_catch(string script)
    {
        script = "local Sample = Lantern.Tests.Scripts.Sample " + script;
        // The script runs twice: here the error has to reach the client as a ScriptError, and
        // below pcall has to catch it inside Lua and return false.
        Assert.Throws<ScriptError>(() => lua.Run(script, "test"));
        Assert.Equal(false, lua.Run($"return (pcall(function() {script} end))", "test")[0]);
    }

    [Fact]
    public void A_listener_from_a_script_hears_the_bus_and_can_be_taken_off()
    {
        lua.Run("""
            heard = 0
            function listen(param) heard = heard + param.count end
            MsgDispatch.AddListener("script_test", listen)
            """, "test");
        MsgDispatch.SendMsg("script_test", new Dictionary<string, object> { ["count"] = 2 }, true);
        // The bus is now all that holds the listener. It has to survive the collector and the
        // Tick, or the 3 would not be counted.
        GC.Collect();
        lua.Tick();
        // A table from a script is read with param.count just like a dictionary from the client.
        // RemoveListener has to recognise the function passed earlier, although it crosses the
        // bridge a second time. So 2 + 3 = 5, and the 100 is not heard.
        lua.Run("MsgDispatch.SendMsg('script_test', { count = 3 }, true) MsgDispatch.RemoveListener('script_test', listen)", "test");
        MsgDispatch.SendMsg("script_test", new Dictionary<string, object> { ["count"] = 100 }, true);
        Assert.Equal(5L, lua.Globals["heard"]);
    }

    [Fact]
    public void Objects_and_functions_are_let_go()
    {
        for (var round = 0; round < 300; round++)
        {
            lua.Run("local s = Lantern.Tests.Scripts.Sample(1) s.Heard:Add('x') return function() return s end, {}", "test");
            // Cleans up after every fiftieth round. The last round, 299, is one of them, so the
            // count below is taken right after a cleaning.
            if (round % 50 != 49) continue;
            // The order matters: the client first drops its functions and tables, Tick then
            // releases them in Lua, and only after that can Lua collect them together with the
            // Sample they hold.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            lua.Tick();
            lua.CollectGarbage();
        }
        // Each round makes at least one Sample, so without letting go there would be 300 or more.
        Assert.InRange(lua.ObjectsHeld, 0, 150);
    }

    [Fact]
    public void The_clients_modules_are_there()
    {
        // Has to come before the scripts, whose require would not find the modules otherwise.
        ScriptModules.AddTo(lua);
        Assert.Equal("""{"name":["灯",2.5,{"a":true}]}""", lua.Run("""
            local json = require "rapidjson"
            return json.encode(json.decode('{"name":["灯",2.5,{"a":true}]}'))
            """, "test")[0]);
        // The space before the comma is skipped by the pattern, and tonumber turns the matches
        // into whole numbers, which print as 12 and not as 12.0.
        Assert.Equal("12,7", lua.Run("""
            local lpeg = require "lpeg"
            local number = lpeg.R("09") ^ 1 / tonumber
            local a, b = lpeg.match(number * (lpeg.P(" ") ^ 0 * "," * number) ^ 0, "12 ,7")
            return a .. "," .. b
            """, "test")[0]);
    }
}
