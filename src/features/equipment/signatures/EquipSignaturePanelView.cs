/*
 * Lets the player choose a soul card for the piece in view and asks for it to be signed there.
 * ShowPiece shows the card already signed and fills the list; a tapped row comes back as a message
 * to EquipSelectSoulItem, which makes that card the selection. SignClick checks it, asks first if
 * an older signature would be lost, and ReqSingature sends it; EquipUpdateSignatureData hears the
 * answer and redraws. The selection is shared state in two halves: ShowSoulData writes
 * selectSoulId, while its callers set selectSoulIt, so both must change together.
 */
using DataLibrary;
using EquipSystem;

namespace Lantern;

/// <summary>Signs a soul card onto the place of a worn piece.</summary>
public sealed partial class EquipSignaturePanelView : EquipPageView
{
    /// <summary>Cards that he lacks are shown for so many of the levels that he has reached.</summary>
    private const int LevelsShown = 3;

    private const float BesideValues = 50, Alone = 200;

    private readonly List<EquipSoulItemView> soulItemViewList = [];
    private readonly EffectSet effects = new();
    /// <summary>
    /// Null while the signed card is shown and also when the chosen card is not held; the request
    /// then names no bag position.
    /// </summary>
    private InterItem? selectSoulIt;
    private int selectSoulId;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.Signature;

    /// <summary>
    /// Gives 0 when there is no piece or its place bears no signature, which ShowSoulData shows as
    /// the empty state.
    /// </summary>
    private int SignedId => Piece is { } piece ? SignatureSuit.Signed.GetValueOrDefault(piece.mPosition)?.nSoulId ?? 0 : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<EquipSoulItemView>(EquipUpgradeViewData.EquipSelectSoulItem, EquipSelectSoulItem);
        this.Listen<S_C_SignatureResult>(EquipUpgradeViewData.EquipUpdateSignatureData, EquipUpdateSignatureData);
        this.Listen(InterProtocol.cNotifyItemChange, ShowSoulItem);
    }

    protected override IEnumerable<InterItem> Pieces() => Worn(EquipRules.SignaturePositions);

    protected override void ShowPiece(InterItem piece, bool same)
    {
        // Cleared before the rows are filled, because each row compares its own position with this
        // item to decide whether it is marked.
        selectSoulIt = null;
        ShowSoulData(SignedId, is_dress: true);
        ShowSoulItem();
        // Only another piece scrolls the list back; a redraw of the same one keeps the player's
        // place in it.
        if (!same) soulItem_sv.ResetPosition();
    }

    /// <summary>The cards for that place: those in the bag, then those still to be found.</summary>
    private static IEnumerable<(int Id, InterItem? Held)> CardsFor(int place)
    {
        // Keeps the cards of all places and only flags those that fit, because the newest levels
        // are counted over the whole table. A card without an item row drops out, as a comparison
        // with null is false.
        var reached = (from soul in JsonDB.EquipSignatureDBDict.Values
                       let item = JsonDB.Get_itemdefDB(soul._SoulId)
                       where item?._need_level <= My.Character.mLevel
                       select (Id: soul._SoulId, Level: item._need_level, Fits: soul._eqpDressPos == place)).ToList();
        // Each bag entry gives its own row, so one card id can appear twice. A held card above the
        // player's level is left out.
        var held = My.Session.BagItemDic.Values
            .Where(item => InterItemDef.IsSignatureSoulItem(item.mTypeID) && reached.Exists(card => card.Fits && card.Id == item.mTypeID))
            .ToList();
        // Levels are taken before the place is checked. With card levels 30, 40, 50 and 60 all
        // reached, 60, 50 and 40 are kept; if this place has no card of level 60, only 50 and 40
        // remain and 30 does not move up.
        var lacking = reached.GroupBy(card => card.Level).OrderByDescending(level => level.Key).Take(LevelsShown).SelectMany(level => level)
            .Where(card => card.Fits && !held.Exists(item => item.mTypeID == card.Id));
        return [.. held.Select(item => (item.mTypeID, (InterItem?)item)), .. lacking.Select(card => (card.Id, (InterItem?)null))];
    }

    private void ShowSoulItem()
    {
        if (Piece is not { } piece) return;
        // The fill below adds every cell again, so without this the list would keep cells from the
        // previous fill and mark those too.
        soulItemViewList.Clear();
        var cards = CardsFor(piece.mPosition);
        Rows.Fill<EquipSoulItemView, (int Id, InterItem? Held)>(soulItem_grid, EquipSoulItem_pref, cards, (cell, card) =>
        {
            soulItemViewList.Add(cell);
            cell.InitData(card.Id, card.Held);
            // Marks a row only while the sign button is up, so never for the card shown as signed.
            // The position tells two bag entries of one card apart; for a card not held both sides
            // are null and match.
            cell.ShowChosen(signButtonData_go.ActiveSelf && card.Id == selectSoulId && card.Held?.mPosition == selectSoulIt?.mPosition);
        });
    }

    private void EquipSelectSoulItem(EquipSoulItemView cell)
    {
        Global.SetGreyRecursively(signClick_go, InterItemDef.GetItemNumInBag(cell.SoulId) < 1);
        // Compares the cells themselves, so of two rows with the same card only the tapped one is
        // marked.
        soulItemViewList.ForEach(each => each.ShowChosen(each == cell));
        selectSoulIt = cell.SoulIt;
        ShowSoulData(cell.SoulId, is_dress: false);
    }

    /// <param name="is_dress">It is the card that is signed here.</param>
    private void ShowSoulData(int soul_id, bool is_dress)
    {
        // Stores the selection and tests it in one step; an id of 0 hides the card and moves the
        // centre to its lone position.
        var shown = (selectSoulId = soul_id) > 0;
        card_go.SetActive(shown);
        soulItemData_go.SetActive(shown);
        noSoulItemData_go.SetActive(!shown);
        signButtonData_go.SetActive(shown && !is_dress);
        signed_go.SetActive(shown && is_dress);
        center_tf.QXSetX(shown ? BesideValues : Alone);
        if (JsonDB.Get_itemdefDB(soul_id) is not { } item || JsonDB.Get_EquipSignatureDB(soul_id) is not { } soul) return;
        ItemCell.Show(dressSoulItem_tf, soul_id);
        dressSoulName_lbl.Text = item._name;
        power_lbl.Text = Global.GetTip("P&E_S_P&6", soul._ce);
        // The rate counts hundredths of a percent: 8550 is shown as 85.5 and 10000 as 100.
        rate_lbl.Text = Global.GetTip("P&E_S_P&8", (soul._succRate / 100f).ToString("0.#"));
        PriceTag.ShowCost(needMoney_spr, needMoney_lbl, Money.Silver, soul._consumeSilver);
        var suit = new SignatureSuit(soul._suitId);
        suitName_lbl.Text = EquipUtil.GetEffectLabelColor(item._quality) + suit.Title;
        ShowLines(soulAttrItem_grid, TipLine.Of(TipLine.Attributes(soul._attr)));
        ShowLines(suitAttrItem_grid, suit.Lines);
    }

    private void ShowLines(Grid grid, List<TipLine> lines) =>
        Rows.Fill<EquipSignatureAttrItemView, TipLine>(grid, EquipSignatureAttrItem_pref, lines, (view, line) => view.InitData(line));

    private void SignClick()
    {
        if (Piece is null) return;
        if (InterItemDef.GetItemNumInBag(selectSoulId) < 1) Global.Alert(Global.GetTip("NONE_CARD_TIP"));
        else if (JsonDB.Get_itemdefDB(SignedId) is null || JsonDB.Get_EquipSignatureDB(selectSoulId) is not { } soul) ReqSingature();
        else if (SignedId == selectSoulId) Global.Alert(Global.GetTip("P&E_S_P&11"));
        else
        {
            var (chosen, lost) = (ItemName.Of(selectSoulId) + "[-]", ItemName.Of(SignedId) + "[-]");
            Confirm.Ask(Global.GetTip("P&E_S_P&10", chosen, soul._consumeSilver, lost), ReqSingature);
        }
    }

    private void ReqSingature()
    {
        // Looked up again because this may run later, from the confirmation, when the piece in
        // view can be gone.
        if (Piece is not { } piece) return;
        var ask = new C_S_Signature { nSoulCardId = selectSoulId, nPos = piece.mPosition };
        if (selectSoulIt is { } card) ask.nSoulCardPos = card.mPosition;
        ToServer.EquipSystem.SignEquipmentWithSoulCard(ask);
    }

    private void EquipUpdateSignatureData(S_C_SignatureResult? result)
    {
        // A missing result counts as a failure. Only the rows are refilled then, so the selection
        // stays for another try; success goes on to show the newly signed card instead.
        if (result?.nResult != 1)
        {
            ShowSoulItem();
            return;
        }
        effects.Play("zhuangbei_qianmingchenggong_effect", effect_tf);
        RefreshEQItem();
        ShowAgain();
    }

    /// <summary>Every card of a suit counts the others.</summary>
    private void RefreshEQItem()
    {
        foreach (var piece in Pieces()) RefillCell(piece.mPosition);
    }
}
