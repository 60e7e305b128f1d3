using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player whose bag holds what the test lays into it.</summary>
public abstract class AtTheBag : MainScreen
{
    protected static EquipBagView Bag => Ui.Root.GetBelow<EquipBagView>(inactive: false)!;

    protected Bags Bags => World.Server.World.Get<Bags>();

    protected static roleBagItemView Cell(ItemShelf shelf, int index) =>
        shelf.Node.GetBelow<RecycledList>()!.Cells[index].Get<roleBagItemView>()!;

    /// <summary>The bag, with nothing in it but these.</summary>
    protected void Open(params (int Place, int Type)[] things)
    {
        var before = Session.BagItemDic.Keys.ToArray();
        foreach (var place in before) Player.Role.Items.Remove(place);
        Bags.Tell(Player, before);
        foreach (var (place, type) in things) Lay(place, type);
        Press("Bag");
    }

    protected void Lay(int place, int type, int count = 1)
    {
        Player.Role.Items[place] = Bags.Pieces(new Pile(type, count)).Single();
        Bags.Tell(Player, place);
        Hands.Wait(0.1f);
    }

    protected void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.6f);
    }

    protected void TapCell(ItemShelf shelf, int index, bool twice = false)
    {
        shelf.scroll!.SpecifiedStopPosition(index);
        Hands.Wait(1.5f);
        var place = Hands.Buttons().Single(button => button.Node.GetAbove<roleBagItemView>() == Cell(shelf, index)).Place;
        Hands.Tap(place);
        if (twice) Hands.Tap(place);
        Hands.Wait(0.6f);
    }
}
