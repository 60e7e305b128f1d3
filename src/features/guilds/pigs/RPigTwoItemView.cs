/*
 * Draws one item with its count, quality and icon, and shows its tip on a click. InitShowInfo has
 * to run first, since Click sends the id and the piece stored there.
 */
using DataLibrary;

namespace Lantern;

/// <summary>A thing for the pig or from it, whose tip offers to use it or take it apart.</summary>
public sealed partial class RPigTwoItemView : Component
{
    private const int CellSize = 68;

    public InterItem? mInterItem;

    public int ItemId { get; private set; }

    public void InitShowInfo(UtilItemParam item)
    {
        (mInterItem, ItemId) = (item.mItem, item.mTypeID);
        num_lbl.Text = item.mZipNum.ToString();
        // An item without a row has its count and id by now, but gets no frame or icon.
        if (JsonDB.Get_itemdefDB(ItemId) is not { } row) return;
        EquipUtil.SetItemQua(bg_spr, row._quality, CellSize);
        Icon.Set(icon_spr, row._icon_id.ToString());
    }

    private void Click()
    {
        LoggerHelper.Debug("养猪==点击 Item");
        var wish = new Dictionary<string, object> { ["typeid"] = ItemId, ["buttons"] = Buttons("Use_tip", "E_dissolve") };
        // The key is left out when there is no piece, so the message never carries a null under
        // it.
        if (mInterItem is { } piece) wish["interitem"] = piece;
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, wish, true);
    }

    private static List<UtilButtonParam> Buttons(params string[] words) =>
        [.. words.Select(word => new UtilButtonParam { ButtonFont = Global.GetTip(word) })];
}
