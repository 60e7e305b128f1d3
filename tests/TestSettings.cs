using System.Reflection;
using System.Runtime.CompilerServices;
using CsCheck;
using Lantern.Engine;
using Lantern.Tests;
using Xunit.Abstractions;
using Xunit.Sdk;

// The game is one world with one clock: test classes take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: SameChance]

namespace Lantern.Tests;

/// <summary>Left alone, the runner shuffles the classes anew in every run. Directory.Build.props names this one to it.</summary>
internal sealed class ClassesByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> testCollections) =>
        testCollections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal);
}

/// <summary>Every test draws the same numbers in every run, whichever ran before it.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class SameChanceAttribute : BeforeAfterTestAttribute
{
    // After, because the constructor of a test has already run when Before is called.
    public override void After(MethodInfo methodUnderTest) => Seed();

    [ModuleInitializer]
    internal static void Seed() => Chance.Source = new Random(1);
}

internal static class Samples
{
    /// <summary>The same samples in every run; a failure prints the seed of its sample.</summary>
    public static void SampleAlike<T>(this Gen<T> samples, uint count, Action<T> assert)
    {
        for (var stream = 1u; stream <= count; stream++)
        {
            samples.Sample(assert, seed: new PCG(stream, stream).ToString(), iter: 1, threads: 1);
        }
    }
}
