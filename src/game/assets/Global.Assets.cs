using InterSource;

namespace Lantern;

public static partial class Global
{
    /// <summary>Loads whatever the game shows.</summary>
    public static readonly NetLoadData netload = new();
}
