using Lantern.Engine;
using Lantern.Forge;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A client as a player gets it, and a server whose files may be newer.</summary>
internal sealed class Delivery : IDisposable
{
    private static readonly Lazy<string> Plain = new(() => Forge()), WithBodies = new(() => Forge(new Bodies()));
    private static readonly Lazy<string> WithFigures = new(() => Forge(new ModelStep(), new SceneStep()));
    private static readonly Lazy<string> WithGrounds = new(() => Forge(new TrueGround())), WithStories = new(() => Forge(new StoryStep(), new FirstTown()));

    private readonly Lazy<string> packaged;
    private readonly DirectoryInfo home = Directory.CreateTempSubdirectory("start");

    /// <summary>What the server has: the same files as the client, until one is newer.</summary>
    private string served;

    /// <param name="bodies">The player has a figure, without which he cannot strike.</param>
    /// <param name="figures">All models and their effects, which take a while to make when they have changed.</param>
    /// <param name="grounds">The lands have their hills, walls and water.</param>
    /// <param name="stories">There are scenes and the first town, though nobody to act in them.</param>
    public Delivery(bool bodies = false, bool figures = false, bool grounds = false, bool stories = false)
    {
        packaged = stories ? WithStories : grounds ? WithGrounds : figures ? WithFigures : bodies ? WithBodies : Plain;
        served = Path.Combine(packaged.Value, "and");
    }

    public string Cache => Path.Combine(home.FullName, "client");

    /// <summary>Every call of the client's web services, as "path" or "path from byte".</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Changes the answer on its way; the number says how often that path was asked for before.</summary>
    public Func<string, int, WebAnswer, WebAnswer>? Meddle { get; set; }

    /// <summary>From the next start on the server has a newer file, and lists that say so.</summary>
    public void Renew(string path, byte[] bytes)
    {
        var own = Path.Combine(home.FullName, "server");
        foreach (var file in served == own ? [] : Directory.GetFiles(served, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(own, Path.GetRelativePath(served, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        served = own;
        File.WriteAllBytes(Path.Combine(served, path), bytes);
        AssetList.Renew(served);
    }

    /// <summary>Starts the client anew; what it has saved is still there.</summary>
    public AloneWorld Start()
    {
        Calls.Clear();
        Directory.CreateDirectory(Cache);
        var settings = new ServerSettings { Assets = served };
        var world = new AloneWorld(server => new ClientSetup { Server = server, Packaged = packaged.Value, Persistent = Cache }, settings);
        var address = world.Settings.WebAddress;
        var service = world.Web[address];
        world.Web.Add(address, call =>
        {
            var before = Calls.Count(known => known.Split(' ')[0] == call.Path);
            Calls.Add(call.Headers.TryGetValue("Range", out var range) ? $"{call.Path} {range}" : call.Path);
            var answer = service(call);
            return Meddle?.Invoke(call.Path, before, answer) ?? answer;
        });
        return world;
    }

    public void Dispose() => home.Delete(true);

    private static string Forge(params IForgeStep[] more)
    {
        var folder = Directory.CreateTempSubdirectory("delivered").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
        var sources = new SourceTree(TableFiles.Root!);
        if (!more.OfType<TrueGround>().Any()) more = [new FlatGround(), .. more];
        new Pipeline(sources, folder).Run([new TableStep(), new ChannelStep(), new ScriptStep(), new PanelStep(), .. more]);
        return folder;
    }
}
