using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player who is old enough for the auction house.</summary>
public abstract class AtTheMarket : AtTheBag
{
    protected const int Stone = 3001, Hay = 4601, Feather = 4801, Chest = 1501;

    protected AtTheMarket()
    {
        Command("/level 30");
        Hands.Wait(2);
    }

    protected AuctionHouse House => World.Server.World.Get<AuctionHouse>();

    protected static AuctionBagItemData Thing(int type) =>
        Ui.Root.GetAllBelow<AuctionBagItemData>(inactive: false).Single(cell => cell.mLogic.mInterItem.mTypeID == type);

    /// <summary>With nothing in the bag but ten of each of these.</summary>
    protected void Enter(string tab, params int[] things)
    {
        Open();
        foreach (var (place, type) in things.Index()) Lay(place, type, Math.Min(10, Bags.Most(type)));
        Press("showMarket_go");
        if (tab != "Buy") Press(tab);
    }

    protected void Press(Node node)
    {
        Tap(node);
        Hands.Wait(0.6f);
    }

    /// <summary>Lets the present state of a good end now.</summary>
    protected void Hurry(Lot lot)
    {
        lot.Ends = World.Server.World.Seconds;
        Hands.Wait(1.5f);
    }
}
