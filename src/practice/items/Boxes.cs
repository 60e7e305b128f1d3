using System.Runtime.CompilerServices;

namespace Lantern.Practice;

/// <summary>Opens boxes. A feature whose box has no <c>use</c> calls <see cref="Draw"/> or <see cref="Offer"/> with its contents.</summary>
public sealed class Boxes : Service
{
    private const int Window = 84;
    private const int GemPouch = 3054, PedlarsBasket = 6652;

    private readonly ConditionalWeakTable<Player, Offered> offers = [];

    /// <summary>As its row says: all that is listed, any one of it, or a choice.</summary>
    public void Open(Usage box, Pile[] inside)
    {
        if (box.Row._use_param == "any") Draw(box, inside);
        else if (box.Row._use_param == "pick") Offer(box, inside);
        else Empty(box, () => inside);
    }

    /// <summary>Each box holds one of these, by chance; the client shows the draw.</summary>
    public void Draw(Usage box, IReadOnlyList<Pile> inside)
    {
        var got = Empty(box, () => [inside[World.Chance.Next(inside.Count)]]);
        if (got.Length == 0) return;
        var show = new DisItem.DisplayPanel { listAllItem = [.. inside.Select(Shown)], listRealGet = [.. got.Select(Shown)] };
        box.Player.Tell(Window, 1, show);

        static DisItem.ItemInfo Shown(Pile pile) => new() { nItemId = pile.Item, nCount = pile.Count };
    }

    /// <summary>He may take one of these. The box stays his until he has chosen.</summary>
    public void Offer(Usage box, IReadOnlyList<Pile> inside)
    {
        offers.AddOrUpdate(box.Player, new Offered(box, inside));
        box.Player.Tell(new DisItem.Msg_S2C_DisItem_Optional_Award
        {
            TreasureBoxId = box.Piece.Type,
            awardList = [.. inside.Select(pile => new CommonSpace.AwardItemNode
            {
                nItemID = pile.Item, nItemMinNum = pile.Count, nItemMaxNum = pile.Count,
            })],
        });
    }

    protected internal override void Furnish(Player player) => player.Reward(new Pile(GemPouch, 7), new Pile(PedlarsBasket, 2));

    /// <summary>Nobody looks for a box that he has forgotten.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Functions.Bag] = player.Role.Items.Any(place => Bags.IsInBag(place.Key) && MayOpen(player, place.Value.Type)) ? 1 : 0;

    private static bool MayOpen(Player player, int type) =>
        JsonDB.Get_itemdefDB(type) is { _sf_type: Using.Box } row && player.Level >= row._need_level;

    [Answer("DisItem", 100)]
    private void Choose(Player player, DisItem.Msg_C2S_DisItem_Optional_Choice ask)
    {
        if (!offers.TryGetValue(player, out var offer) || ask.nIndex < 1 || ask.nIndex > offer.Inside.Count) return;
        offers.Remove(player);
        var chosen = offer.Inside[ask.nIndex - 1];
        // The bag may have been arranged since.
        var (position, piece) = World.Get<Bags>().HomeOf(player, offer.Box.Piece.Type).Of(player)
            .Where(place => place.Value.Type == offer.Box.Piece.Type).OrderBy(place => place.Value != offer.Box.Piece).FirstOrDefault();
        if (piece is null) player.Refuse("Relive_MoneyTip", offer.Box.Row._name);
        else Empty(offer.Box with { Position = position, Piece = piece, Count = Math.Min(offer.Box.Count, piece.Count) }, () => [chosen]);
    }

    /// <summary>Opens as many as there is room for, and answers what came out.</summary>
    private Pile[] Empty(Usage box, Func<Pile[]> next)
    {
        Pile[] got = [];
        var opened = 0;
        for (; opened < box.Count; opened++)
        {
            Pile[] more = [.. Pile.Sum([.. got, .. next().Select(pile => pile with { Bound = box.Piece.Bound })])];
            if (!World.Get<Bags>().HasRoom(box.Player, more)) break;
            got = more;
        }
        if (opened > 0) box.Spend(opened);
        box.Player.Reward(got);
        if (opened < box.Count) Bags.RefuseFull(box.Player);
        return got;
    }

    private sealed record Offered(Usage Box, IReadOnlyList<Pile> Inside);
}
