using StoneInlay;

namespace Lantern.Practice;

/// <summary>Gems are set into the places where gear is worn, raised there and taken out again.</summary>
public sealed partial class Gems : Service
{
    /// <summary>Those whom the server leads have filled one more hole in so many levels.</summary>
    private const int LevelsToAGem = 20;

    public override int Function => Functions.Gems;

    private static int[] Places => Fittings.Places(Fittings.Public._canInlayGemPos);

    /// <summary>Each hole with the quality of piece that opens it.</summary>
    private static IEnumerable<(int Hole, int Quality)> Holes =>
        Fittings.Public._inlayHoleOpenRule.Select(rule => Parse.Numbers(rule)).Select(rule => (rule[0], rule[1]));

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var gem in Set(player)) traits.Add(JsonDB.Get_itemdefDB(gem)?._attributes ?? []);
    }

    protected internal override void Furnish(Player player)
    {
        foreach (var (i, place) in Places.Take(4).Index()) Fill(player, place, holes: 2 - i % 2);
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        foreach (var place in Places) Fill(member, place, member.Level / LevelsToAGem);
    }

    private static IEnumerable<int> Set(Player player) => Fittings.InUse(player).SelectMany(worn => worn.Fitting.Gems.Values);

    private static IEnumerable<int> KindsAt(int place) => Fittings.Public._inlayCanDressPos
        .Select(rule => Parse.Numbers(rule)).Where(rule => rule.Skip(1).Contains(place)).Select(rule => rule[0]);

    private static IEnumerable<int> GemsFor(int place) => GemRecipes.Grades(KindsAt(place));

    private static bool IsOpen(itemdefDB piece, int hole) => Holes.Any(rule => rule.Hole == hole && piece._quality >= rule.Quality);

    /// <summary>The first holes take the finer gems.</summary>
    private static void Fill(Player player, int place, int holes)
    {
        if (Fittings.Worn(player, place) is not { } piece) return;
        foreach (var (i, gem) in GemsFor(place).Take(holes).Reverse().Index().Where(gem => IsOpen(piece, gem.Index + 1)))
        {
            Fittings.At(player, place).Gems.TryAdd(i + 1, gem);
        }
    }

    /// <summary>What was done to a place that takes gems and holds a piece; else he is told.</summary>
    private static Fitting? At(Player player, int place)
    {
        if (Places.Contains(place) && Fittings.Worn(player, place) is not null) return Fittings.At(player, place);
        player.Refuse("E_dress_equip");
        return null;
    }

    private static Pile GemIn(Fitting fitting, int hole) => new(fitting.Gems[hole], 1) { Bound = fitting.BoundGems.Contains(hole) };

    [Answer("stone_inlay", 100)]
    private void TellHoles(Player player)
    {
        player.Tell(new Msg_S2C_StoneInlay_Update_Main_Info { posList = [.. Places.Select(Entry)] });

        sStoneInlayEquipInfo Entry(int place)
        {
            var gems = player.Keep<WornPlaces>().Places.GetValueOrDefault(place)?.Gems ?? [];
            return new()
            {
                nPos = place,
                bCanInlay = Fittings.Worn(player, place) is not null,
                nStoneType = [.. KindsAt(place)],
                stoneList = [.. Holes.Select(rule => new sStoneInlayStoneInfo
                {
                    nStonePos = rule.Hole, nItemID = gems.GetValueOrDefault(rule.Hole),
                })],
            };
        }
    }

    [Answer("stone_inlay", 101)]
    private void Inlay(Player player, Msg_C2S_StoneInlay_Notify_Inlay ask)
    {
        var bags = World.Get<Bags>();
        if (At(player, ask.nPos) is not { } fitting) return;
        var loose = bags.Bag(player).Has(ask.nBagStonePos) ? player.Role.Items.GetValueOrDefault(ask.nBagStonePos) : null;
        if (!IsOpen(Fittings.Worn(player, ask.nPos)!, ask.nStonePos)) player.Refuse("GEM_HOLE_LOCKED");
        else if (!GemsFor(ask.nPos).Any(gem => gem == loose?.Type)) player.Refuse("GEM_DOES_NOT_FIT");
        else
        {
            // With a full bag the old gem could not be taken out first.
            Pile[] old = fitting.Gems.ContainsKey(ask.nStonePos) ? [GemIn(fitting, ask.nStonePos)] : [];
            var gem = bags.TakeFrom(player, ask.nBagStonePos, 1);
            fitting.Gems[ask.nStonePos] = gem.Type;
            if (gem.Bound) fitting.BoundGems.Add(ask.nStonePos);
            else fitting.BoundGems.Remove(ask.nStonePos);
            player.Reward(old);
            Improved(player, ask.nPos);
        }
    }

    [Answer("stone_inlay", 102)]
    private void Extract(Player player, Msg_C2S_StoneInlay_Notify_Extract ask)
    {
        if (At(player, ask.nPos) is not { } fitting) return;
        if (!fitting.Gems.ContainsKey(ask.nStonePos)) player.Refuse("GEM_HOLE_IS_EMPTY");
        else if (World.Get<Bags>().Give(player, GemIn(fitting, ask.nStonePos)))
        {
            fitting.Gems.Remove(ask.nStonePos);
            Changed(player, ask.nPos);
        }
    }

    private void Improved(Player player, int place)
    {
        Changed(player, place);
        player.Did(Deed.Played, Function);
        player.Did(Deed.Reached, Function, Set(player).Count());
    }

    private void Changed(Player player, int place)
    {
        player.Tell(Fittings.GemSummary(player, place));
        TellHoles(player);
        player.Renew();
    }
}
