/*
 * Previews clothes by message rather than by loading a model itself: Preview passes the row's
 * _avata to ShowMode, which sends it on as FashionChangeClothMode.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>Clothes, on the player himself.</summary>
public sealed partial class FashionSurfacePanelView : FashionTab
{
    public const int roleFashion = FashionSystemPanelLogic.fashionClothIndex;
    public const int chiBang = FashionSystemPanelLogic.fashionWingIndex;
    public const int zuoQi = FashionSystemPanelLogic.fashionMountIndex;
    public const int headKuang = FashionSystemPanelLogic.headIconBgIndex;
    public const int liaoTianKuang = FashionSystemPanelLogic.chatBubbleIndex;
    public const string refreshItemClickState_RoleFashion = "refreItemClickState_RoleFashion";

    public int curShowModeId;

    protected override int Part => roleFashion;

    public void ShowMode(int avata)
    {
        // An _avata of 0 is skipped, and so is the one sent last, so choosing the same look twice
        // sends a single message.
        if (avata == 0 || avata == curShowModeId) return;
        curShowModeId = avata;
        MsgDispatch.SendMsg(RoleFashionChange.FashionChangeClothMode, avata);
    }

    protected override void Preview(fashionsystemDB row) => ShowMode(row._avata);
}
