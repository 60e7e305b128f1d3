using Lantern.Engine;

namespace Lantern;

/// <summary>Something that <c>./run</c> can do. A class of this kind is all that it takes.</summary>
public interface ICommand
{
    /// <summary>The first word behind <c>./run</c>.</summary>
    string Name { get; }

    /// <summary>One line, beginning with the words that may follow.</summary>
    string Help { get; }

    /// <summary>What <c>--help</c> behind its name tells besides.</summary>
    string Details => "";

    /// <summary>0 when all went well.</summary>
    int Run(CommandLine line);
}

public static class Commands
{
    private const string Default = "play";

    public static int Run(string[] arguments)
    {
        var commands = Classes.All<ICommand>().Select(type => (ICommand)Activator.CreateInstance(type)!).ToList();
        var line = new CommandLine(arguments);
        var name = line.Next() ?? Default;
        if (commands.Find(command => command.Name == name) is not { } chosen)
        {
            foreach (var command in commands.OrderBy(command => command.Name)) Console.WriteLine($"./run {command.Name,-8} {command.Help}");
            return name is "help" ? 0 : 2;
        }
        if (line.Has("help"))
        {
            Console.WriteLine($"./run {chosen.Name} {chosen.Help}\n{chosen.Details}".TrimEnd());
            return 0;
        }
        try
        {
            return chosen.Run(line);
        }
        catch (Exception error) when (error is UsageException or CannotStartException)
        {
            if (error.Message.Length > 0) Console.Error.WriteLine(error.Message);
            return 2;
        }
    }
}
