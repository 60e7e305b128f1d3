/*
 * Opens the number panel once from fixed values, with a callback that drops the chosen amount.
 */
namespace Lantern;

/// <summary>How many, with a slider.</summary>
public sealed partial class ChoiceSheetView : CustomBehavior
{
    public override void Init(object? param) =>
        SelectNumberPanel.Create(choice_pref, "Buy", "Cloud Shoes take you to your quest in one step.", 20, 7, "31172", 2, Node, _ => { });
}
