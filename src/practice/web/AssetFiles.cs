using System.Globalization;

namespace Lantern.Practice;

/// <summary>The files of an update: the folder that the forge wrote, with its list under the name that clients ask for.</summary>
public sealed class AssetFiles(string? folder)
{
    private const string Platform = "and/";

    /// <summary>The version of the newest files; none when there is nothing to serve.</summary>
    public string? Version => Find("version.txt") is { } file ? File.ReadAllText(file) : null;

    public WebAnswer Answer(string path, IReadOnlyDictionary<string, string> headers)
    {
        if (path.StartsWith(Platform, StringComparison.Ordinal)) path = path[Platform.Length..];
        if (path == "unpackServer.json") path = "unpack.json";
        if (Find(path) is not { } file) return new WebAnswer(404, []);
        var bytes = File.ReadAllBytes(file);
        var start = Start(headers);
        if (start == 0) return new WebAnswer(200, bytes, "application/octet-stream");
        return start < bytes.Length ? new WebAnswer(206, bytes[start..], "application/octet-stream") : new WebAnswer(416, []);
    }

    /// <summary>Only what lies below the folder.</summary>
    private string? Find(string path)
    {
        if (folder is null) return null;
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        var file = Path.GetFullPath(Path.Combine(root, path));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }

    /// <summary>Where an interrupted download goes on: "bytes=1000-".</summary>
    private static int Start(IReadOnlyDictionary<string, string> headers)
    {
        const string Unit = "bytes=";
        var range = headers.FirstOrDefault(header => header.Key.Equals("Range", StringComparison.OrdinalIgnoreCase)).Value;
        if (range is null || !range.StartsWith(Unit, StringComparison.Ordinal)) return 0;
        var first = range[Unit.Length..].Split('-')[0];
        return int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out var start) ? start : 0;
    }
}
