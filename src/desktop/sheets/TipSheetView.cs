using Lantern.Engine;

namespace Lantern;

/// <summary>The tip of an item as a touch on its cell shows it.</summary>
public sealed class TipSheetView : CustomBehavior
{
    [Copied] public int Item;

    public override void Init(object? param) => MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object?>
    {
        ["typeid"] = Item,
        ["ItemHaveNum"] = 12,
        ["buttons"] = new List<UtilButtonParam>
        {
            new() { ButtonFont = Global.GetTip(JsonDB.Get_itemdefDB(Item)?._sf_type == 1 ? "p_10167" : "Use_tip") },
            new() { ButtonFont = Global.GetTip("M_T_B_L_10932") },
        },
    }, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
}
