using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using InterMsg;
using Lantern.Engine;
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
            """{ "Roles": [{ "Quests": { "1": null } }] }""",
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
    public void WhoeverCanBeReadPlaysOnAndTheRestIsKeptBesideAndNamed()
    {
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        new Visitor(server).Enter("Lin").Ask(new cReqWorldChat { msg = "/level 7" });
        new Visitor(server).Enter("Mei").Player.Keep<Shops.Purchases>().Times[3] = 2;
        server.Stop("1#");
        var book = JsonNode.Parse(File.ReadAllText(file))!;
        JsonNode Of(string name) => book["Roles"]!.AsArray().Single(role => (string?)role!["Name"] == name)!;
        Of("Lin")["Level"] = "x";
        Of("Mei")["Kept"]!["Purchases"] = "two of the third";
        Of("Mei")["Kept"]!["WonPrizes"] = new JsonObject { ["Draws"] = null };
        File.WriteAllText(file, book.ToJsonString());

        var errors = Errors(() =>
        {
            server = Practising.Server(new Characters(file));
            var mei = new Visitor(server).Enter("Mei");
            Assert.Empty(mei.Player.Keep<Shops.Purchases>().Times);
            Assert.Empty(Winners.Own(mei.Player, 1));
            Assert.NotEqual(Of("Lin")["Id"]!.GetValue<long>(), new Visitor(server).Enter("Lin").Player.Role.Id);
        });

        Assert.Contains("Lin: ", errors[0]);
        Assert.Contains("two of the third", errors[1]);
        Assert.Equal(book.ToJsonString(), File.ReadAllText(file + ".damaged"));
    }

    [Fact]
    public void ACrashWhileItIsWrittenLeavesTheOldFileWhole()
    {
        var file = Path.Combine(Folder, "characters.json");
        var characters = new Characters(file);
        var visitor = new Visitor(Practising.Server(characters)).Enter("Lin");
        characters.Save();
        var before = File.ReadAllText(file);
        using var old = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        visitor.Ask(new cReqWorldChat { msg = "/level 7" });
        characters.Save();

        Assert.Equal(before, old.ReadToEnd());
        Assert.NotEqual(before, File.ReadAllText(file));
    }

    [Fact]
    public void AllWhoLeaveTogetherAreWrittenOnceAndWhoCannotBeWrittenStaysAsHeWas()
    {
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        var visitors = ((string[])["Lin", "Mei", "Su"]).Select(name => new Visitor(server).Enter(name)).ToList();
        server.World.Keep<Writings>();
        Assert.True(server.World.Get<Records>().Save());
        var (lin, mei) = (visitors[0].Player, visitors[1].Player);
        lin.X = float.NaN;
        lin.Level = mei.Level = 9;
        foreach (var visitor in visitors) visitor.Player.Client!.Close();

        var errors = Errors(() => server.Step(33));

        Assert.Contains("Lin", Assert.Single(errors));
        Assert.Equal(2, server.World.Keep<Writings>().Count);
        var written = new Characters(file);
        Assert.Equal((1, 9), (written.Find("Lin")!.Level, written.Find("Mei")!.Level));
    }

    /// <summary>A thread writes one moment after the other, and the last of them stands in the end.</summary>
    [Fact]
    public async Task WhatIsWrittenBesideTheWorldIsNeverOlderThanItsEnd()
    {
        var writings = new List<Task>();
        var file = Path.Combine(Folder, "characters.json");
        var server = Practising.Server(new Characters(file));
        server.World.Get<Records>().WritesBeside = true;
        var visitor = new Visitor(server).Enter("Lin");
        for (var gold = 1; gold <= 50; gold++)
        {
            visitor.Player.Role.Money[Money.Gold] = gold;
            server.World.Get<Records>().Ask();
            server.Step(33);
            writings.Add(server.World.Characters.SaveBeside());
        }
        Assert.True(server.Stop("1#"));
        await Task.WhenAll(writings);
        Assert.Equal(50, new Characters(file).Find("Lin")!.Money[Money.Gold]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheLaterLoginOfACharacterEndsTheEarlierOne(bool fromADungeon)
    {
        var server = Practising.Server();
        var first = new Visitor(server).Enter("Lin");
        server.World.Get<Travel>().Go(first.Player, "mistfall", 100, 20, line: 2);
        if (fromADungeon) server.World.Get<Travel>().Go(first.Player, server.World.Open("tower"), 60, 46);
        var second = new Visitor(server).Enter("Lin");
        first.Wait();

        Assert.StartsWith("1#", first.Last<cNotifySessionClosed>().reason);
        Assert.False(first.IsOpen);
        Assert.Equal(("mistfall", 2), (second.Player.Place!.Id, second.Player.Place.Line));
        Assert.Single(second.Player.Place.Players, player => player.Name == "Lin");
    }

    [Fact]
    public void AnAccountHasSoManyCharactersAndWhoIsDeletedPlaysNoLonger()
    {
        const int NoMoreRoles = 105;
        var server = Practising.Server();
        var visitor = new Visitor(server).Enter("Lin");
        var most = Parse.Number(JsonDB.Get_global_configDB("NEED_MORE_ROLES_NO")!._var);
        for (var more = 1; more <= most; more++)
        {
            visitor.Ask(new cReqCreateCharacter { chrname = $"Lin {more}", job = 100, gender = 200, country = visitor.Player.Role.Nation });
        }
        Assert.Equal((NoMoreRoles, most), (visitor.Last<cResCreateCharacter>().result, server.World.Characters.Of("local_Lin").Count));

        new Visitor(server).Delete("Lin");
        visitor.Wait();
        Assert.False(visitor.IsOpen);
        Assert.DoesNotContain(server.World.Players, player => player.Name == "Lin");
    }

    private static List<string> Errors(Action action)
    {
        var errors = new List<string>();
        void Hear(string text, LogKind kind, EngineObject? about)
        {
            if (kind == LogKind.Error) errors.Add(text);
        }
        Log.Written += Hear;
        action();
        Log.Written -= Hear;
        return errors;
    }

    /// <summary>Counts how often it is turned into bytes.</summary>
    public sealed class Writings
    {
        [JsonIgnore]
        public int Count { get; private set; }

        public int Next => ++Count;
    }
}
