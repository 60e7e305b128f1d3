namespace Lantern.Forge;

/// <summary>
/// Turns one kind of content into files of the game: the forge finds every class of this interface and runs the jobs that
/// it plans, in any order and at the same time, but only those whose sources changed.
/// </summary>
public interface IForgeStep
{
    /// <summary>
    /// Folders and files of code that decide how the results look, such as <c>tools/forge/figures</c>. They count as sources.
    /// </summary>
    IEnumerable<string> Code { get; }

    IEnumerable<Job> Plan(SourceTree sources);
}

/// <summary>Looks for mistakes in the content without making anything; the whole round takes seconds.</summary>
public interface ICheck
{
    /// <summary>One line for each mistake: where, and what is wrong.</summary>
    IEnumerable<string> Run(SourceTree sources);
}
