using GodWeapon;

namespace Lantern.Practice;

/// <summary>
/// The array of the divine weapons: one trigram and one kind of symbol for each. The signs on a symbol raise its weapon; all
/// symbols together make suits.
/// </summary>
public sealed class WeaponSymbols : TrigramArray, IWeaponBonus
{
    public override int Function => 221702;

    protected override int First => 24900;

    protected override int BagStart => 24000;

    protected override int Pouch => 4852;

    protected override bool Replaces => true;

    private static int MostAdded => JsonDB.Get_godWeapon_refineSpiritDB(1)!._spirit_appAttr_max_num;

    protected override (string Trigrams, string Yang, string Yin) Cells =>
        JsonDB.Get_godWeapon_refineSpiritDB(1) is { } row ? (row._guaItemId, row._sun_exp, row._shade_exp) : ("", "", "");

    /// <summary>What the trigram of a weapon and the signs in it add to that weapon, in hundredths of a percent.</summary>
    public int WeaponBonus(Player player, int weapon)
    {
        var trigram = First + weapon - 1;
        if (!Trigrams.Contains(trigram) || !IsReady(player, trigram)) return 0;
        var symbol = player.Role.Items.GetValueOrDefault(trigram);
        return Parse.Number(Row(player, trigram).Bonus) + (symbol is null ? 0 : TalismanRules.WeaponBonus(SignsOf(symbol)));
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        base.AddTraits(player, traits);
        if (Trigrams.All(trigram => IsReady(player, trigram)))
        {
            var lowest = Trigrams.Min(trigram => Levels(player).Of(trigram).Level);
            foreach (var (_, gifts) in TalismanRules.ArrayLevels.Where(level => level.Level == lowest)) traits.Add(gifts);
        }
        var suits = TalismanRules.Suits([.. Worn(player).Select(slot => SignsOf(slot.Piece))]);
        if (suits > 0) traits.Add(TalismanRules.SuitGifts[suits - 1]);
    }

    protected internal override void Furnish(Player player)
    {
        player.Keep<WeaponTrigramLevels>().Of(First).Level = 2;
        player.Role.Items[First] = World.Get<Bags>().Pieces(new Pile(274301, 1)).Single();
        int[] spare = [274401, 274201, 274102, 274302, 274503, 274204, 274105, 274306];
        player.Reward(spare.Select(type => new Pile(type, 1)));
    }

    protected override TrigramLevels Levels(Player player) => player.Keep<WeaponTrigramLevels>();

    protected override TrigramLevel? RowOf(int trigram, int level) =>
        TrigramLevel.Of(JsonDB.Get_godWeapon_gossipArrayDB(trigram * TrigramLevel.Levels + level));

    protected override bool Owns(int type) => JsonDB.Get_godWeapon_spiritSymbolDB(type) is not null;

    /// <summary>The weapon of the trigram is awake.</summary>
    protected override bool IsAwake(Player player, int trigram, bool tell = false)
    {
        var weapon = trigram - First + 1;
        if (GodWeapons.IsAwake(player, weapon)) return true;
        return tell && player.Refuse("ShenBingLianLingPanel_Tip_15", JsonDB.Get_godWeapon_baseDB(weapon)?._name ?? "");
    }

    protected override string YieldOf(int type) => JsonDB.Get_godWeapon_spiritSymbolDB(type)?._decompose ?? "";

    protected override bool Fits(Item piece, int trigram) => PlaceOf(piece) == trigram;

    protected override bool CanFuse(Item piece, Item other) => PlaceOf(piece) == PlaceOf(other);

    protected override int MarkOf(int signs) => 1 + World.Chance.Next(signs);

    /// <summary>Its own weapon, as soon as it bears signs enough to raise it.</summary>
    protected override int KindThatLights(Item piece, Talisman talisman) =>
        TalismanRules.WeaponBonus(SignsOf(piece)) > 0 ? JsonDB.Get_godWeapon_spiritSymbolDB(piece.Type)!._type : 0;

    private static int PlaceOf(Item piece) => JsonDB.Get_godWeapon_spiritSymbolDB(piece.Type)?._array_id ?? 0;

    private static int SignsOf(Item symbol) => symbol.Peek<Talisman>()?.More.Sum(more => more.Mark) ?? 0;

    private gossipArrayData State(Player player, int trigram)
    {
        var state = player.Keep<WeaponTrigramLevels>().Of(trigram);
        return new()
        {
            nId = trigram, nLevel = state.Level, bActiveGodWeapon = IsAwake(player, trigram),
            expList = [.. Bars(player, trigram).Select(bar => new expData { nId = bar.Kind, nExp = bar.Experience })],
        };
    }

    [Answer("GodWeapon", 104)]
    private void Show(Player player)
    {
        var trigrams = Trigrams.Select(trigram => State(player, trigram));
        player.Tell(new S_C_RefineSpiritPanel { nCe = Power(player), gossipArrayList = [.. trigrams] });
    }

    [Answer("GodWeapon", 105)]
    private void Grow(Player player, C_S_ClickGossipLevel ask)
    {
        if (!Grow(player, ask.nId, ask.nType, ask.nItemId, ask.bSelectAll)) return;
        player.Tell(new S_C_GossipLevel { gossipArray = State(player, ask.nId), nCe = Power(player), nType = ask.nType });
    }

    [Answer("GodWeapon", 106)]
    private void Handle(Player player, C_S_SpiritSymbol ask)
    {
        if (!Handle(player, ask.nType, ask.nStarPos, ask.nTargetPos, ask.nDecomType)) return;
        player.Tell(new S_C_RetOperate { nType = ask.nType, nResult = 1, nCe = Power(player) });
    }

    [Answer("GodWeapon", 107)]
    private void Change(Player player, C_S_SpiritSymbolFusionTransform ask)
    {
        int[] locked = [.. ask.nLockAttr.Distinct()];
        var fusion = new Fusion(ask.nTargetPos, ask.nAssistPos, ask.nAssistSelectAttr, locked, MostAdded, ask.bSelectAutoBuy);
        if (!Fuse(player, fusion, piece => FusionCost(piece, locked.Length))) return;
        player.Tell(new S_C_SpiritSymbolFusionTransform { nResult = 1, nCe = Power(player) });
    }

    private static IEnumerable<Pile> FusionCost(Item piece, int locks)
    {
        var row = JsonDB.Get_godWeapon_spiritSymbolDB(piece.Type)!;
        foreach (var tiers in new[] { row._costInfo4, row._costInfo5 })
        {
            if (Parse.Groups(tiers) is not [.., var last] all) continue;
            if ((all.ElementAtOrDefault(locks) ?? last) is [var thing, > 0 and var count]) yield return new(thing, count);
        }
    }

    [Answer("GodWeapon", 108)]
    private void Sum(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        player.Tell(new S_C_RefineSpiritAllAttr
        {
            attributeList = [.. traits.All.Select(trait => new sAttribute { key = trait.Key, value = trait.Value })],
        });
    }
}
