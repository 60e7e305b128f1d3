/*
 * Checks that a Lua script can replace members of a C# class at run time, call the replaced code
 * through original, and be undone. A test hands PatchScript the Sample line plus its own patch,
 * then calls the member from C# and compares the answer. The scene and the log are static, so the
 * constructor hooks the log and Dispose clears the scene and unhooks it; error lines gather in
 * errors.
 */
using Lantern.Engine;

namespace Lantern.Tests.Scripts;

public sealed class PatchTests : IDisposable
{
    private const string Sample = "local Sample = Lantern.Tests.Scripts.Sample\n";

    private readonly List<string> errors = [];

    public PatchTests()
    {
        Log.Output = null;
        Log.Written += Listen;
    }

    public void Dispose()
    {
        Scene.Clear();
        Log.Written -= Listen;
    }

    /// <summary>Each patch, what is asked afterwards, and the answer.</summary>
    public static TheoryData<string, Func<object?>, object?> Replaced => new()
    {
        { "patch(Sample, 'Greet', function(name) return 'bye ' .. name end)", () => Scripts.Sample.Greet("you"), "bye you" },
        { "patch(Sample, 'Greet', function(name) return original(name) .. '!' end)", () => Scripts.Sample.Greet("you"), "hello you!" },
        { "patch(Sample, 'Add', function(self, a, b) return self.Start * a * (b or 1) end)", () => new Sample(2).Add(3, 4), 24 },
        { "patch(Sample, 'Add(Int32)', function() return 99 end)", () => new Sample(2).Add(3, 4) + new Sample(2).Add(3), 108 },
        { "patch(Sample, { get_Level = function(self) return self.Start end })", () => new Sample(8).Level, 8 },
        { "patch(Sample, 'set_Level', function(self, value) self.Start = value end)", () => new Sample(1) { Level = 5 }.Start, 5 },
        { "patch(Sample, 'new', function(self, start) self.Start = 50 end)", () => new Sample(1).Start, 50 },
        { "patch(Sample, 'new', function(self) self.Level = 9 return original end)", () => new Sample(1) is { Start: 1, Level: 9 }, true },
        { "patch(Sample, 'Find', function(self, key, count) return true, count + 10, key .. ' box' end)", Search, "True 11 gold box" },
        { "patch(Sample, 'Find', function(self, ...) return original(self, ...) end)", Search, "True 2 chest" },
        { "patch(Sample, 'Who', function(self) return 'patched ' .. self.secret .. ' ' .. original(self) end)",
            () => new Child(1).Who(), "child of patched 7 sample 7" },
        { "patch(Sample, 'Day', function(self, day) return day + 1 end)", () => new Sample(0).Day(DayOfWeek.Monday), DayOfWeek.Tuesday },
        { "patch(Sample, 'Half', function(self, whole) return whole end)", () => new Sample(0).Half(3), 3f },
        { "patch(Sample, 'Who', function() end)", () => new Sample(0).Who(), null },
        { "patch(Sample, 'Greet', function() return 'x' end) patch(Sample, 'Greet')", () => Scripts.Sample.Greet("you"), "hello you" },
    };

    /// <summary>
    /// The bare name Add reaches the two-argument overload, 2 * 3 * 4 = 24, while 'Add(Int32)'
    /// leaves it alone: 9 + 99 = 108. For Find, the out argument is not passed in, and the results
    /// come back as return value, ref, out: count 1 + 10 gives "True 11 gold box". Child.Who meets
    /// the patch through its base call. A function that returns nothing gives null, and patch
    /// without a function restores the method.
    /// </summary>
    [Theory]
    [MemberData(nameof(Replaced))]
    public void A_script_stands_in_for_a_method(string patch, Func<object?> ask, object? answer)
    {
        Assert.True(NewLuaManager.Instance.PatchScript(Sample + patch, "patch"), string.Join('\n', errors));
        Assert.Equal(answer, ask());
        // A patch that fails when called lets the method run and logs an error, so a right answer
        // alone would not prove that the patch worked.
        Assert.Empty(errors);
    }

    [Fact]
    public void A_function_in_the_place_of_a_routine_runs_over_frames()
    {
        NewLuaManager.Instance.PatchScript(Sample + """
            patch(Sample, 'Walk', function(self)
                return function()
                    self:Hear('crept')
                    coroutine.yield(Wait.Seconds(1))
                    self:Hear('there')
                end
            end)
            """, "patch");
        var sample = new Sample(0);
        var node = new Node("walker");
        node.Add<Walker>().StartRoutine(sample.Walk());
        Scene.Frame(0.5f);
        Assert.Equal(["crept"], sample.Heard);
        // The wait of 1 second is still running at 0.5 and over by 0.5 + 0.6 + 0.1 = 1.2. Heard
        // has no "walked", because the C# body of Walk does not run.
        Scene.Frame(0.6f);
        Scene.Frame(0.1f);
        Assert.Equal(["crept", "there"], sample.Heard);
    }

    [Fact]
    public void A_patch_that_fails_when_called_is_undone_and_the_method_runs()
    {
        NewLuaManager.Instance.PatchScript(Sample + "patch(Sample, 'Greet', function(name) return nothing.here end)", "patch");
        Assert.Equal("hello you", Scripts.Sample.Greet("you"));
        Assert.Contains("Sample.Greet", Assert.Single(errors));
        // The second call adds no error, which shows that the first failure took the patch away.
        Assert.Equal("hello you", Scripts.Sample.Greet("you"));
        Assert.Single(errors);
    }

    [Fact]
    public void A_patch_that_breaks_off_takes_back_only_its_own()
    {
        NewLuaManager.Instance.PatchScript(Sample + "patch(Sample, 'Greet', function() return 'first' end)", "one");
        Assert.False(NewLuaManager.Instance.PatchScript(Sample + """
            patch(Sample, 'Greet', function() return 'second' end)
            patch(Sample, 'Who', function() return 'second' end)
            error('half way')
            """, "two"));
        // The second script had set Greet and Who before error stopped it. Greet goes back to the
        // first script's patch, not to C#, and Who to its C# body.
        Assert.Equal("first", Scripts.Sample.Greet("you"));
        Assert.Equal("sample 7", new Sample(0).Who());
    }

    private static object Search()
    {
        var count = 1;
        var found = new Sample(0).Find("gold", ref count, out var place);
        return $"{found} {count} {place}";
    }

    private void Listen(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) errors.Add(text);
    }

    private sealed class Walker : Component;
}
