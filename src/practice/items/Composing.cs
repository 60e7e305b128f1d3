namespace Lantern.Practice;

/// <summary>Makes things of other things, by the recipes of <c>FusionSystem</c>.</summary>
public sealed class Composing : Service
{
    private const int Window = 19;

    [Answer]
    private void Merge(Player player, cReqGemStoneFusion ask)
    {
        if (JsonDB.Get_FusionSystemDB(ask.typeid) is { } recipe && recipe._type == ask.type) Make(player, recipe, ask.num);
    }

    [Answer("fusion", 101)]
    private void MergeAll(Player player, Fusionsystem.C_S_OneKeyFusion ask)
    {
        if (JsonDB.FusionSystemDBDict.Values.FirstOrDefault(row => row._mergeID == ask.nNeedMergeItemID) is { } recipe) Make(player, recipe, ask.nNum);
    }

    private void Make(Player player, FusionSystemDB recipe, int times)
    {
        if (times is < 1 or > 999) return;
        var bags = World.Get<Bags>();
        var made = new Pile(recipe._mergeID, times);
        if (!bags.HasRoom(player, made) || !bags.Take(player, recipe._consume.Select(part => new Pile(part._key, part._value * times)))) return;
        bags.Give(player, made);
        player.Tell(Window, 1, new Fusionsystem.Fusionsystem { windowparam = 1 });
    }
}
