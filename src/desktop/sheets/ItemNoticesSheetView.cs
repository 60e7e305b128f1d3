/*
 * Fills a showcase and a bare row from one item's table row, then raises the expiry notice by
 * sending the message that the server would send, already serialized. OnDestroy clears that notice
 * away.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>What only scripts and spirit pets bring onto the screen: the showcase, the bare row, the notice of an expiry.</summary>
public sealed partial class ItemNoticesSheetView : CustomBehavior
{
    private const int Blade = 20051;
    private const int Card = 4807;
    private const int Pet = 999_001;

    public override void Init(object? param)
    {
        var row = JsonDB.Get_itemdefDB(Blade)!;
        var showcase = Global.AddWidget<ShowPanel>(showcase_tf, Resources.Load<Node>("ItemPrefab/ShowPanel")!)!;
        Icon.Set(showcase.texture, row._icon_id.ToString());
        showcase.label.Text = $"{row._name}\n{row._desp}";
        showcase.SetBindingSprite(new InterItem { mTypeID = Blade, mItemFlags = (int)InterItemDef.ItemFlag.Bind });
        showcase.SetEffect(row._name);
        Global.AddWidget<WuPinItemView>(row_tf, Resources.Load<Node>("ItemPrefab/WuPinItem")!)!.wupName1Txt_lbl.Text = row._name;

        // The message carries only the pet's id, so the row tying it to its card stands in the
        // table during the send and leaves right after. The id must be free: an existing row would
        // be overwritten, then removed.
        JsonDB.spirit_petDBDict[Pet] = new() { _id = Pet, _act_card_id = new(Card, 1) };
        MsgDispatch.SendMsg(LCExpireTipData.Expired, ModelSerializer.ToBytes(new spiritPet.S_C_ExpireWindow { typeID = Pet }), true);
        JsonDB.spirit_petDBDict.Remove(Pet);
    }

    protected override void OnDestroy()
    {
        if (Ui.Root.GetBelow<LCExpireTipData>() is not { Destroyed: false } notice) return;
        notice.idList.Clear();
        notice.HideObj();
    }
}
