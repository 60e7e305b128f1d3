using Lantern.Engine;

namespace Lantern;

internal sealed class Bench : ICommand
{
    public string Name => "bench";

    public string Help =>
        "[WORD [PART]]  measures what the game must be quick at: name, value, goal; of panels, those with a part in their name";

    public int Run(CommandLine line)
    {
        var (word, part) = (line.Next() ?? "", line.Next() ?? "");
        var types = Classes.All<IBenchmark>().OrderBy(type => type.Name).ToList();
        if (types.Find(type => type.Name == word) is { } one) return Measure(one, part);
        // Each in a process of its own: none finds the code warm or the memory full from another.
        var chosen = types.Where(type => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)).ToList();
        if (chosen.Count == 0) throw new UsageException("There are: " + string.Join(' ', types.Select(type => type.Name)));
        return chosen.Count(type => !OwnProcess.Run(Name, type.Name, part)) == 0 ? 0 : 1;
    }

    private static int Measure(Type type, string part)
    {
        Application.Machine = new Desktop { PackagedFolder = new ClientSetup().Packaged };
        try
        {
            var benchmark = (IBenchmark)Activator.CreateInstance(type)!;
            if (benchmark is PanelOpeningBenchmark panels) panels.Part = part;
            var (name, value, goal) = benchmark.Run();
            Console.WriteLine($"{name,-44} {value,-44} {goal}");
            return 0;
        }
        catch (Exception error)
        {
            Console.WriteLine($"{type.Name,-44} failed: {error.Message}");
            Console.Error.WriteLine(error.StackTrace);
            return 1;
        }
    }
}
