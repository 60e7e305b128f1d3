namespace DataLibrary;

/// <summary>What a declaration leads to.</summary>
public enum WarType
{
    Country = 1,
    Camp,
}
