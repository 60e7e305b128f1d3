using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>From the first frame to the login, against a server that may have newer files or bad days.</summary>
public sealed partial class StartTests : IDisposable
{
    private const string Patch = "patch/patch_p1.lua.txt";
    private const string List = "/assets/unpackServer.json";

    private static readonly byte[] NewPatch = Encoding.UTF8.GetBytes("-- " + new string('n', 5000) + "\nLantern.config.gmActUrl = 'heard'");

    private readonly Delivery delivery = new();
    private readonly List<string> errors = [];
    private readonly List<TipParam> notices = [];

    /// <summary>What the patch has said.</summary>
    private string said = "";
    private Action? beforeAnswering;

    public StartTests()
    {
        Log.Output = null;
        Log.Written += Note;
    }

    public void Dispose()
    {
        Log.Written -= Note;
        delivery.Dispose();
    }

    [Fact]
    public void AFreshClientReachesTheLogin()
    {
        Start();
        Assert.Equal(["/query", List], Called());
        Start();
        Assert.Equal(["/query"], Called());
    }

    [Fact]
    public void OnlyWhatIsNewerIsFetchedAndStaysForTheNextStart()
    {
        Start();
        delivery.Renew(Patch, NewPatch);
        Start();
        Assert.Equal(["/query", List, "/assets/" + Patch], Called());
        Start();
        Assert.Equal(["/query"], Called());
    }

    /// <summary>What happens on the way, how often the file is asked for, and the notice that the player has to answer.</summary>
    public static TheoryData<string, Func<string, int, WebAnswer, WebAnswer>, int, string?> BadDays => new()
    {
        { "a damaged file", (path, before, answer) => path.EndsWith(Patch) && before == 0 ? answer with { Body = [.. answer.Body.Reverse()] } : answer, 2, null },
        { "half a file", (path, before, answer) => path.EndsWith(Patch) && before < 3 ? answer with { Body = answer.Body[..9] } : answer, 4, null },
        { "never whole", (path, before, answer) => path.EndsWith(Patch) && before < 5 ? new WebAnswer(503, []) : answer, 6, "The update has stopped" },
        { "no list", (path, before, answer) => path == List && before == 0 ? new WebAnswer(404, []) : answer, 1, "No connection" },
        { "no start-up answer", (path, before, answer) => path == "/query" && before == 0 ? new WebAnswer(500, []) : answer, 1, "No connection" },
        { "a start-up page of somebody else", (path, before, answer) => path == "/query" && before == 0 ? answer with { Body = "<html>"u8.ToArray() } : answer, 1, "No connection" },
        { "a number for a switch", (path, _, answer) => path == "/query" ? answer with { Body = NumberForSwitch(answer.Body) } : answer, 1, null },
    };

    [Theory]
    [MemberData(nameof(BadDays))]
    public void WhatGoesWrongIsTriedAgain(string what, Func<string, int, WebAnswer, WebAnswer> meddle, int asked, string? notice)
    {
        delivery.Renew(Patch, NewPatch);
        delivery.Meddle = meddle;
        Start();
        Assert.True(asked == delivery.Calls.Count(call => call.Contains(Patch)), what);
        Assert.Equal(notice is null ? [] : [notice], notices.Select(tip => tip.Title));
        Assert.Equal("heard", said);
    }

    [Fact]
    public void WhereOneAddressFailsTheOtherIsTried()
    {
        delivery.Renew(Patch, NewPatch);
        delivery.Meddle = (path, before, answer) => path switch
        {
            "/query" => answer with { Body = Encoding.UTF8.GetBytes(SecondAddress().Replace(Encoding.UTF8.GetString(answer.Body), "$1/spare/")) },
            "/assets/" + Patch when before == 0 => new WebAnswer(503, []),
            _ => answer,
        };
        Start();
        Assert.Equal(["/assets/" + Patch, "/spare/" + Patch, "/assets/" + Patch], Called().Where(call => call.EndsWith(Patch)));
    }

    [GeneratedRegex("(\"update_url2\":\"[^\"]*)/assets/")]
    private static partial Regex SecondAddress();

    private static byte[] NumberForSwitch(byte[] body) =>
        Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(body).Replace("\"update_package\":false", "\"update_package\":0"));

    [Fact]
    public void AnInterruptedDownloadGoesOnWhereItWas()
    {
        delivery.Renew(Patch, NewPatch);
        Start();
        var (file, sum) = (Cached, Convert.ToHexStringLower(MD5.HashData(NewPatch)));
        File.Delete(file);
        File.WriteAllBytes($"{file}.{sum}.part", NewPatch[..4000]);
        File.Delete(Path.Combine(delivery.Cache, "unpackCache.json"));
        Start();
        Assert.Contains($"/assets/{Patch} bytes=4000-", delivery.Calls);
        Assert.Equal("heard", said);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWasLostOrChangedInTheCacheIsFetchedAgain(bool lost)
    {
        delivery.Renew(Patch, NewPatch);
        Start();
        if (lost) File.Delete(Cached);
        else File.WriteAllText(Cached, File.ReadAllText(Cached).Replace("heard", "other"));
        Start();
        Assert.Equal(["/query", "/assets/" + Patch], Called());
        Assert.Equal("heard", said);
    }

    [Fact]
    public void ADiskThatTakesNothingIsNamedAtOnce()
    {
        delivery.Renew(Patch, NewPatch);
        var obstacle = Path.Combine(Directory.CreateDirectory(Path.Combine(delivery.Cache, "cache")).FullName, "patch");
        File.WriteAllText(obstacle, "");
        beforeAnswering = () => File.Delete(obstacle);
        Start();
        Assert.Equal(["No room on the disk"], notices.Select(tip => tip.Title));
        Assert.Equal(2, delivery.Calls.Count(call => call.Contains(Patch)));
        Assert.Equal("heard", said);
    }

    [Fact]
    public void BarAndSizesSayHowFarTheUpdateIs()
    {
        delivery.Renew("lua/globaldata.lua", new byte[1024]);
        delivery.Renew(Patch, new byte[3072]);
        delivery.Meddle = (path, _, answer) => path.EndsWith(Patch) ? new WebAnswer(503, []) : answer;
        using var world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("notice")));
        var screen = Ui.Root.GetBelow<LoadingPanel>()!;
        Assert.Equal(("Fetching what is new  1 / 4 KB", 0.25f), (screen.ProgressTextAutoPoint.label.Text, screen.progressSprite.FillAmount));

        // The rest of the start cannot be measured, but it must not look as if it stood still.
        delivery.Meddle = null;
        var hands = new Hands(world);
        hands.Wait(0.5f);
        hands.Tap("Try again");
        Assert.True(hands.WaitFor(() => AssetsManager.FinishParseJsonDB));
        hands.Wait(0.1f);
        var share = screen.progressSprite.FillAmount;
        hands.Wait(0.1f);
        Assert.NotEqual(share, screen.progressSprite.FillAmount);
    }

    [Fact]
    public void AVersionWhoseListCouldNotBeSavedIsNotRemembered()
    {
        Start();
        delivery.Renew(Patch, NewPatch);
        var list = Path.Combine(delivery.Cache, "unpackServer.json");
        File.Move(list, list + ".old");
        Directory.CreateDirectory(list);
        Start();
        Directory.Delete(list);
        File.Move(list + ".old", list);
        Start();
        Assert.Equal("heard", said);
        Assert.Empty(Directory.GetFiles(delivery.Cache, "*.part", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData("unpackCache.json")]
    [InlineData("unpackServer.json")]
    public void AListThatCannotBeOpenedCountsAsEmpty(string list)
    {
        delivery.Renew(Patch, NewPatch);
        Start();
        using var locked = File.Open(Path.Combine(delivery.Cache, list), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Start();
        Assert.Equal("heard", said);
    }

    [Fact]
    public void WithoutItsPanelsTheStartGoesOnOrSaysSo()
    {
        using var world = delivery.Start();
        var (hands, packages) = (new Hands(world), PanelTemplates.Load);
        List<string> damaged = ["loadingpanel", "login"];
        PanelTemplates.Load = (name, done) => packages(name, template => done(damaged.Remove(name) ? null : template));
        Assert.True(hands.WaitFor(() => Hands.Words(Ui.Root).Any(words => words.Contains("could not be read"))));
        hands.Wait(0.5f);
        hands.Tap("Try again");
        Assert.True(hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("login")));
        Assert.Empty(damaged);
    }

    [Fact]
    public void APatchThatFailsIsReportedAndTheGameGoesOn()
    {
        delivery.Renew(Patch, "error('a slip of the pen')"u8.ToArray());
        Start();
        Assert.Contains(errors, error => error.Contains("failed and is undone") && error.Contains("a slip of the pen"));
    }

    [Fact]
    public void ANoticeOfTheStartGoesOnlyByItsButton()
    {
        delivery.Meddle = (path, before, answer) => path == "/query" && before == 0 ? new WebAnswer(503, []) : answer;
        using var world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("notice")));
        var hands = new Hands(world);
        hands.Tap(new System.Numerics.Vector2(40, 40));
        Assert.DoesNotContain(Hands.Buttons(), button => button.Node.Name == "closeSpr");
        Assert.Contains(Hands.Words(Ui.Root), words => words.Contains("The server does not answer"));
        Assert.EndsWith("Try again.", Assert.Throws<UsageException>(() => hands.Tap("Close")).Message);
        hands.Tap("Try again");
        Assert.True(hands.WaitFor(() => AssetsManager.FinishUpdateProcess));
    }

    private string Cached => Directory.EnumerateFiles(delivery.Cache, "patch_p1*", SearchOption.AllDirectories).Single();

    private IEnumerable<string> Called() => delivery.Calls.Where(call => !call.StartsWith("/report"));

    /// <summary>A player who presses what a notice offers.</summary>
    private void Start()
    {
        notices.Clear();
        using var world = delivery.Start();
        MsgDispatch.AddListener(LocalMsgType.PUBCONFIRMWINDOWS, Answer);
        Assert.Null(PlayAlone.Play(world, Stages.To("start")));
        Assert.True(AssetsManager.FinishParseJsonDB && GameHttpManager.ServerInfoList is [{ plat_name: "Lantern" }]);
        said = config.gmActUrl;
    }

    private void Answer(object? param)
    {
        var notice = (TipParam)param!;
        notices.Add(notice);
        beforeAnswering?.Invoke();
        notice.MCallBack!();
    }

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error) errors.Add(text);
    }
}
