using Lantern.Engine;

namespace Lantern;

/// <summary>What the tips of all items have in common.</summary>
internal static class TipParts
{
    /// <summary>What the item yields when it is taken apart: the first money among it.</summary>
    public static void ShowYield(itemdefDB row, Label label, Sprite icon)
    {
        var money = row._decompose.Split('|', ':').Select(part => part.Split(';'))
            .FirstOrDefault(pair => pair.Length > 1 && InterMsg.InterItemDef.IsResourcesItem(pair[0].QXToInt()));
        label.Node.SetActive(money is not null);
        icon.Node.SetActive(money is not null);
        if (money is null) return;
        Icon.Set(icon, money[0]);
        label.Text = Global.GetTip("P&N_I_T&5", money[1]);
    }

    /// <summary>Destroying has a place of its own, away from the other buttons.</summary>
    public static void ShowButtons(List<UtilButtonParam> buttons, Grid grid, Node apart, Node template)
    {
        var destroy = Global.GetTip("p_10187");
        Fill(apart, buttons.Where(button => button.ButtonFont == destroy).Take(1));
        Rows.Fill<ItemTipsEventBtnView, UtilButtonParam>(grid, template, buttons.Where(button => button.ButtonFont != destroy), (view, button) => view.InitData(button));

        void Fill(Node place, IEnumerable<UtilButtonParam> one)
        {
            var made = place.Children.FirstOrDefault();
            made.QXHide();
            foreach (var button in one)
            {
                if (!made) made = Global.AddWidget<ItemTipsEventBtnView>(place, template)!.Node;
                made.QXShow();
                made.Get<ItemTipsEventBtnView>()!.InitData(button);
            }
        }
    }

    public static void ShowCell(ref PubItemView? cell, UtilItemParam item)
    {
        if (cell) cell.Create(item);
        else cell = Global.uiMsgReceive.OrNull()?.CreatPubItem(item);
    }

    /// <summary>The ground of the tip takes the colour of the item.</summary>
    public static string Ground(int quality) => "tip-" + Math.Clamp(quality, 0, 7);

    public static bool IsBound(InterMsg.InterItem? item) => item is not null && (item.mItemFlags & 1) != 0;
}
