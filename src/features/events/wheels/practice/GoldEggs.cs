using CommonSpace;
using GameActivity;

namespace Lantern.Practice;

/// <summary>Eight eggs a week. A purchase earns the blow that breaks one, and no two hold the same.</summary>
public sealed class GoldEggs : EarnedDraws
{
    private const int Eggs = 8;
    private const int Broken = 1;

    public override int Function => 10020;

    protected override int Price => 30;

    protected override int Most => Eggs;

    [Answer("GameActivity", 910)]
    protected override void Show(Player player)
    {
        var opened = player.Today<BrokenEggs>();
        player.Tell(new S_2_C_SmashGoldEgg_Base_Data
        {
            nRemainCount = DrawsLeft(player), nRechargeSum = Spent(player) % Price, nSingleRecharge = PriceOfNext(player),
            nRemainTime = World.Get<EventHub>().SecondsOfWeek, strDesc = Starter.Say("EGGS_HELP", Price, Eggs),
            awards = [.. Enumerable.Range(0, Pond.Count).Select(Award)],
            eggList = [.. Enumerable.Range(1, Eggs).Select(egg => opened.TryGetValue(egg, out var place)
                ? new GoldEggInfo { nIndex = egg, nState = Broken, award = Award(place) }
                : new GoldEggInfo { nIndex = egg })],
        });
    }

    protected internal override void Furnish(Player player)
    {
        base.Furnish(player);
        player.Today<BrokenEggs>()[2] = 0;
        player.Today<EarnedDrawsTaken>()[Function] = 1;
    }

    /// <summary>0 when he has earned a blow for every egg: purchases bring no more in this week.</summary>
    private int PriceOfNext(Player player) => Spent(player) < Price * Eggs ? Price : 0;

    private ItemNode Award(int place) => new() { nItemID = Pond[place].Item, nCount = Pond[place].Count };

    [Answer("GameActivity", 911)]
    private void Break(Player player, C_S_SmashGoldEgg_Action ask)
    {
        var opened = player.Today<BrokenEggs>();
        if (ask.nIndex is < 1 or > Eggs || opened.ContainsKey(ask.nIndex) || !Take(player)) return;
        var place = Pond.Draw(World.Chance, place => !opened.ContainsValue(place));
        opened[ask.nIndex] = place;
        player.Reward(Pond[place]);
        player.Did(Deed.Played, Function);
        player.Tell(new S_2_C_SmashGoldEgg_Action_Res
        {
            nIndex = ask.nIndex, nRemainCount = DrawsLeft(player), nSingleRecharge = PriceOfNext(player), award = Award(place),
        });
    }

    /// <summary>By egg, the place of its prize.</summary>
    public sealed class BrokenEggs : Weekly;
}
