namespace Lantern;

// The two pages for the chosen piece.
public sealed partial class GodPowerEquipUpPhasePanelData
{
    /// <summary>Where the piece stands while its next phase is beside it; and what a row says of the last phase.</summary>
    private const int Left = -172, Top = -1;

    private bool strEnoughMatNum, upPhaseEnoughMatNum;

    public void StrengthenClick()
    {
        if (!lastSelectLeftItem) return;
        if (strEnoughMatNum) ToServer.GodPowerEquip.StrengthenSlot(new() { nSystemId = curSystemID, nPos = lastSelectLeftItem.Position });
        else Global.Alert(Global.GetTip("P&G_P_E_U_P_P&10"));
    }

    public void UpPhaseClick()
    {
        if (!lastSelectLeftItem) return;
        var ask = new GodPowerEquip.C_S_EquipUpGrage { nSystemId = curSystemID, nPos = lastSelectLeftItem.Position };
        if (upPhaseEnoughMatNum) ToServer.GodPowerEquip.UpgradeGodPowerEquipment(ask);
        else Global.Alert(Global.GetTip("P&G_P_E_U_P_P&14"));
    }

    private static bool HasAll(IEnumerable<DBVector2> cost) => cost.All(pair => InterItemDef.GetItemNumInBag(pair._key) >= pair._value);

    private static void ShowCost(Grid rows, IEnumerable<DBVector2> cost) => Rows.Fill(rows, rows.Node.Children[0], cost, (row, pair, _) =>
    {
        var held = InterItemDef.GetItemNumInBag(pair._key);
        ItemCell.Show(row.Part("item"), pair._key);
        GodPowerPieces.ShowName(row.Part("name").Get<Label>()!, pair._key);
        row.Part("count").Get<Label>()!.Text =
            $"{ColorFormatHelper.GetEnoughColorHex(held >= pair._value, true)}{StringHelper.GetMoneyShortNum(held, 0)}[-] / {pair._value}";
    });

    private void ShowStrengthening(InterItem piece)
    {
        powerData.OrNull()?.SetPower(piece.serverEquipCE, false);
        ItemCell.Show(strCenterItem_tf, new UtilItemParam { mItem = piece, mTypeID = piece.mTypeID });
        GodPowerPieces.ShowName(strName_lbl, piece.mTypeID);
        var (level, part) = (lastSelectLeftItem!.GetStrLevel(), lastSelectLeftItem.PartPos);
        strengthenLv_lbl.Text = Global.GetTip("P&G_P_E_U_P_P&15", level);
        strLvAddAttrTips_lbl.Text = NextBonus(part, level);
        if (GetStrengthenDB(curSystemID, part, level) is not { } now) return;

        var next = GetStrengthenDB(curSystemID, part, level + 1);
        AttributeLines.FillGains(strAttrItem_grid, Values(now), next is null ? null : Values(next));
        maxLevel_go.SetActive(next is null);
        var mayRise = JsonDB.Get_itemdefDB(piece.mTypeID)?._phase >= now._phaseLimit;
        notEnoughPhaseTips_go.SetActive(next is not null && !mayRise);
        notEnoughPhase_lbl.Text = Global.GetTip("GODPOWER_NEEDS_PHASE", now._phaseLimit);
        strCost_go.SetActive(next is not null);
        strengthen_go.SetActive(next is not null && mayRise);
        ShowCost(strConsumeItem_grid, next is null ? [] : now._consume);
        strEnoughMatNum = next is not null && HasAll(now._consume);
        Global.SetGreyRecursively(strengthen_go, !strEnoughMatNum);

        static IEnumerable<(int, long)> Values(GodPowerEquipStrengthenDB row) =>
            row._fixAttr.Select(pair => (pair._key, (long)pair._value));
    }

    /// <summary>The next level at which the piece itself gives more; empty after the last.</summary>
    private string NextBonus(int part, int level)
    {
        var rows = strengthenDBDic.Values.Where(row => (row._nSystemId, row._dressPos) == (curSystemID, part));
        var next = rows.Where(row => row._level > level && row._addBaseAttrScale > 0).MinBy(row => row._level);
        return next is null ? "" : Global.GetTip("P&G_P_E_U_P_P&9", next._level, next._addBaseAttrScale / 100);
    }

    private void ShowUpgrade(InterItem piece)
    {
        var row = JsonDB.Get_GodPowerEquipConfigDB(piece.mTypeID);
        var canRise = row is { _getEqpId: > 0 };
        ShowPiece(leftItemParent_tf, leftName_lbl, leftAttr_grid, piece.mTypeID, piece);
        upPhaseRight_go.SetActive(canRise);
        upPhaseLeft_go.QXSetX(canRise ? Left : 0);
        upPhaseMaxLv_go.SetActive(row?._getEqpId == Top);
        cannotUpTips_go.SetActive(!canRise && row?._getEqpId != Top);
        upPhaseCost_go.SetActive(canRise);
        upPhaseEnoughMatNum = false;
        if (!canRise) return;

        ShowPiece(rightItemParent_tf, rightName_lbl, rightAttr_grid, row!._getEqpId);
        var needed = row._upGradeNeedGodPowerVal;
        upPhaseNeedPowerScore_lbl.Text = needed > 0 ? Global.GetTip("P&G_P_E_U_P_P&12", needed) : "";
        var isComposed = row._upGradeConsumeEqpSuccRate.Length > 0;
        compose_go.SetActive(isComposed);
        upPhase_go.SetActive(!isComposed);
        ShowCost(consumeItem_grid, row._upGradeConsume.Take(1));
        upPhaseEnoughMatNum = HasAll(row._upGradeConsume.Take(1));
        Global.SetGreyRecursively(upPhase_go, !upPhaseEnoughMatNum);
    }

    private static void ShowPiece(Node place, Label name, Grid values, int type, InterItem? piece = null)
    {
        ItemCell.Show(place, new UtilItemParam { mItem = piece, mTypeID = type });
        GodPowerPieces.ShowName(name, type);
        var given = Global.GetBasicAttribute(type).Where(pair => pair.Value > 0).OrderBy(pair => pair.Key);
        AttributeLines.Fill(values, given.Select(pair => (pair.Key, pair.Value)));
    }

    private void ComposeClick()
    {
        const int Compose = 221302;
        var place = lastSelectLeftItem.OrNull()?.Position;
        CloseClick();
        SystemOpenUtil.OpenPanel(Compose, place);
    }
}
