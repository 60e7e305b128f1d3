using LogicLibrary;

namespace Lantern;

/// <summary>Head frames, around the player's own head icon.</summary>
public sealed partial class FashionTouXiangPanelView : FashionTab
{
    public const string refreshItemClickState_TouXiang = "refreItemClickState_TouXiang";

    protected override int Part => FashionSystemPanelLogic.headIconBgIndex;

    protected override void Preview(fashionsystemDB row)
    {
        Icon.Set(wearIcon_spr, FashionLooks.IconOf(row._icon));
        Icon.Set(headIcon_spr, Global.GetSelfHeadIconName());
    }
}
