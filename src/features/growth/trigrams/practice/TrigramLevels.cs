namespace Lantern.Practice;

/// <summary>How far the trigrams of an array have risen.</summary>
public abstract class TrigramLevels
{
    public Dictionary<int, Trigram> All { get; set; } = [];

    public Trigram Of(int trigram) => All.TryGetValue(trigram, out var one) ? one : All[trigram] = new();

    public sealed class Trigram
    {
        public int Level { get; set; } = 1;

        /// <summary>What the bars of the level hold: yang, then yin.</summary>
        public int[] Experience { get; set; } = [0, 0];
    }
}

public sealed class WingTrigramLevels : TrigramLevels;

public sealed class WeaponTrigramLevels : TrigramLevels;
