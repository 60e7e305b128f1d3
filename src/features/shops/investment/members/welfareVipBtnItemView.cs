/*
 * Draws the button of one shop and reports clicks on it. SetBtn fills it from the table; a click
 * sends the button itself as a message, and the panel answers by calling SetSelectUI here and
 * SetUnSelectUI on the button chosen before.
 */
using DataLibrary;

namespace Lantern;

/// <summary>One of the shops; its lock says that the VIP level is too low to buy there.</summary>
public sealed partial class welfareVipBtnItemView : Component
{
    private const float BesideLock = 10;

    public Sprite bgSpr = null!;
    public bool isLock = true;
    public int shopId;
    public string selectBgName = "img_dzfl_fjal1", unSelectBgName = "img_dzfl_fjal";

    public void SetBtn(BlueDiamondShopDB row)
    {
        (shopId, isLock) = (row._shopId, My.Character.mVipLevel < row._needVipLevel);
        lock_spr.Node.SetActive(isLock);
        btnName_lbl.Text = Global.GetTip("VIP_12", row._needVipLevel);
        // The label moves 10 aside to make room for the lock, and back to 0 without it.
        btnName_lbl.Node.QXSetX(isLock ? BesideLock : 0);
    }

    public void SetSelectUI() => bgSpr.SpriteName = selectBgName;

    public void SetUnSelectUI() => bgSpr.SpriteName = unSelectBgName;

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        // SetSelectUI and SetUnSelectUI write to this sprite, so OnCreate must have run before
        // them.
        bgSpr = bg_go.Get<Sprite>()!;
        bg_go.OnClick(() =>
        {
            PlaySound();
            MsgDispatch.SendMsg(CustomBuiltWelfareData.Blue_ClickShopVipBtn, this, true);
        });
    }
}
