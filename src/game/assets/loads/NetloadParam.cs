using Lantern;

namespace InterSource;

/// <summary>Who waits for a load, and what is to be noted when it arrives.</summary>
public sealed class NetloadParam
{
    public LoadCallback? loadcb;
    public UnpackAssetsData? unpackAssetsData;
    public object? param;

    /// <summary>It comes from the server and goes into the cache.</summary>
    public bool isSave;
    public string? manageTag;

    /// <summary>Hears of a failure too.</summary>
    public bool always;
}
