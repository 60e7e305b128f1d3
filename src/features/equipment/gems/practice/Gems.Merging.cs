using StoneInlay;

namespace Lantern.Practice;

// Raising a gem that is set, and merging the loose ones.
public sealed partial class Gems
{
    /// <summary>Merging all loose gems for a place: what that takes, and what he has more of in the end.</summary>
    private static (Pile[] Cost, Pile[] Made) Plan(Player player, int place)
    {
        var change = GemRecipes.MergingAll(KindsAt(place), player.Count);
        var piles = change.Select(entry => new Pile(entry.Key, entry.Value)).ToList();
        var cost = piles.Where(pile => pile.Count < 0).Select(pile => pile with { Count = -pile.Count });
        return ([.. cost], [.. piles.Where(pile => pile.Count > 0)]);
    }

    /// <summary>The gem in the hole is one of those that the recipe takes.</summary>
    [Answer("stone_inlay", 103)]
    private void Raise(Player player, Msg_C2S_StoneInlay_Notify_LvUp ask)
    {
        if (At(player, ask.nPos) is not { } fitting) return;
        if (!fitting.Gems.TryGetValue(ask.nStonePos, out var gem)) player.Refuse("GEM_HOLE_IS_EMPTY");
        else if (!IsOpen(Fittings.Worn(player, ask.nPos)!, ask.nStonePos)) player.Refuse("GEM_HOLE_LOCKED");
        else if (GemRecipes.Of(gem) is not [_, ..] recipe) player.Refuse("GEM_IS_FINEST");
        else
        {
            Pile[] cost = [.. recipe.Select(part => new Pile(part._key, part._key == gem ? part._value - 1 : part._value))];
            var binds = World.Get<Bags>().TakesBound(player, cost);
            if (!player.Pay(cost)) return;
            fitting.Gems[ask.nStonePos] = GemRecipes.Next(gem);
            if (binds) fitting.BoundGems.Add(ask.nStonePos);
            Improved(player, ask.nPos);
        }
    }

    [Answer("stone_inlay", 104)]
    private void MergeAll(Player player, Msg_C2S_StoneInlay_Notify_Auto_Fusion ask)
    {
        var (cost, made) = Plan(player, ask.nPos);
        if (made.Length == 0) player.Refuse("P&G_O_K_C_P&6");
        else if (World.Get<Costs>().Trade(player, cost, made)) TellHoles(player);
    }

    [Answer("stone_inlay", 105)]
    private void TryMerging(Player player, Msg_C2S_StoneInlay_Notify_Dummy_Auto_Fusion ask) =>
        player.Tell(new Msg_S2C_StoneInlay_Answer_Dummy_Auto_Fusion_Result
        {
            stoneList = [.. Plan(player, ask.nPos).Made
                .Select(gem => new sStoneInlayAutoFusionInfo { nItemID = gem.Item, nCount = gem.Count })],
        });
}
