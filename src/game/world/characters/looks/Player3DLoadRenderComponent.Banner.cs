/*
 * Takes a flag from the pool, hangs it on the body's wing point, and notes in the character's
 * record whether he carries one.
 */
namespace Lantern;

// The flag that is carried in the battle of the three borders.
public partial class Player3DLoadRenderComponent
{
    private const string BannerPool = "BannerPool";

    public Node? objBanner;

    public void DressBanner()
    {
        if (objBanner) return;
        objBanner = Take(BannerPool, Node);
        if (!objBanner) return;
        SetBannerPos();
        Carry(1);
    }

    public void SetBannerPos()
    {
        // Without a body the flag waits where it is; OnLoadClothDone calls this again when one has
        // come.
        if (objBanner && playerAnimator && playerAnimator.wingPoint) Below(objBanner, playerAnimator.wingPoint);
    }

    public void RecycleBanner()
    {
        if (!objBanner) return;
        GiveBack(BannerPool, ref objBanner);
        Carry(0);
    }

    private void Carry(int flag)
    {
        if (Record is { } record) record.ThreeBoundaryFlag = flag;
    }
}
