using System.Text;
using DataLibrary;

namespace Lantern;

/// <summary>A song that is known here.</summary>
public sealed class PrMp3AssetsData
{
    /// <summary>Its name, which is also that of its file.</summary>
    public string n = "";

    /// <summary>1 when the file is here.</summary>
    public int s;

    public string GetCachePath() => GameConfigManager.APP_PATH_D + GameConfigManager.ASSET_CACHE_NAME_D + GamePrMp3Manager.mp3_dir + n;
}

/// <summary>A song that the server offers.</summary>
public sealed class PrMp3ServerData
{
    public string name = "";
}

/// <summary>The songs for the voice rooms: what the server offers, and which of them lie on this computer.</summary>
public sealed class GamePrMp3Manager : Component
{
    public static readonly string mp3_dir = "mp3/";
    public static readonly string mp3_json = "mp3/map3.json";
    public static readonly string mp3CacheJson = "map3Cache.json";

    public static GamePrMp3Manager? instance;

    /// <summary>In the order in which they became known.</summary>
    public readonly OrderedDictionary<string, PrMp3AssetsData> LocalMp3DataDic = [];

    /// <summary>Who hears the next list.</summary>
    public Action<PrMp3ServerData[]>? HttpSearchCallback;

    public static GamePrMp3Manager _instance
    {
        get
        {
            if (instance) return instance!;
            LoggerHelper.Debug("GamePrMp3Manager is made");
            return new Node(nameof(GamePrMp3Manager)).Add<GamePrMp3Manager>();
        }
    }

    private static string Server => config.assetsURL + GameConfigManager.PLATFORM_SERVER_PATH;

    public void Init()
    {
        ClearLocalMp3DataDic();
        if (GetLocalMp3CacheFile() is not { Length: > 0 } text) LoggerHelper.Warning("There is no list of songs yet.");
        else if (ParseMp3JsonLocalFileJson(text) is { } records) AddLocalMp3DataDic(records);
    }

    public OrderedDictionary<string, PrMp3AssetsData> GetAllLocalMp3Info() => LocalMp3DataDic;

    public PrMp3AssetsData? GetMp3Config(string name) => LocalMp3DataDic.GetValueOrDefault(name);

    /// <summary>Where a song can be heard: its file, or the server's. None for what is no song's name.</summary>
    public string? SourceOf(string name)
    {
        if (!IsFileName(name)) return null;
        return GetMp3Config(name) is { s: 1 } here && File.Exists(here.GetCachePath()) ? here.GetCachePath() : AddressOf(name);
    }

    public void SearchServerMp3File(Action<PrMp3ServerData[]> callback)
    {
        HttpSearchCallback = callback;
        Global.netload.LoadUrl($"{Server}{mp3_json}?{TimerManager.GetCurrentTime()}", (answer, _) =>
        {
            if (answer is not string { Length: > 0 } text || Parse<PrMp3ServerData[]>(text) is not { } songs) return;
            HttpSearchCallback?.Invoke([.. songs.Where(song => IsFileName(song.name))]);
        });
    }

    public void AddLocalCacheData(string name)
    {
        if (!IsFileName(name)) return;
        var record = GetMp3Config(name) ?? new PrMp3AssetsData { n = name };
        record.s = 0;
        SetLocalUnpackAssetsData(record);
    }

    public void SetLocalUnpackAssetsData(PrMp3AssetsData? record)
    {
        if (record is not null && IsFileName(record.n)) LocalMp3DataDic[record.n] = record;
    }

    public void DownloadMp3(string name)
    {
        if (!IsFileName(name)) return;
        Global.netload.LoadNetworkData($"{AddressOf(name)}?{TimerManager.GetCurrentTime()}", (answer, song) =>
        {
            if (song is not string known || answer is not byte[] bytes) return;
            var record = GetMp3Config(known) ?? new PrMp3AssetsData { n = known };
            StartRoutine(Keep(record, bytes));
        }, name);
    }

    public void DeleteMp3(string name)
    {
        if (GetMp3Config(name) is not { } record) return;
        // The cache may have been emptied meanwhile, folder and all.
        FileHelper.DeleteFile(record.GetCachePath());
        LocalMp3DataDic.Remove(name);
        MsgDispatch.SendMsg(AnchorSystemViewData.Voice_DeleteMusic, name, true);
    }

    public void ClearLocalMp3DataDic() => LocalMp3DataDic.Clear();

    public void AddLocalMp3DataDic(IEnumerable<PrMp3AssetsData> records)
    {
        foreach (var record in records) SetLocalUnpackAssetsData(record);
    }

    public PrMp3AssetsData[]? ParseMp3JsonLocalFileJson(string text) => Parse<PrMp3AssetsData[]>(text);

    public string GetMp3JsonLocalCacheUrl() => GameConfigManager.APP_PATH_D + mp3CacheJson;

    public string GetLocalMp3CacheFile() => File.Exists(GetMp3JsonLocalCacheUrl()) ? File.ReadAllText(GetMp3JsonLocalCacheUrl()) : "";

    public void Save_Local_Assets_Unpack()
    {
        var list = new JsonParse().toJson(LocalMp3DataDic.Values.ToArray());
        var saved = FileHelper.WriteBytes(GetMp3JsonLocalCacheUrl(), Encoding.UTF8.GetBytes(list));
        if (saved) LoggerHelper.Debug("The list of songs is saved.");
    }

    protected override void OnCreate()
    {
        instance = this;
        Application.Paused += Pause;
        Application.Quitting += Save_Local_Assets_Unpack;
    }

    protected override void OnDestroy()
    {
        Application.Paused -= Pause;
        Application.Quitting -= Save_Local_Assets_Unpack;
    }

    private void Pause(bool paused)
    {
        if (paused) Save_Local_Assets_Unpack();
    }

    /// <summary>A song has some megabytes, which no frame waits for.</summary>
    private static System.Collections.IEnumerator Keep(PrMp3AssetsData record, byte[] bytes)
    {
        var path = record.GetCachePath();
        var writing = Background.Run(() => FileHelper.WriteBytes(path, bytes));
        while (!writing.IsCompleted) yield return null;
        if (!writing.Result) yield break;
        record.s = 1;
        _instance.SetLocalUnpackAssetsData(record);
        MsgDispatch.SendMsg(AnchorSystemViewData.Voice_DownloadSucc, record, true);
    }

    private static T? Parse<T>(string text) where T : class
    {
        try
        {
            return new JsonParse().Parse<T>(text);
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or FormatException or InvalidOperationException)
        {
            LoggerHelper.Error("A list of songs cannot be read: " + error.Message);
            return null;
        }
    }

    private static string AddressOf(string song) => $"{Server}{mp3_dir}{Uri.EscapeDataString(song)}";

    /// <summary>Names come from the server; one that leads elsewhere is no song.</summary>
    private static bool IsFileName(string? name) => name is { Length: > 0 } and not ("." or "..") && name.IndexOfAny(['/', '\\', '\0']) < 0;
}
