using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

public sealed class LoaderTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;
    private readonly ScriptedTransport web = new();
    private readonly List<string> heard = [];
    private readonly IWebTransport before = Web.Transport;

    public LoaderTests()
    {
        Scene.Clear();
        Web.Transport = web;
        Background.AtOnce = true;
        Loader.Instance.Init(folder + "/cache");
        Loader.Instance.SetServerPath("http://host/assets/", "");
    }

    public void Dispose()
    {
        Scene.Clear();
        Web.Transport = before;
        Background.AtOnce = false;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Requests_for_one_address_share_a_transfer()
    {
        Ask("http://host/a", "first");
        Ask("http://host/a", "second");
        Ask("http://host/b", "other");
        Frames(6);
        Assert.Equal(["first a", "second a", "other b"], heard);
        Assert.Equal(["http://host/a", "http://host/b"], web.Asked);
    }

    [Fact]
    public void The_front_request_takes_those_who_wait_for_the_same_along()
    {
        Ask("http://host/a", "a");
        Ask("http://host/b", "b");
        Ask("http://host/c", "c");
        Loader.Instance.Load(Info("http://host/c", "c in a hurry", info => info.InsertQueue = true));
        Frames(12);
        Assert.Equal(["c c", "c in a hurry c", "a a", "b b"], heard);
    }

    [Fact]
    public void A_result_with_a_tag_stays_until_the_tag_is_cleared()
    {
        Loader.Instance.Load(Info("http://host/a", "one", info => info.ManageTag = "kept"));
        // This one waits too and must be answered although its address is in memory by then.
        Ask("http://host/a", "two");
        Frames(6);
        Assert.Equal("a", Loader.Instance.Load(Info("http://host/a", "silent")));
        Loader.Instance.ClearManagedByTag("kept", false);
        Assert.Null(Loader.Instance.Load(Info("http://host/a", "three")));
        Frames(6);
        Assert.Equal(["one a", "two a", "three a"], heard);
    }

    [Fact]
    public void A_result_of_another_kind_is_loaded_anew()
    {
        Loader.Instance.Load(Info("http://host/a", "text", info => info.ManageTag = "kept"));
        Frames(6);
        Loader.Instance.Load(new LoadInfo("http://host/a", WWWEnum.BYTES, 3)
        {
            DownloadNow = true,
            Callback = (result, _) => heard.Add("bytes " + ((byte[])result!).Length),
        });
        Frames(3);
        Assert.Equal(["text a", "bytes 1"], heard);
    }

    [Fact]
    public void An_error_page_is_neither_a_result_nor_kept()
    {
        web.Status = 404;
        Loader.Instance.Load(Info("http://host/assets/x.txt", "one", info => info.IsSaveFile = true));
        Frames(6);
        Assert.Equal(["one "], heard);
        Assert.False(File.Exists(folder + "/cache/x.txt"));
    }

    [Theory]
    [InlineData("http://host/assets/ab/x.txt?0cc175b9c0f1b6a831c399e269772661", "/cache/ab/x.txt", "one a")] // checksum fits
    [InlineData("http://host/assets/ab/x.txt?00000000000000000000000000000000", null, "one ")]
    [InlineData("http://host/assets/../x.txt", null, "one a")] // would lie beside the cache
    public void A_download_is_saved_only_whole_and_in_its_place(string address, string? file, string answer)
    {
        web.Body = "a";
        Loader.Instance.Load(Info(address, "one", info => info.IsSaveFile = true));
        Frames(6);
        Assert.Equal([answer], heard);
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        Assert.Equal(file is null ? [] : [folder + file], files);
    }

    [Fact]
    public void Clearing_leaves_those_who_insist_on_their_callback_the_newest_first()
    {
        foreach (var name in "abcde")
        {
            Loader.Instance.Load(Info("http://host/" + name, "", info => info.ClearStillCallback = name is 'b' or 'd'));
        }
        Loader.Instance.ClearQueue(3);
        Frames(12);
        Assert.Equal([" d", " b"], heard);
    }

    [Fact]
    public void Who_asks_after_a_clearing_for_what_was_on_its_way_is_answered()
    {
        Ask("http://host/a", "cleared");
        Frames(1);
        Assert.Single(web.Asked);
        Loader.Instance.ClearQueue(3);
        Ask("http://host/a", "later");
        Frames(8);
        Assert.Equal(["later a"], heard);
    }

    [Fact]
    public void A_pause_puts_the_running_transfer_off()
    {
        web.Slow = true;
        Ask("http://host/a", "one");
        Frames(3);
        Loader.Instance.SetQueuePauseState(3, true);
        Frames(3);
        web.Slow = false;
        Loader.Instance.SetQueuePauseState(3, false);
        Frames(6);
        Assert.Equal(["one a"], heard);
        Assert.Equal(2, web.Asked.Count);
    }

    [Fact]
    public void Whoever_is_gone_is_not_called_and_a_failing_callback_stops_nobody()
    {
        var gone = new Node("gone");
        Loader.Instance.Load(Info("http://host/a", "never", info => info.Param = gone));
        Loader.Instance.Load(new LoadInfo("http://host/a", WWWEnum.TEXT, 3) { Callback = (_, _) => throw new InvalidOperationException() });
        Ask("http://host/a", "last");
        gone.DestroyNow();
        Frames(6);
        Assert.Equal(["last a"], heard);
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Scene.Frame(1 / 30f);
    }

    private void Ask(string address, string name) => Loader.Instance.Load(Info(address, name));

    private LoadInfo Info(string address, string name, Action<LoadInfo>? more = null)
    {
        var info = new LoadInfo(address, WWWEnum.TEXT, 3) { Callback = (result, _) => heard.Add($"{name} {result}") };
        more?.Invoke(info);
        return info;
    }

    /// <summary>Answers with the last part of the address.</summary>
    private sealed class ScriptedTransport : IWebTransport
    {
        public List<string> Asked { get; } = [];

        public int Status { get; set; } = 200;

        public string? Body { get; set; }

        public bool Slow { get; set; }

        public void Start(WebRequest request)
        {
            Asked.Add(request.Address);
            var body = Body ?? request.Address.Split('/')[^1];
            if (!Slow) request.Finish(Status, System.Text.Encoding.UTF8.GetBytes(body));
        }
    }
}
