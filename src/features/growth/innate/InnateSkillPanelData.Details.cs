using System.Numerics;

namespace Lantern;

// The chosen skill: what it does, what it will do, and what that takes.
public sealed partial class InnateSkillPanelData
{
    /// <summary>From this width on a name stands apart from its level.</summary>
    private const int WideName = 5;

    public void UpdateSelectInnateSkillInfo()
    {
        if (currentSelectItem is { Destroyed: false, _currentDb: { } row } cell)
        {
            if (cell._currentTlakDB is { } words) ShowSkill(cell, row, words);
            else LoggerHelper.Error("buff_tlakDB找不到数据:" + row._buff_type_id);
        }
        LuaCall();
    }

    public void ShowConsumeGood(int itemId) => ItemCell.Show(_consumeGoodParent, itemId);

    private static string Effect(buff_tlakDB words, bufftriggerDB row)
    {
        long[] values = [row._param1, row._param2, row._param3, row._param4, row._param5];
        return StringHelper.ReplaceDesc(words._buff_if_ask, values.Where(value => value > 0).ToList());
    }

    private void ShowSkill(InnateSkillItemData cell, bufftriggerDB row, buff_tlakDB words)
    {
        var (open, next) = (cell.isUnlock, cell.isUnlock ? cell.NextDb : row);
        currentBuffTypeID = words._id;
        _selectEffect.SetParent(cell.Node);
        (_selectEffect.LocalPosition, _selectEffect.SiblingIndex) = (Vector3.Zero, 0);
        _selectEffect.SetActive(true);
        Icon.Set(chosenIcon_spr, row._icon);
        _innateSkillName.Text = Global.WithUnit(StringHelper.NumberToCharacter(row._buff_level), "p_10181")
            + (StringHelper.GetCharNum(row._name) >= WideName ? "  " : "") + row._name;
        _innateSkilltitle.Text = Global.GetTip(open ? "I_S_P_D_11474" : "I_S_P_D_11472");
        _innateSkillNextTitle.Text = Global.GetTip(open ? "A_U_L_P_D_11260" : "I_S_P_D_11473");
        _innateSkillDesc.Text = open ? Effect(words, row) : "";
        _innateSkillNextDesc.Text = next is null ? "" : Effect(words, next);
        _unlockTip.Text = open ? "" : words._buff_if_unlock;
        foreach (var locked in new[] { weijiesuo, _lockObj, _btn_gotochallenge }) locked.SetActive(!open);
        foreach (var highest in new[] { yimanjie, yimanjie_xia }) highest.SetActive(next is null);
        _btn_upgrade.SetActive(open);
        _unLockObj.SetActive(open && next is not null);
        if (open) ShowDemands(cell);
    }

    private void ShowDemands(InnateSkillItemData cell)
    {
        if (cell.Cost() is var (item, count))
        {
            var held = InterItemDef.GetItemNumInBag(item);
            ShowConsumeGood(item);
            _consumeGoodDesc.Text = $"{ColorFormatHelper.GetEnoughColorHex(held >= count, true)}{held}[-]/{count}";
        }
        var (type, level) = cell.NeededSkill;
        _restrictDesc.Text = cell.NeededStage != 0 ? Global.GetTip("I_S_P_D_11475", cell.NeededStage)
            : type != 0 ? Global.GetTip("I_S_P_D_11476", level, JsonDB.Get_buff_tlakDB(type)?._name ?? "")
            : "";
        _redPoint.Node.SetActive(cell.MeetsDemands() && cell.NextDb is not null);
    }
}
