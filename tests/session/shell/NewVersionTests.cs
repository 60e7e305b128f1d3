using System.Security.Cryptography;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>The panel that fetches a new version of the program.</summary>
public sealed class NewVersionTests : IDisposable
{
    private const string Site = "http://downloads";

    private static readonly byte[] Package = RandomNumberGenerator.GetBytes(100_000);

    private readonly Delivery delivery = new();
    private readonly AloneWorld world;
    private readonly NotedMachine machine;
    private readonly List<string> ranges = [];

    public NewVersionTests()
    {
        Log.Output = null;
        world = delivery.Start();
        world.Web.Add(Site, call =>
        {
            if (call.Method == "HEAD") return new WebAnswer(200, Package);
            var range = call.Headers.GetValueOrDefault("Range", "");
            ranges.Add(range);
            return range.Length == 0 ? new WebAnswer(200, Package) : new WebAnswer(206, Package[int.Parse(range["bytes=".Length..^1])..]);
        });
        Assert.Null(PlayAlone.Play(world, Stages.To("start")));
        Application.Machine = machine = new NotedMachine(Application.Machine);
    }

    private string File => Path.Combine(delivery.Cache, "obrix-102.apk");

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    /// <summary>Bytes that are here already, and what is asked for.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(40_000, "bytes=40000-")]
    [InlineData(100_000, null)]
    [InlineData(100_001, "")]
    public void WhatIsMissingIsFetchedAndTheFileShownOnce(int here, string? range)
    {
        System.IO.File.WriteAllBytes(File, [.. Package.Concat(new byte[1]).Take(here)]);
        var panel = Open(Convert.ToHexStringLower(MD5.HashData(Package)));
        Play(1);
        Assert.Equal(range is null ? [] : [range], ranges);
        Assert.Equal(Package, System.IO.File.ReadAllBytes(File));
        Assert.Equal(("Arrived  100%", "Install", 1f), (panel.progress_lbl.Text, panel.begin_lbl.Text, panel.progress_spr.FillAmount));
        Assert.Empty(machine.Notes);
        panel.BeginClick(panel.begin_go);
        Play(4);
        Assert.Equal(["obrix-102.apk"], machine.Notes);
    }

    [Fact]
    public void AnotherFileThanThePromisedOneIsNotOffered()
    {
        List<string> notices = [];
        MsgDispatch.AddListener(LocalMsgType.PUBCONFIRMWINDOWS, notice => notices.Add(((TipParam)notice!).Title!));
        Open("0123456789abcdef0123456789abcdef");
        Play(5);
        Assert.Equal(["New version"], notices);
        Assert.False(System.IO.File.Exists(File));
        Assert.Empty(machine.Notes);
    }

    private static DownloadPackagePanelView Open(string sum)
    {
        DownloadPackagePanelView? panel = null;
        UIManager.GetInstance().Open("downloadpackagepanel",
            new Dictionary<string, string> { ["url"] = Site + "/game", ["version"] = "102", ["md5"] = sum },
            callback: (node, _) => panel = node!.Get<DownloadPackagePanelView>());
        for (var i = 0; i < 10 && !panel; i++) Scene.Frame(AloneWorld.FrameTime);
        return panel!;
    }

    private void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += AloneWorld.FrameTime) world.Step();
    }
}
