namespace Lantern.Engine;

/// <summary>What cannot be read any more may still be worth something to its owner.</summary>
public static class DamagedFile
{
    /// <summary>Makes room for a new file, and says where the old one is kept.</summary>
    public static string PutAside(string path)
    {
        var aside = path + ".damaged";
        for (var copy = 2; File.Exists(aside); copy++) aside = $"{path}.damaged{copy}";
        File.Move(path, aside);
        return aside;
    }
}
