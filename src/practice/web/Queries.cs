namespace Lantern.Practice;

/// <summary>The named values of an address; one that is missing is empty.</summary>
public sealed class Queries
{
    private readonly Dictionary<string, string> values = [];

    public string this[string name] => values.GetValueOrDefault(name, "");

    public static Queries Read(string query)
    {
        var read = new Queries();
        foreach (var part in query.Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var cut = part.IndexOf('=');
            // Base64 travels here with its plus signs as they are, so a plus is no blank.
            if (cut > 0) read.values[Uri.UnescapeDataString(part[..cut])] = Uri.UnescapeDataString(part[(cut + 1)..]);
        }
        return read;
    }
}
