/*
 * Draws a page where one piece is picked from a list and raised to its next phase by putting like
 * pieces in. Choosing a part rebuilds the list, the list settles which piece is chosen, and that
 * piece fills the right side with cost, material and chance. Item messages merely set a flag that
 * the next late update works off, while the answer to a rise leads back to the place it names. The
 * chosen piece and those put in are remembered by place and kind, so each rebuild checks them
 * against what lies there now.
 */
using DataLibrary;
using GodPowerEquip;

namespace Lantern;

/// <summary>Makes the next phase out of a piece and others like it. The more are put in, the better the chance.</summary>
public sealed partial class GodPowerEquipCompositePanelView : CustomBehavior
{
    /// <summary>
    /// TopPhase is the _getEqpId of a piece that has no next phase; the tables write -1 there for
    /// the last one.
    /// </summary>
    private const int Help = 284, TopPhase = -1;
    private const int ChooserZ = 1000;
    private const float EffectSeconds = 1.5f;

    /// <summary>What was put in, by slot.</summary>
    private readonly SortedDictionary<int, InterItem> selectPos = [];

    private readonly GodPowerEquipPanelLogic godPowerEquipLogic = ModelManager.Instance.Get<GodPowerEquipPanelLogic>();
    private readonly List<GPTypeBtnItemView> types = [];
    private readonly EffectSet effects = new();

    private List<GodPowerEquipUpItemData> leftItemList = [];
    private InterItem[] equipInBagList = [];
    private gPComItemView[] comList = [];
    private gPComItemView? addView;

    /// <summary>The part that the page is about.</summary>
    private int curSystemID;

    /// <summary>The chosen piece. Where it lay another may lie by now, so its kind counts too.</summary>
    private (int Position, int Type) main;
    /// <summary>
    /// Set while the success effect runs and null otherwise; OnLateUpdate holds back its redraw as
    /// long as it is set.
    /// </summary>
    private DelayedCall? delayShowResult;
    /// <summary>
    /// Several item messages in one frame raise the same flag, so the list is rebuilt once and not
    /// once for each message.
    /// </summary>
    private bool changed;

    /// <summary>
    /// Null as soon as the place is empty or holds another kind, so a piece that was moved or used
    /// up is not taken for the chosen one. Another piece of the same kind in that place still
    /// counts.
    /// </summary>
    private InterItem? Piece =>
        My.Character.mItems.GetValueOrDefault(main.Position) is { } piece && piece.mTypeID == main.Type ? piece : null;

    private static bool IsShown(GodPowerSubSystemDB system) => system._openNeedPlyLevel <= My.Character.mLevel;

    /// <param name="param">Where the piece lies that the page begins with; none: the first.</param>
    public override void Init(object? param)
    {
        // Finding the part needs types, which OnCreate fills. A place that is empty or holds
        // something other than gear leaves the page as it is.
        if (param is not int place) return;
        if (My.Character.mItems.GetValueOrDefault(place)?._DB is not { } row || !GodPowerRules.IsGear(row)) return;
        // A part without a name has no button.
        if (types.Find(type => type.subSystemId == GodPowerRules.PartOf(row)) is { } part) SelctTypeBtn(part);
        ShowAt(place);
    }

    protected override void OnCreate()
    {
        // A message with clientmsg 1 does not ask for a redraw. The |= keeps it from wiping a
        // change that an earlier message of the same frame has flagged.
        this.Listen<ItemChange>(InterMsg.InterProtocol.cNotifyItemChange, change => changed |= change.clientmsg != 1);
        this.Listen<GodPowerEquipUpItemData>(GodPowerEquipPanelLogic.UPPANELCLICKLEFTITEM, ClickLeftItem);
        this.Listen<GPTypeBtnItemView>(GodPowerEquipPanelLogic.GodPower_SelectTypeBtn, SelctTypeBtn);
        this.Listen<gPComItemView>(GodPowerEquipPanelLogic.GodPower_ComItemAddBtn, OnClickAddBtn);
        this.Listen<InterItem>(GodPowerEquipPanelLogic.GodPower_SelceCanUseComItem, UpdateComItem);
        this.Listen<S_C_EquipUpGrageSucc>(GodPowerEquipPanelLogic.UPDATE_UPGRADESUCC_DATA, UpdateUpPhaseData);

        comList = [.. com_tf.Children.Select(slot => slot.Get<gPComItemView>()!)];
        TickBox.On(show_go, showGou_go, _ => ShowList());
        // A part's number is its place in the list plus 1: in "Helm;Collar;Mail" the button for
        // Mail gets 3. Reordering the names would tie the buttons to other parts.
        var names = JsonDB.Get_GodPowerEquipPublicDB(1)?._equipPosName.Split(';') ?? [];
        Rows.Fill<GPTypeBtnItemView, (int Index, string Name)>(type_tf, GPTypeBtnItem_pref, names.Index(), (type, part) =>
        {
            type.SetInfo(part.Name, part.Index + 1);
            types.Add(type);
        });
        if (types.Count > 0) SelctTypeBtn(types[0]);
    }

    protected override void OnLateUpdate()
    {
        if (!changed) return;
        // Cleared even while the effect runs, because ShowAt rebuilds the whole list when the
        // effect ends.
        changed = false;
        // The new phase comes to light with its effect.
        if (delayShowResult is null) ShowList();
    }

    /// <summary>
    /// The chooser is a window of its own and would otherwise stay open after the page that takes
    /// its choice is gone.
    /// </summary>
    protected override void OnDestroy() => UIManager.GetInstance().Close(gPCanUseEquipPanelView.PanelName);

    private void SelctTypeBtn(GPTypeBtnItemView type)
    {
        // The message travels on a shared bus, so a button that is not one of this page's is
        // ignored.
        if (!types.Contains(type)) return;
        curSystemID = type.subSystemId;
        foreach (var other in types) other.ShowSelected(other == type);
        ShowList();
        item_sv.ResetPosition();
    }

    /// <summary>The worn pieces of the part, then those of the bag, the best first. The chosen one stays chosen.</summary>
    private void ShowList()
    {
        // Holds the gear of all parts, not just the current one, because CanRise counts like
        // pieces in it for every button. It must be filled before SetAllRp runs.
        equipInBagList = [.. My.Session.BagItemDic.Values.Where(piece => GodPowerRules.IsGear(JsonDB.Get_itemdefDB(piece.mTypeID)))];
        // Each system the player has the level for offers one place for the current part. Empty
        // places drop out before the numbering, so the worn pieces count 1, 2 and so on without
        // gaps.
        var worn = JsonDB.GodPowerSubSystemDBDict.Values.Where(IsShown).Select(row => GodPowerRules.PlaceOf(row._subSystemId, curSystemID))
            .Where(My.Character.mItems.ContainsKey).Select((place, i) => (Part: i + 1, Piece: My.Character.mItems[place]));
        // Yields nothing while the tick is off. Quality decides first, then the needed level, then
        // the phase: of two pieces with quality 4, one for level 45 stands before one for level
        // 40.
        var loose = from piece in equipInBagList
                    where showGou_go.ActiveSelf
                    let row = JsonDB.Get_itemdefDB(piece.mTypeID)
                    where GodPowerRules.PartOf(row) == curSystemID
                    orderby piece.mQuality descending, (row._need_level, row._phase_grade) descending
                    select (Part: GodPowerEquipUpItemData.InBag, Piece: piece);
        leftItemList = [];
        Rows.Fill(item_grid, GodPowerEquipUpItem_pref, worn.Concat(loose), (node, entry, _) =>
        {
            leftItemList.Add(node.Get<GodPowerEquipUpItemData>()!);
            leftItemList[^1].InitData(entry.Part, entry.Piece.mPosition, GodPowerRules.SystemOf(entry.Piece._DB!));
        });
        SetAllRp();
        // An empty list shows a tip. If the same kind still lies in the chosen place and is
        // listed, it stays chosen along with what was put in; otherwise the first row is chosen
        // and the slots are emptied.
        if (leftItemList.Count == 0) ShowNone("E_dress_equip");
        else if (Piece is not null && leftItemList.Find(cell => cell.Position == main.Position) is { } chosen) Choose(chosen, keeps: true);
        else Choose(leftItemList[0], keeps: false);
    }

    private void ClickLeftItem(GodPowerEquipUpItemData cell)
    {
        if (leftItemList.Contains(cell)) Choose(cell, keeps: false);
    }

    /// <param name="keeps">What was put in stays, as far as it is still in the bag.</param>
    private void Choose(GodPowerEquipUpItemData cell, bool keeps)
    {
        // Has to come first, since Piece reads main and ShowPiece below counts on finding it.
        main = (cell.Position, My.Character.mItems[cell.Position].mTypeID);
        foreach (var other in leftItemList) other.Select = other == cell;
        // Walks a copy, because a SortedDictionary must not change while it is being walked. With
        // keeps, a piece stays if its place in the bag still holds the same kind; without it every
        // slot is cleared.
        foreach (var (slot, piece) in selectPos.ToArray())
        {
            if (!keeps || My.Session.BagItemDic.GetValueOrDefault(piece.mPosition)?.mTypeID != piece.mTypeID) selectPos.Remove(slot);
        }
        ShowPiece(Piece!);
    }

    private void ShowNone(string reason)
    {
        rightUI_go.SetActive(false);
        noEquipTips_tf.SetActive(true);
        none_lbl.Text = Global.GetTip(reason);
    }

    private void ShowPiece(InterItem piece)
    {
        var row = JsonDB.Get_GodPowerEquipConfigDB(piece.mTypeID);
        // A missing row, 0 and -1 all end here, but -1 alone gets the tip for the highest level.
        // Everything below can rely on a next piece.
        if (row is not { _getEqpId: > 0 })
        {
            ShowNone(row?._getEqpId == TopPhase ? "TreasureMaxLv" : "P&G_P_E_P&7");
            return;
        }
        rightUI_go.SetActive(true);
        noEquipTips_tf.SetActive(false);
        mainItemView.SetInfo(piece.mTypeID, 1, piece, false, false);
        nextItemView.SetInfo(row._getEqpId, 1, null, false, false);
        if (row._upGradeConsume is [var material, ..])
        {
            // A bag piece that is its own material is part of the bag's count, yet it cannot be
            // spent on itself. So a cost of 2 is shown as 3 for a piece in the bag and as 2 for a
            // worn one.
            var itself = material._key == piece.mTypeID && InterItemDef.IsBagPos(piece.mPosition) ? 1 : 0;
            otherItemView.SetInfo(material._key, material._value + itself, null, false, true);
        }
        else otherItemView.SetInfo(0, 1, null, false, false);
        price_go.SetActive(row._upGradeConsumeMoney.Length > 0);
        if (row._upGradeConsumeMoney is [var price, ..]) PriceTag.ShowCost(price_go, price._key, price._value);
        needPower_lbl.Text = row._upGradeNeedGodPowerVal > 0 ? Global.GetTip("P&G_P_E_U_P_P&12", row._upGradeNeedGodPowerVal) : "";

        // Rows without a rate table rise for certain, so the slots and the chance are hidden for
        // them. In the tables just the second phase has rates.
        var needsLuck = row._upGradeConsumeEqpSuccRate.Length > 0;
        luck_go.SetActive(needsLuck);
        certain_go.SetActive(!needsLuck);
        select_go.SetActive(needsLuck);
        ShowPutIn(row._upGradeConsumeEqpSuccRate);
    }

    private void ShowPutIn(DBVector2[] rates)
    {
        foreach (var (slot, cell) in comList.Index())
        {
            if (selectPos.TryGetValue(slot, out var piece)) cell.SetInfo(piece.mTypeID, 1, piece, true, false);
            else cell.SetAdd(true, slot);
        }
        // Rates are in ten-thousandths, so 8000 reads 80%.
        succRate_lbl.Text = $"{GodPowerRules.RateOf(rates, selectPos.Count) / 100f:0.##}%";
    }

    private void SetAllRp()
    {
        // Takes in all the character's pieces, so a button can light up for a part that is not on
        // show. The result is kept in an array because CanRise goes through the bag for each
        // piece.
        var rising = My.Character.mItems.Values.Where(CanRise).ToArray();
        var parts = rising.Select(piece => GodPowerRules.PartOf(JsonDB.Get_itemdefDB(piece.mTypeID)!)).ToHashSet();
        foreach (var type in types) type.SetRp(parts.Contains(type.subSystemId));
        foreach (var cell in leftItemList) cell.UpdateRedPoint(Array.Exists(rising, piece => piece.mPosition == cell.Position));
    }

    private bool CanRise(InterItem piece)
    {
        // Before the server has told the power value nothing can be judged, so no piece gets a
        // mark. Pieces in the depot do not get one either.
        if (InterItemDef.IsDepotPos(piece.mPosition) || godPowerEquipLogic.godPowerEquipData is not { } own) return false;
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row || !GodPowerRules.IsGear(row)) return false;
        // A piece does not count towards its own rise: with three alike in the bag, each of them
        // finds 2.
        var alike = equipInBagList.Count(other => other.mPosition != piece.mPosition
            && GodPowerRules.IsAlike(row, JsonDB.Get_itemdefDB(other.mTypeID)!));
        var inBag = InterItemDef.IsBagPos(piece.mPosition);
        return GodPowerRules.CanCompose(piece.mTypeID, inBag, own.nGodPowerValue, alike, InterItemDef.GetItemNumInBag);
    }

    private void UpdateUpPhaseData(S_C_EquipUpGrageSucc answer)
    {
        // Any other flag redraws at once at the answer's place; 1 plays the effect first and
        // redraws when it is over.
        if (answer.nFlag != 1)
        {
            ShowAt(answer.nPos);
            return;
        }
        effects.Play("zhuangbei_hecheng_effect", eff_spr.Node);
        // A second success within the 1.5 seconds replaces the first wait, so the page goes once
        // to the latest place.
        delayShowResult?.Cancel();
        delayShowResult = After(EffectSeconds, () =>
        {
            delayShowResult = null;
            ShowAt(answer.nPos);
        });
    }

    private void ShowAt(int position)
    {
        // The cells are made anew here, so the place can be looked up only afterwards. If it is
        // not in the list, the choice made by ShowList stands; if it is, the slots are emptied.
        ShowList();
        if (leftItemList.Find(cell => cell.Position == position) is not { } cell) return;
        Choose(cell, keeps: false);
        item_sbar.Value = Global.GetScrollBarValue(item_grid, item_sv, cell.Node);
    }

    private void HelpClick() => Global.ShowHelp(Help);
}
