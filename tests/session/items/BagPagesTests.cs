using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class BagPagesTests
{
    private const int Knives = 21011;
    private const int Robe = 30010;
    private const int Depot = InterItemDef.ITEM_DEPOT_BEGIN;

    [Fact]
    public void Cells_on_pages_come_in_batches_go_with_their_items_and_turn_the_page()
    {
        Log.Output = null;
        using var delivery = new Delivery();
        var world = delivery.Start();
        using var preview = new PanelPreview("world", world);
        var hands = new Hands(world);
        var player = world.Server.World.Players.Single(player => player.Client is not null);
        var bags = world.Server.World.Get<Bags>();
        int[] places = [.. Enumerable.Range(0, 12), Depot];
        foreach (var place in places) player.Role.Items[place] = bags.Pieces(new Pile(place == Depot ? Robe : Knives, 1)).Single();
        bags.Tell(player, places);
        hands.Wait(0.3f);

        preview.Open("sheet-bag-pages");
        List<int> counts = [];
        hands.WaitFor(() =>
        {
            counts.Add(Ui.Root.GetBelow<BagPagesSheetView>().OrNull()?.bag.AllItemDataInBag.Count ?? 0);
            return counts[^1] == 12;
        });
        Assert.Equal([0, 6, 11, 12], counts.Distinct());
        var sheet = Ui.Root.GetBelow<BagPagesSheetView>()!;
        Assert.Equal("img_jinzhi", sheet.bag.AllItemDataInBag[0].tag_spr.SpriteName);
        Assert.Equal(new(756, -108, 0), sheet.grounds_tf.Find("Pos27")!.LocalPosition);

        var pages = (EquipDepotLogic)sheet.depot.Logic!;
        var robe = Hands.Buttons().Single(button => button.Node == pages.AllItemDataInDepot[Depot].qua_spr.Node).Place;
        hands.Drag(robe, robe with { X = robe.X + 60 });
        Assert.Equal(0, pages.mPage);
        hands.Tap(robe);
        hands.Tap(robe);
        hands.Wait(0.5f);
        Assert.Equal(Robe, My.Session.BagItemDic[12].mTypeID);
        // Without what was done to the piece before.
        new EQItemLogic { mPostion = 12, mTypeID = Robe }.onCancelZhuanYi();
        hands.Wait(0.5f);
        Assert.Equal(Robe, My.Character.mItems[InterItemDef.GetEquipPosition(Robe)].mTypeID);
        hands.Drag(robe, robe with { X = robe.X - 60 });
        pages.CreatPageItem();
        hands.Wait(0.5f);
        Assert.Equal((1, -540f), (pages.mPage, sheet.depot.mPageAnim!.LocalPosition.X));
        Assert.Empty(pages.AllItemDataInDepot);
    }
}
