namespace Lantern.Engine;

/// <summary>A line of the benchmark report.</summary>
public sealed record Measurement(string Name, string Value, string Goal);

/// <summary>Something worth measuring; the benchmark run finds and runs every class of this kind.</summary>
public interface IBenchmark
{
    Measurement Run();
}
