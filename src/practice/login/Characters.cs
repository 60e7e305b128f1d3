using System.Text;
using System.Text.Json;

namespace Lantern.Practice;

/// <summary>All characters that were ever made here, in one plain file.</summary>
public sealed class Characters
{
    private readonly string? path;
    private readonly Book book;
    private readonly Lock guard = new();

    /// <summary>Each writing begins when the one before has ended, so that an older moment never takes the place of a newer one.</summary>
    private Task writing = Task.CompletedTask;

    /// <summary>Without a path nothing lasts.</summary>
    public Characters(string? path)
    {
        this.path = path;
        book = path is not null && File.Exists(path) ? Read(path) : new Book();
    }

    private Characters(Book book) => this.book = book;

    /// <summary>What features keep of the world itself.</summary>
    public Kept Kept => book.Kept;

    /// <summary>Of all accounts, here or away.</summary>
    public List<Role> All()
    {
        lock (guard) return [.. book.Roles];
    }

    /// <summary>Those of an account, oldest first. The web services ask too, from threads of their own.</summary>
    /// <remarks>The company has no account, and neither has a client that did not log in: he must not get them.</remarks>
    public List<Role> Of(string account)
    {
        lock (guard) return account.Length == 0 ? [] : book.Roles.FindAll(role => role.Account == account);
    }

    public Role? Find(string name)
    {
        lock (guard) return book.Roles.Find(role => role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    }

    public Role? Find(long id)
    {
        lock (guard) return book.Roles.Find(role => role.Id == id);
    }

    public void Add(Role role)
    {
        lock (guard)
        {
            if (role.Id == 0) role.Id = ++book.LastId;
            book.Roles.Add(role);
        }
    }

    public void Remove(Role role)
    {
        lock (guard) book.Roles.Remove(role);
    }

    /// <summary>What another server would know of them, without a file between the two.</summary>
    public Characters Reread()
    {
        using var text = new MemoryStream();
        book.Freeze()(text);
        return new Characters(Book.Read(Encoding.UTF8.GetString(text.ToArray()), []));
    }

    /// <summary>Writes everything before it goes on.</summary>
    public void Save() => SaveBeside().GetAwaiter().GetResult();

    /// <summary>Keeps everything as it is at this moment, and has it written while the world goes on.</summary>
    public Task SaveBeside()
    {
        if (path is null) return Task.CompletedTask;
        var write = book.Freeze();
        return writing = writing.ContinueWith(_ => Replace(path, write), TaskScheduler.Default);
    }

    /// <summary>Writes a new file that then takes the old one's place: the old one stays whole until the end.</summary>
    private static void Replace(string path, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var file = new FileStream(fresh, FileMode.Create))
        {
            write(file);
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Whoever can be read plays on. A copy of a damaged file is put aside, for the rest.</summary>
    private static Book Read(string path)
    {
        try
        {
            var unreadable = new List<string>();
            var book = ReadParts(File.ReadAllText(path), unreadable);
            if (unreadable.Count == 0) return book;
            Log.Error($"Not all could be read. The whole file is kept in {DamagedFile.CopyAside(path)}.\n{string.Join('\n', unreadable)}");
            return book;
        }
        catch (UnauthorizedAccessException)
        {
            throw new CannotStartException($"{path} cannot be read: allow it, or name another file: ./run server --characters FILE");
        }
    }

    private static Book ReadParts(string text, List<string> unreadable)
    {
        try
        {
            return Book.Read(text, unreadable);
        }
        catch (JsonException error)
        {
            unreadable.Add($"Nobody: {error.Message}");
            return new Book();
        }
    }
}
