namespace Lantern;

/// <summary>Something that a general eats.</summary>
public sealed partial class UpLevelItemView : Component
{
    public const string Clicked = "UpLevelItemView_ClickItem";

    public int itemId;
    public PubItemView? pubItem;

    public void SetInfo(int id)
    {
        itemId = id;
        pubItem = ItemCell.Show(item_tf, new UtilItemParam
        {
            mTypeID = id, mAlwaysShowNum = true, ShowNumInBag = true, freshNum = true, CanClick = false,
        });
    }

    public void IsSelect(bool chosen) => select_go.SetActive(chosen);

    /// <summary>Of something that the player has none of, the tip opens as well.</summary>
    public void ClickUpLevelItem()
    {
        CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(itemId, 1, false, true);
        MsgDispatch.SendMsg(Clicked, this);
    }
}
