using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Every panel that a character can open, opened and closed again and again: what the first round leaves in memory, and whether
/// later ones add to it. The memory is that of the whole process, the practice server included, and swings by about 100 KB from
/// round to round: a leak shows as a trend.
/// </summary>
internal sealed class PanelGrowthBenchmark : IBenchmark
{
    private const int Rounds = 200;
    private const int Settled = 10;

    public Measurement Run()
    {
        var output = Log.Output;
        using var preview = new PanelPreview("world");
        Log.Output = null;
        var town = Count(preview);
        var names = PanelPreview.OfTheGame().Where(name => preview.Open(name) && preview.Settle()).ToList();
        preview.Close();
        var once = Count(preview);
        (int Parts, long Bytes) tenth = default;
        for (var round = 1; round <= Rounds; round++)
        {
            foreach (var name in names) preview.Open(name);
            preview.Close();
            if (round == Settled) tenth = Count(preview);
        }
        var last = Count(preview);
        Log.Output = output;
        return new($"{names.Count} panels opened and closed {Rounds} times",
            $"{(double)once.Bytes / town.Bytes:0.00} times the {town.Bytes >> 20} MB of the town after the first, " +
            $"then {last.Parts - tenth.Parts:+0;-0;0} components, {(last.Bytes - tenth.Bytes) / 1024:+0;-0;0} KB",
            "1.5 times, no growth after the tenth round");
    }

    private static (int Parts, long Bytes) Count(PanelPreview preview)
    {
        preview.Settle();
        return (Ui.Root.GetAllBelow<Component>().Count, GC.GetTotalMemory(forceFullCollection: true));
    }
}
