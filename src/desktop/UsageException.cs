namespace Lantern;

/// <summary>Somebody has typed what cannot be done. The message helps him; any other error is shown with its place in the code.</summary>
public sealed class UsageException(string message) : Exception(message);
