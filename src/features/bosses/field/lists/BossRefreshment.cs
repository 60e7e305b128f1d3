using DataLibrary;

namespace Lantern;

/// <summary>What takes away the weariness after bosses: its tip, with a button that drinks it.</summary>
public static class BossRefreshment
{
    public static void Offer(int item)
    {
        var tip = new Dictionary<string, object> { ["typeid"] = item };
        if (ItemUtil.GetItemInBag(item) is { } held)
        {
            tip["interitem"] = held;
            tip["buttons"] = new List<UtilButtonParam>
            {
                new() { ButtonFont = Global.GetTip("Use_tip"), CallBack = () => My.Session.BagUseItem(held.mPosition, item, 1, 0, 0) },
            };
        }
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, tip);
    }
}
