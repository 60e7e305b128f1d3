using CommonSpace;

namespace Lantern;

/// <summary>A gift with a word on what it is.</summary>
public sealed partial class schlRewardItemData : Component
{
    public PubItemView? pubItemData;

    public void InitData(ItemNode node, string desp)
    {
        desp_lbl.Text = desp;
        pubItemData = ItemCell.Show(itemParent_tf, node.nItemID, node.nCount);
    }

    public void PlaySound() => Global.OpenCloseSound();
}
