/*
 * Draws one card cell, as a row of the bag list through DataConfig or with a given card through
 * SetInfo. SetUI writes what depends on the card, and WriteName what depends on the number held,
 * so that a change in the bag needs just the latter.
 */
using System.Text.RegularExpressions;
using DataLibrary;

namespace Lantern;

/// <summary>A card with its picture, its nation and how many of it the player has.</summary>
public sealed partial class CardBagItemView : PaneScrollItemBase
{
    public card_itemDB? DB;

    /// <summary>Just drawn: it counts as one, whatever else he has.</summary>
    public bool isTravel;

    public void SetInfo(card_itemDB db, bool isTravel)
    {
        this.isTravel = isTravel;
        if (DB?._id == db._id) return;
        DB = db;
        SetUI();
    }

    public override void DataConfig(int index)
    {
        // An index beyond the list leaves the cell as it is.
        if (index < CardBagPanelView.ShowCardList.Count) SetInfo(CardBagPanelView.ShowCardList[index], false);
    }

    /// <summary>For a card that is shown alone.</summary>
    public void StopTaps() => quailtyBg_spr.Node.Get<TouchArea>()!.Enabled = false;

    public void OnClickItemBg() => MsgDispatch.SendMsg(CardSystemViewData.CardSelectCardItem, DB?._id ?? 0);

    public void SetUI()
    {
        nation_spr.SpriteName = Global.SetCardNationIcon(DB!._camp);
        nation_spr.Node.SetActive(DB._camp > 0);
        // Turns escapes written out in the table, such as a backslash followed by n, into the real
        // characters.
        desc_lbl.Text = Regex.Unescape(DB._desc);
        if (JsonDB.Get_itemdefDB(DB._id) is not { } item)
        {
            LoggerHelper.Info("物品表不存在key  -->  " + DB._id);
            return;
        }
        WriteName(item);
        quailtyBg_spr.SpriteName = $"img_kapai{item._quality + 1}";
        // The colour follows the quality, while the transparency stays the sprite's own.
        light_spr.Colour = ColorFormatHelper.GetRBGColorByQuality(item._quality, true, false) with { A = light_spr.Colour.A };
        letter_spr.SpriteName = CardSystemViewData.GetLetterName(item._quality);
        letter_spr.MakePixelPerfect();
        CreateItem(DB._id);
    }

    public void CreateItem(int itemId) => ItemCell.Show(item_tf, new UtilItemParam
    {
        mTypeID = itemId, mZipNum = 1, freshNum = true, BgClick = cell =>
        {
            MsgDispatch.SendMsg(CardSystemViewData.CardSelectCardItem, cell.itemParam!.mTypeID);
            cell.ClickSound();
        },
    });

    protected override void OnCreate() => this.Listen<object?>(InterProtocol.cNotifyItemChange, Process_Item_Change);

    private void Process_Item_Change(object? change)
    {
        const int onlyHere = 1;
        // Changes marked with clientmsg 1 are passed over, as are those that come before the cell
        // has a card.
        if (DB is null || BusParam.Get<int>(change, "clientmsg") == onlyHere) return;
        if (JsonDB.Get_itemdefDB(DB._id) is { } item) WriteName(item);
    }

    private void WriteName(itemdefDB item)
    {
        // A drawn card counts as 1 and so does not lie under the veil. From the bag, 0 gives the
        // veil and the bare name, while 3 adds "x3" in green.
        var held = isTravel ? 1 : InterItemDef.GetItemNumInBag(item._item_id);
        veil_spr.Node.SetActive(held < 1);
        name_lbl.Text = item._name + (held < 1 ? "" : $"{ColorFormatHelper.GetUIColorStr(UtilUIColor.Green, true)} x{held}");
    }
}
