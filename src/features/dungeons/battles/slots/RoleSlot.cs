namespace Lantern;

/// <summary>The heads in the slots of both battles.</summary>
internal static class RoleSlot
{
    /// <summary>By school.</summary>
    public static Dictionary<int, string> Heads() => new() { [100] = "tx2", [101] = "tx1", [102] = "tx3", [103] = "tx4" };

    /// <param name="type">0: the other half of the picture.</param>
    public static string Head(string name, int type) => type == 0 ? name + "_b" : name;
}
