/*
 * Draws one of its items by weight. Add fills two lists in step, so an item and its weight share
 * an index, and the weights need not add up to any fixed total. GetResult draws a number below
 * their sum and walks the list.
 */
namespace Lantern;

/// <summary>Draws one of several things, each as often as its weight says.</summary>
public sealed class QXRandom
{
    private readonly List<int> probabilityList = [];
    private readonly List<object?> itemList = [];

    public void Add(int probability, object? item)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(probability);
        probabilityList.Add(probability);
        itemList.Add(item);
    }

    public void Clear()
    {
        probabilityList.Clear();
        itemList.Clear();
    }

    public object? MakeResult() => itemList.Count == 0 ? null : GetResult();

    public object? GetResult()
    {
        // With weights 2 and 3 the draw is 0 to 4; a 3 passes the first item, becomes 1 and lands
        // on the second.
        var drawn = Chance.Source.Next(SumProbability());
        for (var i = 0; i < itemList.Count; i++)
        {
            if (drawn < probabilityList[i]) return itemList[i];
            drawn -= probabilityList[i];
        }
        return itemList[0];
    }

    /// <summary>
    /// The sum is checked, so weights beyond the range of int throw instead of wrapping.
    /// </summary>
    public int SumProbability() => probabilityList.Sum();
}
