using Wing;

namespace Lantern.Practice;

/// <summary>
/// The array of the wings. A talisman wants a partner of a certain kind in a certain trigram, and raises the wings while it is
/// there; its attributes grow in the trigrams that they are marked with.
/// </summary>
public sealed class WingTrigrams : TrigramArray, IWingBonus
{
    private const int Fusing = 1, Transforming = 2, MostAdded = 2;

    public override int Function => 123402;

    protected override int First => 23900;

    protected override int BagStart => 23000;

    protected override int Pouch => 4851;

    protected override bool Replaces => false;

    protected override (string Trigrams, string Yang, string Yin) Cells =>
        JsonDB.Get_refineSpirit_publicDB(1) is { } row ? (row._guaItemId, row._sun_exp, row._shade_exp) : ("", "", "");

    /// <summary>What the array adds to the wings, in hundredths of a percent.</summary>
    public int WingBonus(Player player) => FromTrigrams(player) + FromPartners(player);

    protected internal override void Furnish(Player player)
    {
        var levels = player.Keep<WingTrigramLevels>();
        (levels.Of(First).Level, levels.Of(First + 1).Level, levels.Of(First + 2).Experience) = (3, 2, [10, 20]);
        int[] worn = [270004, 273003, 272005, 271002], spare = [270002, 271003, 272001, 272003, 273001, 270005, 271001];
        foreach (var (i, type) in worn.Index()) player.Role.Items[First + i] = World.Get<Bags>().Pieces(new Pile(type, 1)).Single();
        var first = player.Role.Items[First].Keep<Talisman>();
        (first.PartnerIn, first.PartnerKind) = (First + 1, 4);
        first.More[0] = first.More[0] with { Mark = First };
        player.Reward(spare.Select(type => new Pile(type, 1)));
    }

    protected override TrigramLevels Levels(Player player) => player.Keep<WingTrigramLevels>();

    protected override TrigramLevel? RowOf(int trigram, int level) =>
        TrigramLevel.Of(JsonDB.Get_GossipArrayDB(trigram * TrigramLevel.Levels + level));

    protected override bool Owns(int type) => JsonDB.Get_SpiritSymbolDB(type) is not null;

    protected override string YieldOf(int type) => JsonDB.Get_SpiritSymbolDB(type)?._decompose ?? "";

    /// <summary>Only trigrams that are open at that level, so that the wish can be met.</summary>
    protected override void Attune(Talisman talisman, int level)
    {
        var open = Trigrams.Where(trigram => RowOf(trigram, 1)!.OpenLevel <= level).ToArray();
        var kinds = JsonDB.SpiritSymbolDBDict.Values.Select(row => row._type).Distinct().ToArray();
        var wishes = open.SelectMany(trigram => kinds.Select(kind => (trigram, kind)))
            .Where(wish => wish != (talisman.PartnerIn, talisman.PartnerKind)).ToArray();
        (talisman.PartnerIn, talisman.PartnerKind) = wishes[World.Chance.Next(wishes.Length)];
    }

    protected override int KindThatLights(Item piece, Talisman talisman) => talisman.PartnerKind;

    protected override int Extra(Talisman.Added more, int place) => more.Mark == place ? (more.Amount + 1) / 2 : 0;

    private int FromTrigrams(Player player) =>
        Trigrams.Where(trigram => IsReady(player, trigram)).Sum(trigram => Parse.Number(Row(player, trigram).Bonus));

    private int FromPartners(Player player) => Worn(player).Where(slot => HasPartner(player, slot.Piece))
        .Sum(slot => TalismanRules.PartnerBonus(JsonDB.Get_itemdefDB(slot.Piece.Type)!._quality) ?? 0);

    private static bool HasPartner(Player player, Item piece) => piece.Peek<Talisman>() is { PartnerIn: var place, PartnerKind: var kind }
        && player.Role.Items.TryGetValue(place, out var partner) && JsonDB.Get_SpiritSymbolDB(partner.Type)?._type == kind;

    private gossipArrayData State(Player player, int trigram)
    {
        var state = player.Keep<WingTrigramLevels>().Of(trigram);
        return new()
        {
            nId = trigram, nLevel = state.Level,
            expList = [.. Bars(player, trigram).Select(bar => new expData { nId = bar.Kind, nExp = bar.Experience })],
        };
    }

    [Answer("Wing", 200)]
    private void Show(Player player)
    {
        player.Tell(new S_C_RefineSpiritPanel
        {
            nCe = Power(player), nWingAdd = WingBonus(player), gossipArrayList = [.. Trigrams.Select(trigram => State(player, trigram))],
        });
    }

    [Answer("Wing", 201)]
    private void Grow(Player player, C_S_ClickGossipLevel ask)
    {
        if (!Grow(player, ask.nId, ask.nType, ask.nItemId, ask.bSelectAll)) return;
        player.Tell(new S_C_GossipLevel { gossipArray = State(player, ask.nId), nCe = Power(player), nType = ask.nType });
    }

    [Answer("Wing", 202)]
    private void Handle(Player player, C_S_SpiritSymbol ask)
    {
        if (!Handle(player, ask.nType, ask.nStarPos, ask.nTargetPos, ask.nDecomType)) return;
        player.Tell(new S_C_RetOperate { nType = ask.nType, nResult = 1, nCe = Power(player) });
    }

    [Answer("Wing", 203)]
    private void Change(Player player, C_S_SpiritSymbolFusionTransform ask)
    {
        int[] locked = ask.nLockAttr > 0 ? [ask.nLockAttr] : [];
        var fusion = new Fusion(ask.nTargetPos, ask.nAssistPos, ask.nAssistSelectAttr, locked, MostAdded, ask.bSelectAutoBuy);
        var done = ask.nType switch
        {
            Fusing => Fuse(player, fusion, piece => FusionCost(piece, locked.Length > 0)),
            Transforming => Transform(player, ask.nTargetPos, ask.bSelectAutoBuy),
            _ => false,
        };
        if (done) player.Tell(new S_C_SpiritSymbolFusionTransform { nType = ask.nType, nResult = 1, nCe = Power(player) });
    }

    /// <summary>The second thing pays for a lock.</summary>
    private static IEnumerable<Pile> FusionCost(Item piece, bool locks) =>
        Parse.Piles(JsonDB.Get_SpiritSymbolDB(piece.Type)!._costInfo4).Take(locks ? 2 : 1);

    private bool Transform(Player player, int place, bool buy)
    {
        var piece = Bag.Has(place) || Trigrams.Contains(place) ? player.Role.Items.GetValueOrDefault(place) : null;
        if (piece is null) return player.Refuse("TRIGRAM_GONE");
        var row = JsonDB.Get_SpiritSymbolDB(piece.Type)!;
        if (!player.Pay(Parse.Piles($"{row._costInfo1}|{row._costInfo3}"), buy)) return false;
        Attune(piece.Keep<Talisman>(), player.Level);
        Changed(player, place);
        return true;
    }

    [Answer("Wing", 204)]
    private void Sum(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        player.Tell(new S_C_RefineSpiritAllAttr
        {
            nGossipArrayAdd = FromTrigrams(player), nSoulChainAdd = FromPartners(player),
            attributeList = [.. traits.All.Select(trait => new sAttribute { key = trait.Key, value = trait.Value })],
        });
    }
}
