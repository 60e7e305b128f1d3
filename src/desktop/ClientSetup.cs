using Lantern.Engine;

namespace Lantern;

/// <summary>Where a client keeps its things, and whom it asks for the way.</summary>
public sealed record ClientSetup
{
    /// <summary>What the forge made of the content; beside the program where that was delivered whole.</summary>
    public string Packaged { get; init; } = TableFiles.Root is { } root
        ? Path.Combine(root, "build", "packaged")
        : Path.Combine(AppContext.BaseDirectory, "packaged");

    /// <summary>None: everything is forgotten at the end.</summary>
    public string? Persistent { get; init; } = new Desktop().PersistentFolder;

    /// <summary>Where the web services are, such as <c>http://localhost:8090</c>.</summary>
    public string Server { get; init; } = "http://localhost";

    public string Account { get; init; } = "player1";

    /// <summary>What a portal would say of this client: it is the whole one.</summary>
    public string Extras { get; init; } = "client=pc&version=3";

    /// <summary>Nobody speaks into it by himself: a trial has a voice made by code.</summary>
    public IMicrophone? Microphone { get; init; } = new MurmurMicrophone();

    /// <summary>The client begins in the next frame.</summary>
    public void Begin()
    {
        var folder = Persistent ?? Directory.CreateTempSubdirectory("lantern").FullName;
        Application.Reset();
        Application.Machine = new Desktop { PackagedFolder = Packaged, PersistentFolder = folder };
        Preferences.Store = Persistent is null ? new MemoryPreferences() : new FilePreferences(Path.Combine(folder, "settings.json"));
        ChannelAgent.Channel = new HouseChannel
        {
            Account = Account,
            Address = $"{Server}/query,{new Uri(Server).Host}",
            Reports = $"{Server}/report",
        };
        var voices = new HouseLine($"{Server}/voice");
        (GameKeshManager.Service, GameVoxManager.Service) = (new HouseMessaging(voices), new HouseVoice(voices));
        Audio.Microphone = Microphone;
        GamePCSDK.InterfacePCsdk.Parameters = new() { ["exts"] = Extras };
        StartScene.Build();
    }

    /// <summary>Everybody saves, and what was only for this run goes.</summary>
    public void End()
    {
        Application.ReportEnd();
        Scene.Clear();
        var folder = Application.Machine.PersistentFolder;
        if (Persistent is null && Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }
}
