using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lantern.Forge;

/// <summary>
/// Runs all jobs whose sources changed and writes the folder that the game is delivered with: <c>channelassets/</c>, and in
/// <c>and/</c> the packages, <c>unpack.json</c> and <c>version.txt</c>. A web server can serve <c>and/</c> as it is.
/// </summary>
public sealed class Pipeline(SourceTree sources, string target)
{
    /// <summary>Goes up when the form of packages or lists changes.</summary>
    private const string Format = "2";

    /// <summary>What the program brings along; it is in no list, because it is never updated.</summary>
    private static readonly string[] Fixed = ["channelassets/", "resources/", ChannelStep.Credits];

    private readonly Cache cache = new();
    private readonly ConcurrentDictionary<string, Made> made = new();

    public static IEnumerable<T> All<T>() =>
        from type in typeof(Pipeline).Assembly.GetTypes()
        where type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(T))
        orderby type.FullName
        select (T)Activator.CreateInstance(type)!;

    /// <summary>How many files were new or changed.</summary>
    /// <exception cref="InvalidDataException">Some sources are damaged; all else is made.</exception>
    public int Run(IEnumerable<IForgeStep> steps)
    {
        var faults = new Faults();
        var jobs = new List<(Job Job, IEnumerable<string> Code)>();
        foreach (var step in steps)
        {
            faults.Guard(step.GetType().Name, () =>
            {
                foreach (var job in step.Plan(sources)) jobs.Add((job, step.Code));
            });
        }
        var clashes = JobCheck.Faults(jobs.Select(entry => entry.Job)).ToList();
        if (clashes.Count > 0) throw new InvalidDataException(string.Join('\n', clashes));

        var before = ReadState();
        var written = 0;
        var atOnce = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(jobs, atOnce, entry => faults.Guard(entry.Job.Path, () =>
        {
            if (Make(entry.Job, entry.Code, before)) Interlocked.Increment(ref written);
        }));
        var lines = faults.Lines;
        foreach (var (path, old) in before.Where(entry => !made.ContainsKey(entry.Key)))
        {
            // What could not be made stays as it last was.
            if (lines.Count > 0) made[path] = old;
            else File.Delete(PathOf(path));
        }
        WriteLists();
        if (written > 0) cache.Tidy();
        return lines.Count == 0 ? written : throw new InvalidDataException(string.Join('\n', lines));
    }

    /// <summary>What one job makes, for a check that would otherwise have to make it again.</summary>
    internal static byte[] Result(Job job, IEnumerable<string> code, SourceTree sources) =>
        new Cache().Get(KeyOf(job, code, sources), job.Make);

    /// <summary>Whether the file had to be written.</summary>
    private bool Make(Job job, IEnumerable<string> code, Dictionary<string, Made> before)
    {
        var key = KeyOf(job, code, sources);
        if (before.TryGetValue(job.Path, out var known) && known.Key == key && IsIntact(known.Entry))
        {
            made[job.Path] = known;
            return false;
        }
        var bytes = job.Cached ? cache.Get(key, job.Make) : job.Make();
        Files.Write(PathOf(job.Path), bytes);
        made[job.Path] = new Made(key, AssetEntry.Of(job.Path, bytes, job.AtStart));
        return true;
    }

    private string StatePath => Path.Combine(target, "forged.json");

    private static bool IsFixed(string path) => Fixed.Any(path.StartsWith);

    private string PathOf(string path) => Path.Combine(target, IsFixed(path) ? path : "and/" + path);

    private bool IsIntact(AssetEntry entry) =>
        File.Exists(PathOf(entry.p)) && AssetEntry.Of(entry.p, File.ReadAllBytes(PathOf(entry.p)), entry.f == 1) == entry;

    private static string KeyOf(Job job, IEnumerable<string> code, SourceTree sources)
    {
        var all = new StringBuilder(Format).Append(' ').Append(job.Path).Append(' ').Append(job.AtStart).Append('\n').Append(job.Settings);
        foreach (var source in job.Sources.Concat(code)) all.Append('\n').Append(source).Append(' ').Append(sources.Hash(source));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())));
    }

    private void WriteLists()
    {
        AssetList.Publish(PathOf(""), made.Values.Select(file => file.Entry).Where(entry => !IsFixed(entry.p)));
        Files.Write(StatePath, JsonSerializer.SerializeToUtf8Bytes(new SortedDictionary<string, Made>(made, StringComparer.Ordinal)));
    }

    private Dictionary<string, Made> ReadState()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Made>>(File.ReadAllBytes(StatePath)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return [];
        }
    }

    private sealed record Made(string Key, AssetEntry Entry);
}
