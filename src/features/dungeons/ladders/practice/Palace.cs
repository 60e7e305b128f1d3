namespace Lantern.Practice;

/// <summary>The Star Palace, hall after hall.</summary>
public sealed class Palace() : Ladder(1171, 102, "palace", "palace", guardians: 5);
