/*
 * Answers signing requests and turns signed cards into traits. Sign passes the request to Signs,
 * which checks it, takes the silver, rolls the chance, takes the card and writes its id into the
 * fitting of that place. That Soul id is the state everything here shares: Signed reads it back
 * for AddTraits, and Furnish and Outfit fill it through Grant, without price or chance.
 */
using EquipSystem;

namespace Lantern.Practice;

/// <summary>Soul cards are signed onto the places where gear is worn; several of one suit give more.</summary>
public sealed class Signatures : Service
{
    /// <summary>
    /// The scale of _succRate: at 8500, a roll below 8500 succeeds.
    /// </summary>
    private const int Certain = 10_000;

    public override int Function => 104804;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var suit in Signed(player).GroupBy(soul => soul._suitId))
        {
            traits.Add(suit.SelectMany(soul => soul._attr));
            // Steps add up. With four cards of a suit signed and steps at 2 and 4, both steps give
            // their attributes.
            traits.Add(JsonDB.EquipSignatureSuitDBDict.Values.Where(step => step._suitId == suit.Key && step._num <= suit.Count())
                .SelectMany(step => step._attr));
        }
    }

    /// <summary>Three plain cards signed, and in the bag a finer one for the first place and the fourth of the suit.</summary>
    protected internal override void Furnish(Player player)
    {
        var cards = Fittings.Places(Fittings.Public._canSignatureDressPos).Select(CardsFor).ToList();
        // CardsFor sorts by power, so the first entry is the weakest card and the last the
        // strongest. This method needs at least four places with a card each, as it indexes the
        // fourth.
        foreach (var soul in cards.Take(3).Select(fitting => fitting[0])) Grant(player, soul);
        player.Reward(new Pile(cards[0][^1]._SoulId, 1), new Pile(cards[3][0]._SoulId, 1));
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        foreach (var place in Fittings.Places(Fittings.Public._canSignatureDressPos)) Grant(member, CardsFor(place)[0]);
    }

    private static EquipSignatureDB[] CardsFor(int place) =>
        [.. JsonDB.EquipSignatureDBDict.Values.Where(soul => soul._eqpDressPos == place).OrderBy(soul => soul._soulPower)];

    private static void Grant(Player player, EquipSignatureDB soul)
    {
        // Fills only a place whose Soul is 0, so a grant cannot replace a signature.
        if (Fittings.At(player, soul._eqpDressPos) is { Soul: 0 } fitting) fitting.Soul = soul._SoulId;
    }

    /// <summary>
    /// A fitting whose Soul has no signature row yields null, which OfType drops, so unsigned
    /// places are not counted.
    /// </summary>
    private static IEnumerable<EquipSignatureDB> Signed(Player player) =>
        Fittings.InUse(player).Select(worn => JsonDB.Get_EquipSignatureDB(worn.Fitting.Soul)).OfType<EquipSignatureDB>();

    [Answer("EquipSystem", 130)]
    private void Sign(Player player, C_S_Signature ask)
    {
        var signed = Signs(player, ask) ? new EquipSignatureNode { nDressPos = ask.nPos, nSoulId = ask.nSoulCardId } : null;
        player.Tell(new S_C_SignatureResult { nResult = signed is null ? 0 : 1, data = signed });
    }

    /// <summary>A failure costs the silver; the card stays his, and so does the old signature.</summary>
    private bool Signs(Player player, C_S_Signature ask)
    {
        var card = new Pile(ask.nSoulCardId, 1);
        if (JsonDB.Get_EquipSignatureDB(card.Item) is not { } soul || !player.Has(card)) return player.Refuse("NONE_CARD_TIP");
        if (soul._eqpDressPos != ask.nPos) return player.Refuse("SIGNATURE_OTHER_PLACE");
        if (Fittings.Worn(player, ask.nPos) is null) return player.Refuse("E_dress_equip");
        var fitting = Fittings.At(player, ask.nPos);
        if (fitting.Soul == card.Item) return player.Refuse("P&E_S_P&11");
        if (!player.NeedsLevel(JsonDB.Get_itemdefDB(card.Item)?._need_level ?? 0)) return false;
        // Everything that can be refused for free is checked above this line. Past it the silver
        // is spent, and a failed roll does not return it.
        if (!player.Pay(new Pile(Money.Silver, soul._consumeSilver))) return false;
        player.Did(Deed.Played, Function);
        if (World.Chance.Next(Certain) >= soul._succRate) return player.Refuse("SIGNATURE_FAILED");
        var bags = World.Get<Bags>();
        // The named position is used only if it holds this very card; otherwise the card is taken
        // from wherever the bag has it, so an outdated position cannot cost another item.
        var named = ask.nSoulCardPosSpecified && Bags.Owns(player, ask.nSoulCardPos, card.Item) is not null;
        if (named) bags.TakeFrom(player, ask.nSoulCardPos, 1);
        else bags.Take(player, card);
        fitting.Soul = card.Item;
        player.Renew();
        // Counts after the new id is written, so the card just signed is included.
        player.Did(Deed.Reached, Function, Signed(player).Count());
        return true;
    }
}
