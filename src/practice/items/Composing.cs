namespace Lantern.Practice;

/// <summary>Makes things of other things, by the recipes of <c>FusionSystem</c>.</summary>
public sealed class Composing : Service
{
    private const int Window = 19;
    private const int WolfFang = 1201, ChippedRuby = 1401;

    protected internal override void Furnish(Player player) => player.Reward(new Pile(WolfFang, 10), new Pile(ChippedRuby, 7));

    [Answer]
    private void Merge(Player player, cReqGemStoneFusion ask)
    {
        if (JsonDB.Get_FusionSystemDB(ask.typeid) is { } recipe && recipe._type == ask.type) Make(player, recipe, ask.num);
    }

    [Answer("fusion", 101)]
    private void MergeAll(Player player, Fusionsystem.C_S_OneKeyFusion ask)
    {
        var recipe = JsonDB.FusionSystemDBDict.Values.FirstOrDefault(row => row._mergeID == ask.nNeedMergeItemID);
        if (recipe is not null) Make(player, recipe, ask.nNum);
    }

    /// <summary>False when it was refused, and nothing was taken.</summary>
    public bool Make(Player player, FusionSystemDB recipe, int times)
    {
        // The recipes of gear name only their fee; the pieces that they take are the forge's business.
        if (times < 1 || recipe._type is >= 200 and <= 300 || !player.Needs(Functions.Merging)) return false;
        var cost = Parse.Piles(recipe._consume).Select(part => part * times);
        if (!World.Get<Costs>().Trade(player, cost, new Pile(recipe._mergeID, times))) return false;
        player.Did(Deed.Played, Functions.Merging, times);
        player.Tell(Window, 1, new Fusionsystem.Fusionsystem { windowparam = 1 });
        return true;
    }
}
