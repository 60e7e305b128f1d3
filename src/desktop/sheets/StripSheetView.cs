/*
 * Gives each day button this sheet as target, Claim as method name and its own position as
 * message; Claim turns that text back into an index.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>A tap on a day puts out its red point.</summary>
public sealed partial class StripSheetView : CustomBehavior
{
    /// <summary>
    /// Gathered anew at each read, so positions hold only while no day is added, removed or moved.
    /// </summary>
    private List<ButtonMsgData> Days => [.. strip_go.GetAllBelow<ButtonMsgData>()];

    public override void Init(object? param)
    {
        foreach (var (i, day) in Days.Index())
        {
            (day.target, day.functionName, day.Msg) = (Node, nameof(Claim), $"{i}");
            day.Node.Need<QxDragScrollView>().scrollView = strip_go.Get<QxScrollView>();
        }
    }

    public void Claim(string day) => Days[day.QXToInt()].Node.GetBelow<RedIsShowView>()!.SetShow(false);
}
