namespace Lantern;

/// <summary>
/// Marks the method that takes a kind of binary message; its parameter says which. The generator writes the dispatch that reads a message
/// and calls it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class IncomingAttribute : Attribute;
