using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

public sealed class HostTests : TestsWithFolder
{
    [Fact]
    public async Task AClientFindsTheGameThroughTheWebAndIsTakenOnlyWithItsSign()
    {
        await using var host = await PracticeHost.Start(new ServerSettings { CharactersFile = null, NeedsSign = true });
        using var web = new HttpClient();
        async Task<JsonElement> Get(string address) => JsonDocument.Parse(await web.GetStringAsync(address)).RootElement;

        var start = await Get($"{host.Settings.WebAddress}/query?plat=local");
        var server = start.GetProperty("server_info")[0].GetProperty("server_list")[0];
        var data = Convert.ToBase64String(Encoding.UTF8.GetBytes("""{"uid":"lin"}"""));
        var login = (await Get($"{start.GetProperty("param_list").GetProperty("verify_url")}?plat_id=local&data={data}")).GetProperty("data");

        var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await line.ConnectAsync(server.GetProperty("ip").GetString()!, server.GetProperty("port").GetInt32());
        var link = new SocketLink(line);
        async Task<int> Authenticate(string sign)
        {
            var body = new ByteArray();
            new cReqAuthenticate { authType = 101, uid = login.GetProperty("user_id").GetString()!, session_id = sign }.Write(body);
            var frame = new byte[body.wpos + FrameCodec.HeaderSize];
            FrameCodec.Write(body.bytes.AsSpan(0, body.wpos), frame, toServer: true, FrameKeys.Current);
            link.Send(frame);
            var reader = new FrameReader(toServer: false);
            var buffer = new byte[1024];
            for (var wait = 0; wait < 200; wait++)
            {
                reader.Append(buffer.AsSpan(0, link.Receive(buffer)));
                if (reader.Read() is { } answer)
                {
                    answer.readShort();
                    return answer.readInt();
                }
                await Task.Delay(25);
            }
            return 0;
        }
        Assert.Equal(101, await Authenticate(""));
        Assert.Equal(101, await Authenticate("guess"));
        Assert.Equal(100, await Authenticate(login.GetProperty("login_sign").GetString()!));
    }

    [Fact]
    public async Task TheLastWordsOfAServerReachWhoeverGoesOnTalking()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await line.ConnectAsync(listener.LocalEndpoint);
        var (client, server) = (new SocketLink(line), new SocketLink(await listener.AcceptSocketAsync()));
        server.Send("bye"u8);
        server.Close();
        for (var i = 0; i < 3; i++)
        {
            client.Send([1]);
            await Task.Delay(20);
        }
        var words = new byte[9];
        Assert.Equal((3, 0, false), (client.Receive(words), client.Receive(words), client.IsOpen));
    }

    [Fact]
    public async Task ASecondServerIsToldWhatTheFirstOneHolds()
    {
        var settings = new ServerSettings { CharactersFile = Path.Combine(Folder, "characters.json") };
        var other = settings with { CharactersFile = Path.Combine(Folder, "other.json") };
        static async Task<string> Refusal(ServerSettings settings) =>
            (await Assert.ThrowsAsync<CannotStartException>(() => PracticeHost.Start(settings))).Message;

        await using (var first = await PracticeHost.Start(settings))
        {
            Assert.Contains($"--server {first.Settings.WebAddress} ", await Refusal(settings));
            Assert.Contains("--game", await Refusal(other with { GamePort = first.Settings.GamePort }));
            Assert.Contains("--web", await Refusal(other with { WebPort = first.Settings.WebPort }));
            Assert.Contains("--characters", await Refusal(new() { CharactersFile = Path.Combine(settings.CharactersFile + ".lock", "a") }));
        }

        await (await PracticeHost.Start(settings)).DisposeAsync();
    }

    [Fact]
    public void AnEndThatCouldNotWriteEverybodyDownIsNoSuccess()
    {
        var (file, input) = (Path.Combine(Folder, "characters.json"), Console.In);
        int Run() => Lantern.Commands.Run(["server", "--beside", "--characters", file]);
        // Whoever started it is gone.
        Console.SetIn(TextReader.Null);
        Assert.Equal(0, Run());
        Directory.CreateDirectory(file + ".new");
        Assert.Equal(1, Run());
        Console.SetIn(input);
    }

    [Fact]
    public async Task NobodyPostsWithoutEnd()
    {
        await using var host = await PracticeHost.Start(new ServerSettings { CharactersFile = null });
        using var web = new HttpClient();
        // Or the answer to a long post might be lost: its sender is still talking when the server hangs up.
        web.DefaultRequestHeaders.ExpectContinue = true;
        async Task<int> Post(int length) =>
            (int)(await web.PostAsync($"{host.Settings.WebAddress}/report", new ByteArrayContent(new byte[length]))).StatusCode;
        Assert.Equal((200, 413), (await Post(300_000), await Post(2_000_000)));
    }

    [Fact]
    public void AFloodOfUnknownRequestsIsOneLineInTheLog()
    {
        var visitor = new Visitor(Practising.Server()).Enter("Lin");
        var lines = 0;
        void Count(string text, LogKind kind, EngineObject? about) => lines += text.Contains("flood") ? 1 : 0;
        Log.Written += Count;
        for (var i = 0; i < 50; i++) visitor.Say("flood", 100 + i % 2);
        visitor.Wait();
        Log.Written -= Count;

        Assert.Equal(2, lines);
    }

    [Fact]
    public void AnUpdateServesItsFolderInPiecesAndNothingBesideIt()
    {
        var files = Directory.CreateDirectory(Path.Combine(Folder, "and", "ab")).Parent!.FullName;
        File.WriteAllText(Path.Combine(files, "ab", "a"), "0123456789");
        File.WriteAllText(Path.Combine(files, "unpack.json"), "[]");
        File.WriteAllText(Path.Combine(Folder, "secret"), "x");
        var side = new WebSide(new ServerSettings { Assets = files }, new Characters(null), new Tickets(false));
        (int, string) Get(string path, params (string, string)[] headers)
        {
            var answer = side.Answer(new WebCall("GET", path, "", headers.ToDictionary(header => header.Item1, header => header.Item2), []));
            return (answer.Status, Encoding.UTF8.GetString(answer.Body));
        }

        Assert.Equal((200, "0123456789"), Get("/assets/ab/a"));
        Assert.Equal((206, "456789"), Get("/assets/and/ab/a", ("range", "bytes=4-")));
        Assert.Equal((200, "[]"), Get("/assets/unpackServer.json"));
        Assert.Equal(404, Get("/assets/../secret").Item1);
        Assert.Equal(404, Get($"/assets/{Path.Combine(Folder, "secret")}").Item1);
    }

    [Fact]
    public async Task ADownloadGoesOnWhereItBrokeOff()
    {
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        new NetworkTransport().Start(new WebRequest($"http://{listener.LocalEndpoint}/a") { Offset = 5 });
        using var line = await listener.AcceptTcpClientAsync();
        var buffer = new byte[4096];
        Assert.Contains("bytes=5-", Encoding.ASCII.GetString(buffer, 0, await line.GetStream().ReadAsync(buffer)));
    }

    [Fact]
    public async Task WhatAServerSaysInPlaceOfAFileLeavesThePartAlone()
    {
        var path = Path.Combine(Folder, "a");
        File.WriteAllText(path, "Lante");
        using var listener = new TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        var request = new WebRequest($"http://{listener.LocalEndpoint}/a") { SaveTo = path, Offset = 5 };
        new NetworkTransport().Start(request);
        using var line = await listener.AcceptTcpClientAsync();
        _ = await line.GetStream().ReadAsync(new byte[4096]);
        await line.GetStream().WriteAsync("HTTP/1.1 503 Busy\r\nContent-Length: 4\r\n\r\nBusy"u8.ToArray());
        while (!request.Done) await Task.Delay(10);
        Assert.Equal((503, "Lante"), (request.Status, File.ReadAllText(path)));
    }

    [Fact]
    public void AServerThatKnowsNoPartsSendsAllAgainInPlaceOfThePart()
    {
        var path = Path.Combine(Folder, "a");
        File.WriteAllText(path, "Lante");
        new WebRequest("http://lantern/a") { SaveTo = path, Offset = 5 }.Save(200, "Lantern"u8);
        Assert.Equal("Lantern", File.ReadAllText(path));
    }
}
