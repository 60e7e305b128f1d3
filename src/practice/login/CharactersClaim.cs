namespace Lantern.Practice;

/// <summary>
/// One server's hold on a characters file: two would write over each other's characters. The system lets go of it with the
/// process, however that ends.
/// </summary>
internal sealed class CharactersClaim : IDisposable
{
    private const string Advice = "name another file: ./run server --characters FILE";

    private readonly FileStream hold;

    /// <summary>A file of its own, since nobody else can read the one that is held.</summary>
    private readonly string addressFile;

    public CharactersClaim(string file)
    {
        file = Path.GetFullPath(file);
        addressFile = file + ".address";
        if (Directory.Exists(file)) throw new CannotStartException($"{file} is a folder; {Advice}.");
        CannotStartException.UnlessWritable(Path.GetDirectoryName(file)!, Advice);
        try
        {
            hold = new FileStream(file + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (UnauthorizedAccessException)
        {
            throw new CannotStartException($"{file} is another user's; {Advice}.");
        }
        catch (IOException)
        {
            var address = File.Exists(addressFile) ? File.ReadAllText(addressFile) : "http://HOST:PORT";
            throw new CannotStartException($"Another server keeps {file}. Join it: ./run play --server {address} --account NAME");
        }
    }

    /// <summary>Leaves word for whoever comes second.</summary>
    public void Announce(string webAddress) => File.WriteAllText(addressFile, webAddress);

    public void Dispose()
    {
        File.Delete(addressFile);
        hold.Dispose();
    }
}
