namespace Lantern.Engine;

/// <summary>Something about this machine keeps the program from starting. The message is one line that says what to do.</summary>
public sealed class CannotStartException(string message) : Exception(message)
{
    /// <summary>Makes the folder and tries it, so that nobody learns only at the end that nothing was saved.</summary>
    /// <param name="advice">How to name another one.</param>
    public static void UnlessWritable(string folder, string advice)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new CannotStartException($"Nothing can be saved in {folder}: make it writable, or {advice}.");
        }
    }
}
