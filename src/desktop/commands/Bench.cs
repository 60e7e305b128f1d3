using Lantern.Engine;

namespace Lantern;

internal sealed class Bench : ICommand
{
    public string Name => "bench";

    public string Help => "[WORD]  measures what the game must be quick at: name, value, goal";

    public int Run(CommandLine line)
    {
        var word = line.Next() ?? "";
        Application.Machine = new Desktop { PackagedFolder = new ClientSetup().Packaged };
        var failed = 0;
        foreach (var type in Classes.All<IBenchmark>().Where(type => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)).OrderBy(type => type.FullName))
        {
            try
            {
                var (name, value, goal) = ((IBenchmark)Activator.CreateInstance(type)!).Run();
                Console.WriteLine($"{name,-44} {value,-32} {goal}");
            }
            catch (Exception error)
            {
                failed = 1;
                Console.WriteLine($"{type.Name,-44} failed: {error.Message}");
            }
        }
        return failed;
    }
}
