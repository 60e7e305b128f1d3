namespace Lantern.Engine;

/// <summary>Where everything that is left to chance draws from. A test or a run by itself puts a seeded one in place.</summary>
public static class Chance
{
    public static Random Source { get; set; } = Random.Shared;
}
