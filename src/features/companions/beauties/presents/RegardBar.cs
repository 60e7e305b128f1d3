using System.Collections;
using System.Globalization;

namespace Lantern;

/// <summary>A bar of regard that runs from what it has shown to what it is now.</summary>
internal static class RegardBar
{
    /// <summary>Frames that a run from the start takes.</summary>
    public const int Steps = 15;

    public static IEnumerator Run(Sprite bar, Label label, float from, int target, int most, float step, Action? done = null)
    {
        for (; from < target; from = Math.Min(target, from + step))
        {
            Show(bar, label, from, most);
            yield return null;
        }
        Show(bar, label, from, most);
        done?.Invoke();
    }

    private static void Show(Sprite bar, Label label, float value, int most)
    {
        bar.FillAmount = most > 0 ? value / most : 1;
        label.Text = $"{value.ToString("G7", CultureInfo.InvariantCulture)}/{most}";
    }
}
