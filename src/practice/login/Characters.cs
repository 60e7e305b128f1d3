using System.Text.Json;

namespace Lantern.Practice;

/// <summary>All characters that were ever made here, in one plain file.</summary>
public sealed class Characters
{
    private static readonly JsonSerializerOptions Form = new() { WriteIndented = true };

    private readonly string? path;
    private readonly Book book;
    private readonly Lock guard = new();

    /// <summary>Without a path nothing lasts.</summary>
    public Characters(string? path)
    {
        this.path = path;
        book = path is not null && File.Exists(path) ? Read(path) : new Book();
    }

    /// <summary>What features keep of the world itself.</summary>
    public Kept Kept => book.Kept;

    /// <summary>Of all accounts, here or away.</summary>
    public List<Role> All()
    {
        lock (guard) return [.. book.Roles];
    }

    /// <summary>Those of an account, oldest first. The web services ask too, from threads of their own.</summary>
    public List<Role> Of(string account)
    {
        lock (guard) return book.Roles.FindAll(role => role.Account == account);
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
            role.Id = ++book.LastId;
            book.Roles.Add(role);
        }
    }

    public void Remove(Role role)
    {
        lock (guard) book.Roles.Remove(role);
    }

    /// <summary>Writes everything to a new file that then takes the old one's place: the old one stays whole until the end.</summary>
    public void Save()
    {
        if (path is null) return;
        string text;
        lock (guard) text = JsonSerializer.Serialize(book, Form);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var file = new FileStream(fresh, FileMode.Create))
        {
            file.Write(System.Text.Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>A file that cannot be read is put aside, never written over.</summary>
    private static Book Read(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<Book>(File.ReadAllText(path), Form) ?? new Book();
        }
        catch (JsonException error)
        {
            var aside = path + ".damaged";
            File.Move(path, aside, overwrite: true);
            Log.Error($"The characters could not be read and are kept in {aside}: {error.Message}");
            return new Book();
        }
    }

    private sealed class Book
    {
        public long LastId { get; set; }

        public List<Role> Roles { get; set; } = [];

        public Kept Kept { get; set; } = new();
    }
}
