using Lantern.Engine;

namespace Lantern;

public sealed partial class TalismansSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        string[] names = ["Clerk's Seal", "Scholar's Seal", "Minister's Seal"];
        Rows.Fill(cells_grid, cell_pref, names, (node, name, i) =>
        {
            var cell = node.Get<TalismanItemData>()!;
            cell.SetInfo(new achieve_amuletDB { _name = name, _quality = 2 + i, _icon = "3406" });
            cell.SetState(i + 1);
        });
        tip_go.Get<TalismanTipView>()!.InitShowInfo(new() { _module = "Talismans", _content = "Each rank has its seal.#Wear the best." });
        look_go.Get<RankActiveItemView>()!.InitInfo(new() { nFashionID = JsonDB.fashionsystemDBDict.Keys.FirstOrDefault(), nStar = 2 });
        var pet = JsonDB.housePet_baseDBDict.Keys.FirstOrDefault();
        pet_go.Get<RankActiveItemView>()!.InitLevelInfo(new() { nId = pet, nStar = 3, nLevel = 15 });
    }
}
