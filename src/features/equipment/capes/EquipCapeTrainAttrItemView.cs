using DataLibrary;

namespace Lantern;

/// <summary>One of the values of a cape that can be trained.</summary>
public sealed partial class EquipCapeTrainAttrItemView : Component
{
    /// <summary>The column, from 1.</summary>
    public int posId;
    public int level;
    public int consumeId;
    public int needNum;

    public void InitData(int pos_id, int level, int max_lv)
    {
        (posId, this.level) = (pos_id, level);
        var row = JsonDB.Get_EquipCapeCultureDB(InterItemDef.GetCapeCulturelDBId(pos_id, level));
        (consumeId, needNum) = row?._consume is [var cost, ..] ? (cost._key, cost._value) : (0, 0);
        redPoint_go.SetActive(consumeId > 0 && level < max_lv && InterItemDef.GetItemNumInBag(consumeId) >= needNum);
        if (row?._attr_1.Split(';') is not [var code, var value, ..]) return;
        attr_lbl.Text = $"{Global.GetAttributeName(code.QXToInt())}: {Global.GetAttributeNum(code.QXToInt(), value.QXToInt())}";
        level_lbl.Text = $"{level}/{max_lv}";
        progress_spr.FillAmount = (float)level / Math.Max(1, max_lv);
        progressBar_go.QXSetX(progress_spr.FillAmount * progress_spr.Width);
    }

    public void ShowChosen(bool chosen) => chosen_go.SetActive(chosen);

    public void ItemClick() => MsgDispatch.SendMsg(EquipUpgradeViewData.SelectCapeCultureAttrItem, this);
}
