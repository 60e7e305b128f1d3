namespace Lantern;

/// <summary>The newest version of the program itself, as the start-up answer offers it.</summary>
public sealed class GamePackageInfo
{
    public string version = "";
    public string name = "";
    public string desc = "";
    public string url = "";
    public long size;
    public string md5 = "";

    /// <summary>What the player is told.</summary>
    public string msg = "";
}
