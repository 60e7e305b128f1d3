using GodPowerEquip;

namespace Lantern;

// Putting other pieces in.
public sealed partial class GodPowerEquipCompositePanelView
{
    /// <summary>What may still be put in. A piece that the step takes as its material is held back.</summary>
    private List<InterItem> CheckCanAdd()
    {
        if (Piece is not { } piece || JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row) return [];
        var taken = selectPos.Values.Append(piece).Select(used => used.mPosition).ToHashSet();
        var free = equipInBagList.Where(other => !taken.Contains(other.mPosition)
            && GodPowerRules.IsAlike(row, JsonDB.Get_itemdefDB(other.mTypeID)!)).ToList();
        if (JsonDB.Get_GodPowerEquipConfigDB(piece.mTypeID)?._upGradeConsume is [var material, ..]
            && free.Find(other => other.mTypeID == material._key) is { } needed) free.Remove(needed);
        return free;
    }

    private void OnClickAddBtn(gPComItemView slot)
    {
        if (!comList.Contains(slot)) return;
        addView = slot;
        UIManager.GetInstance().Open(gPCanUseEquipPanelView.PanelName, CheckCanAdd(), ChooserZ, pop_tf);
    }

    private void UpdateComItem(InterItem piece)
    {
        if (!addView) return;
        selectPos[addView.mIndex] = piece;
        UIManager.GetInstance().Close(gPCanUseEquipPanelView.PanelName);
        ShowAgain();
    }

    private void SelectClick()
    {
        var free = CheckCanAdd();
        if (free.Count == 0) Global.Alert(Global.GetTip("NO_EQUIP_TIP"));
        var open = Enumerable.Range(0, comList.Length).Where(slot => !selectPos.ContainsKey(slot)).ToArray();
        foreach (var (slot, piece) in open.Zip(free)) selectPos[slot] = piece;
        ShowAgain();
    }

    private void ShowAgain()
    {
        if (Piece is { } piece) ShowPutIn(JsonDB.Get_GodPowerEquipConfigDB(piece.mTypeID)?._upGradeConsumeEqpSuccRate ?? []);
    }

    private void UpClick()
    {
        if (delayShowResult is not null || Piece is not { } piece) return;
        var ask = new C_S_EquipUpGrage { nSystemId = GodPowerRules.SystemOf(JsonDB.Get_itemdefDB(piece.mTypeID)!), nPos = piece.mPosition };
        ask.nConsumePos.AddRange(selectPos.Values.Select(used => used.mPosition));
        ToServer.GodPowerEquip.UpgradeGodPowerEquipment(ask);
    }
}
