namespace Lantern;

/// <summary>An older form of the page, for layouts of scripts: other pictures, and a page that is chosen again is built anew.</summary>
public class FriendData : FriendPanelView
{
    public FriendData() => (buttonSelectSprName, buttonUnselectSprName) = ("img_fenyeaj01", "img_fenyeaj02");

    public override void SeleteButton(string button)
    {
        if (button == $"{mNowPage}") mNowPage = -1;
        base.SeleteButton(button);
    }
}
