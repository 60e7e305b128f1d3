using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class TreasureMapTests : MainScreen
{
    private const int Map = 1456;

    [Fact]
    public void Who_has_no_flying_shoes_sets_out_on_foot_and_gives_up_an_earlier_dig()
    {
        const int Finest = 2122, Shoes = 1132;
        Command("/level 30");
        Player.Pay(new Pile(Shoes, Player.Count(Shoes)));
        DisplayMap.DigDic = new() { ["map"] = "mistfall" };
        Press("Bag");
        Session.BagUseItem(0, Finest, 1, 0, 0);
        Press("Go there");
        Assert.Null(Ui.Root.GetBelow<EquipBagView>(inactive: false));
        Assert.Equal((Global.GetCountryJydyMap(Player.Role.Nation), true), (DisplayMap.mLastFindMap, DisplayMap.mIsCrossAuto));
        Assert.Null(DisplayMap.DigDic);
    }

    [Fact]
    public void A_map_leads_to_its_cross_where_the_light_stays_on_what_he_gets()
    {
        Command("/level 20");
        Command($"/give {Map} 1");
        var place = Player.Role.Items.Single(item => item.Value.Type == Map).Key;
        var before = Held();
        Session.BagUseItem(place, Map, 1, 0, 0);
        Assert.True(Hands.WaitFor(() => Seen<TreasureMapPanelData>(), 300));
        Assert.True(Hands.WaitFor(() => Seen<TreasureMapPanelData>().canSure, 30));
        var page = Seen<TreasureMapPanelData>();
        Sight.Is("""
            [Old Coin 3] | [Armoury Key] | [Gem Pouch 2] | [Silver 2000]
            Old Coin | Armoury Key | Gem Pouch | Silver
            [Worn Treasure Map] | [Tailor's Thread 2] | [Pedlar's Basket] | [Jade Key]
            Worn Treasure Map | Tailor's Thread | Pedlar's Basket | Jade Key
            """, page.itemGrid_grid);

        var lit = page.itemList.Single(cell => System.Numerics.Vector3.Distance(Middle(cell.Node), Middle(page.selected_tf)) < 1);
        var won = lit.Node.GetBelow<PubItemView>()!.itemParam!;
        before[won.mTypeID] += (int)won.mZipNum;
        before[Map] = 0;
        Assert.Equal(before, Held());

        // Nothing more is asked: he has no other map.
        Hands.Tap("sure_btn");
        Hands.Wait(1);
        Assert.False(Seen<TreasureMapPanelData>());

        Dictionary<int, int> Held() =>
            new[] { Map, 1115, 6001, 3054, Money.Silver, 2120, 4611, 6652, 6002 }.ToDictionary(type => type, Player.Count);
        static System.Numerics.Vector3 Middle(Node node) => node.ToWorld(default);
    }
}
