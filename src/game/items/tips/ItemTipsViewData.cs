using Lantern;

namespace DataLibrary;

/// <summary>The events that open and close the tip of an item.</summary>
public sealed class ItemTipsViewData : ModelBase
{
    public const string ShowTips = "ItemTipsViewData_ShowTips";
    public const string CloseTips = "ItemTipsViewData_CloseTips";
}
