using Lantern.Engine;

namespace Lantern;

/// <summary>Every panel that a character can open, opened and closed again and again.</summary>
internal sealed class PanelGrowthBenchmark : IBenchmark
{
    private const int Rounds = 200;
    private const int Settled = 10;

    public Measurement Run()
    {
        var output = Log.Output;
        using var preview = new PanelPreview("world");
        Log.Output = null;
        var names = PanelPreview.OfTheGame().Where(preview.Open).ToList();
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
            $"{last.Parts - tenth.Parts:+0;-0;0} components, {(last.Bytes - tenth.Bytes) / 1024:+0;-0;0} KB", "no growth after the tenth round");
    }

    private static (int Parts, long Bytes) Count(PanelPreview preview)
    {
        preview.Settle();
        return (Ui.Root.GetAllBelow<Component>().Count, GC.GetTotalMemory(forceFullCollection: true));
    }
}
