using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Somebody who owns and has tried something of every feature, before and after the server was started anew.</summary>
public sealed class RestartTests : TestsWithFolder
{
    private static readonly JsonSerializerOptions Whole = new() { IncludeFields = true, ReferenceHandler = ReferenceHandler.IgnoreCycles };
    private static readonly DateTimeOffset Noon = DateTimeOffset.UnixEpoch.AddYears(50).AddHours(12);
    private static readonly List<CsvRow> Requests = CsvFile.Load(Path.Combine(TableFiles.Root!, "src/game/net/requests.csv")).Rows;

    /// <summary>He logs in to the server that knows him, and to one that has only read what that one wrote.</summary>
    [Fact]
    public void ARestartTakesNothingFromHimAndHisClientIsToldTheSame()
    {
        var (file, copy) = (Path.Combine(Folder, "characters.json"), Path.Combine(Folder, "copy.json"));
        var server = Practising.Server(new Characters(file), Noon);
        SpendADay(server);
        File.Copy(file, copy);
        ReadAndWrite(copy);
        Assert.Equal(File.ReadAllText(file), File.ReadAllText(copy));
        var restarted = Practising.Server(new Characters(copy), Noon.AddMilliseconds(server.World.Now));

        var before = LogIn(server);
        var after = LogIn(restarted);
        Assert.Equal(Text(before.Player.Role), Text(after.Player.Role));
        Assert.Equal(Greeting(before), Greeting(after));
    }

    /// <summary>What features keep is read only when they ask for it, and is written as it was until then.</summary>
    private static void ReadAndWrite(string path)
    {
        var (characters, read) = (new Characters(path), typeof(RestartTests).GetMethod(nameof(Read), BindingFlags.NonPublic | BindingFlags.Static)!);
        var readers = KeptNames.In(typeof(World).Assembly).Select(kind => read.MakeGenericMethod(kind)).ToList();
        var roles = characters.All();
        foreach (var kept in roles.Select(role => role.Kept).Concat(roles.SelectMany(role => role.Items.Values).Select(item => item.Kept)).Append(characters.Kept))
        {
            foreach (var reader in readers) reader.Invoke(null, [kept]);
        }
        characters.Save();
    }

    private static void Read<T>(Kept kept) where T : class, new()
    {
        if (kept.Has<T>()) kept.Get<T>();
    }

    /// <summary>With the first thing of each list, whatever comes of it.</summary>
    private static void SpendADay(PracticeServer server)
    {
        var visitor = new Visitor(server).Enter("Lin");
        Assert.True(server.World.Get<Veterans>().Make(visitor.Player));
        foreach (var command in (string[])["/guild 213", "/office 1", "/marry", "/vip 5"]) visitor.Ask(new cReqWorldChat { msg = command });
        foreach (var row in Requests.Where(row => row["system"] != "change_name"))
        {
            if (!visitor.IsOpen) visitor = new Visitor(server).Enter("Lin");
            visitor.Say(row["system"], int.Parse(row["id"]), typeof(ProtoRecord).Assembly.GetType(row["record"]) is { } type ? Ones(type) : null);
            visitor.Wait();
        }
        visitor.Player.Client!.Close();
        visitor.Wait();
    }

    private static ProtoRecord Ones(Type type)
    {
        var record = (ProtoRecord)Activator.CreateInstance(type)!;
        foreach (var field in type.GetProperties().Where(field => field.CanWrite && (field.PropertyType.IsPrimitive || field.PropertyType == typeof(string))))
        {
            field.SetValue(record, Convert.ChangeType(1, field.PropertyType));
        }
        return record;
    }

    private static Visitor LogIn(PracticeServer server)
    {
        var visitor = new Visitor(server);
        // The company comes, and events that were under way go on.
        visitor.Wait(2000);
        // Both worlds number him alike.
        while (server.World.NewId() < 10_000)
        {
        }
        return visitor.Enter("Lin");
    }

    /// <summary>All that he hears before he sees the world.</summary>
    private static string Greeting(Visitor visitor) => string.Join('\n',
        visitor.Heard.TakeWhile(message => message is not cNotifyMapEnter).Select(message => $"{message.GetType().Name} {Text(message)}"));

    private static string Text(object it) => JsonSerializer.Serialize(it, it.GetType(), Whole);
}
