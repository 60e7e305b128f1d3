using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Lets rewards pop up one after the other, and the buttons after them.</summary>
public sealed class FuBenWinAniCtrl : Component
{
    private const float Beat = 0.1f;

    public Node awardParent = null!;
    public Node btnParent = null!;

    public void ShowAward()
    {
        var cells = awardParent.Children.Where(cell => cell.ActiveSelf).ToList();
        foreach (var cell in cells) cell.SetActive(false);
        StartRoutine(StartShowAward(cells));
    }

    private IEnumerator StartShowAward(List<Node> cells)
    {
        yield return null;
        foreach (var cell in cells)
        {
            yield return Wait.Seconds(Beat);
            cell.LocalScale = Vector3.Zero;
            cell.SetActive(true);
            Motion.Scale(cell, Vector3.One, Beat);
        }
        yield return Wait.Seconds(2 * Beat);
        btnParent.SetActive(true);
    }
}
