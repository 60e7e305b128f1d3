/*
 * Previews the chosen chat frame with a sample text inside it and the player's own head beside it.
 * Part tells the base tab which looks to use, and Preview draws the chosen one.
 */
using LogicLibrary;

namespace Lantern;

/// <summary>Chat frames, around a line of the player's.</summary>
public sealed partial class FashionLiaoTianPanelView : FashionTab
{
    public const string refreshItemClickState_LiaoTianKuang = "refreItemClickState_LiaoTianKuang";

    protected override int Part => FashionSystemPanelLogic.chatBubbleIndex;

    protected override void Preview(fashionsystemDB row)
    {
        Icon.Set(wearIcon_spr, FashionLooks.IconOf(row._icon));
        chatText_lbl.Text = Global.GetTip(FashionSystemPanelLogic.ChatBgTip);
        chatHead.ShowOwn();
    }
}
