namespace Lantern.Engine;

/// <summary>What cannot be read any more may still be worth something to its owner.</summary>
public static class DamagedFile
{
    /// <summary>Makes room for a new file, and says where the old one is kept.</summary>
    public static string PutAside(string path)
    {
        var aside = FreeName(path);
        File.Move(path, aside);
        return aside;
    }

    /// <summary>The same for one that can still be read in part: it stays until a new one takes its place.</summary>
    public static string CopyAside(string path)
    {
        var aside = FreeName(path);
        File.Copy(path, aside);
        return aside;
    }

    private static string FreeName(string path)
    {
        var aside = path + ".damaged";
        for (var copy = 2; File.Exists(aside); copy++) aside = $"{path}.damaged{copy}";
        return aside;
    }
}
