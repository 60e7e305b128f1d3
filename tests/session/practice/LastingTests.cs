using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public sealed class LastingTests : TestsWithFolder
{
    [Fact]
    public void ACharacterLastsFromRunToRun()
    {
        var file = Path.Combine(Folder, "kept", "characters.json");
        var server = Practising.Server(new Characters(file));
        var visitor = new Visitor(server).Enter("Lin");
        visitor.Ask(new cReqWorldChat { msg = "/level 7" });
        visitor.Say("bagdepot", 102, new bagdepotsystem.c_s_buy_bagCell_confirm { buyNum = 1 });
        visitor.Walk(62, 60);
        visitor.Player.Keep<Shops.Purchases>().Times[3] = 2;
        var items = visitor.Player.Role.Items.Count;
        server.Stop("1#");

        var again = new Visitor(Practising.Server(new Characters(file))).Enter("Lin").Player;

        Assert.Equal((7, "lanternford", items), (again.Level, again.Place!.Id, again.Role.Items.Count));
        Assert.True(again.Distance(62, 60) < 0.1f);
        Assert.Equal(2, again.Keep<Shops.Purchases>().Times[3]);
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)!));
    }

    [Fact]
    public void WithoutRoomForTheNewFileTheOldOneStaysAndTheEndIsNoSuccess()
    {
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        var visitor = new Visitor(server).Enter("Lin");
        Assert.True(server.World.Get<Records>().Save());
        var before = File.ReadAllText(file);
        visitor.Ask(new cReqWorldChat { msg = "/level 7" });
        Directory.CreateDirectory(file + ".new");
        Assert.False(server.Stop("1#"));
        Assert.Equal(before, File.ReadAllText(file));
    }

    [Fact]
    public void WhoeverLogsOutIsWrittenDownWhereHeStood()
    {
        var file = Path.Combine(Folder, "characters.json");
        var visitor = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        visitor.Walk(62, 60);
        visitor.Player.Client!.Close();
        visitor.Wait();

        var role = new Characters(file).Find("Lin")!;
        Assert.Equal((62, 60), (MathF.Round(role.X), MathF.Round(role.Y)));
    }

    [Fact]
    public void EveryDamagedFileIsPutAsideAndTheWorldOpens()
    {
        var file = Path.Combine(Folder, "characters.json");
        string[] damaged =
        [
            """{ "LastId": 3, "Roles": [ {""", "null", """{ "Roles": null }""", """{ "Roles": [null] }""",
            """{ "Roles": [{ "Name": null }] }""", """{ "Roles": [{ "Items": { "0": null } }] }""",
        ];
        foreach (var text in damaged)
        {
            File.WriteAllText(file, text);
            var server = Practising.Server(new Characters(file));
            new Visitor(server).Enter("Lin");
            server.Stop("1#");
            Assert.Single(new Characters(file).Of("local_Lin"));
        }

        Assert.Equal(damaged, Directory.GetFiles(Folder, "*.damaged*").Order().Select(File.ReadAllText));
    }

    [Fact]
    public void TheLaterLoginOfACharacterEndsTheEarlierOne()
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Lin");
        var second = new Visitor(server).Enter("Lin");
        first.Wait();

        Assert.StartsWith("1#", first.Last<cNotifySessionClosed>().reason);
        Assert.False(first.IsOpen);
        Assert.Equal("lanternford", second.Player.Place!.Id);
        Assert.Single(second.Player.Place.Players, player => player.Name == "Lin");
    }
}
