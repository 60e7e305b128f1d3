using System.Text.Json;

namespace Lantern.Practice;

/// <summary>All characters that were ever made here, in one plain file.</summary>
public sealed class Characters
{
    private static readonly JsonSerializerOptions Form = new() { WriteIndented = true, RespectNullableAnnotations = true };

    private readonly string? path;
    private readonly Book book;
    private readonly Lock guard = new();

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
    public Characters Reread() => new(JsonSerializer.Deserialize<Book>(Write(), Form)!);

    /// <summary>Writes everything to a new file that then takes the old one's place: the old one stays whole until the end.</summary>
    public void Save()
    {
        if (path is null) return;
        var text = Write();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var fresh = path + ".new";
        using (var file = new FileStream(fresh, FileMode.Create))
        {
            file.Write(System.Text.Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(fresh, path, overwrite: true);
    }

    private string Write()
    {
        lock (guard) return JsonSerializer.Serialize(book, Form);
    }

    /// <summary>A file that cannot be read is put aside, never written over.</summary>
    private static Book Read(string path)
    {
        try
        {
            var book = JsonSerializer.Deserialize<Book>(File.ReadAllText(path), Form);
            return book is not null && book.Roles.TrueForAll(IsWhole) ? book : throw new JsonException("Something in it is null.");
        }
        catch (JsonException error)
        {
            Log.Error($"The characters could not be read and are kept in {DamagedFile.PutAside(path)}: {error.Message}");
            return new Book();
        }
        catch (UnauthorizedAccessException)
        {
            throw new CannotStartException($"{path} cannot be read: allow it, or name another file: ./run server --characters FILE");
        }
    }

    /// <summary>The reader refuses null for a property, but not inside a collection.</summary>
    private static bool IsWhole(Role? role) =>
        role is not null && !role.Items.ContainsValue(null!) && !role.Skills.ContainsValue(null!) && !role.Quests.ContainsValue(null!);

    private sealed class Book
    {
        public long LastId { get; set; }

        public List<Role> Roles { get; set; } = [];

        public Kept Kept { get; set; } = new();
    }
}
