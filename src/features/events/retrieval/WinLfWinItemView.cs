using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>Something that comes back. A tap tells all of it: the first icon for silver, the others for bound jade.</summary>
public sealed partial class WinLfWinItemView : Component
{
    private const int Beside = 110, Below = -120;

    private resource_recoverDB? selfDb;
    private int selfLeft, times;

    private string Gifts => (selfLeft == 0 ? selfDb?._perc_80_reward : selfDb?._perc_100_reward) ?? "";

    public void Init(resource_recoverDB row, int place, int item, int times)
    {
        (selfDb, selfLeft, this.times) = (row, place, times);
        if (JsonDB.Get_itemdefDB(item) is not { } thing) return;
        bg_spr.SpriteName = EquipUtil.GetQualityBgSprName(thing._quality);
        Icon.Set(winItemIcon_spr, thing._icon_id.ToString());
        var amount = CellPair.AllOf(LevelBands.Find(Gifts, My.Character.mLevel)).FirstOrDefault(gift => gift.Id == item).Amount;
        num_lbl.Text = amount > 0 ? StringHelper.GetShortNum((long)amount * times) : "";
    }

    private void Open()
    {
        if (selfDb is null) return;
        var place = Node.Position;
        var isLeft = place.X <= ModelManager.Instance.Get<WinLookingForPanelLogic>().GetMiddlePosX;
        UIManager.OpenPanel(WinLfGetItemTipPanelView.panelName, new Dictionary<string, object>
        {
            ["Data"] = Gifts,
            ["Pos"] = new Vector2(place.X, place.Y),
            ["OffsetX"] = isLeft ? Beside : -Beside,
            ["OffsetY"] = Below,
            ["Times"] = times,
        });
    }
}
