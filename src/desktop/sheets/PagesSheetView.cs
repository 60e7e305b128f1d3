/*
 * Adds eleven switched-on copies of the prefab, labelled 1 to 11, then clicks the second page
 * icon, which must exist by then.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Eleven things on pages of five.</summary>
public sealed partial class PagesSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        for (var i = 0; i < 11; i++)
        {
            var thing = thing_pref.Copy();
            thing.SetActive(true);
            thing.GetBelow<Label>()!.Text = $"{i + 1}";
            pages.AddChild(thing);
        }
        pages.OnPageClick(pages.scrollIconGrid.Node.Children[1].GetBelow<Label>()!);
    }
}
