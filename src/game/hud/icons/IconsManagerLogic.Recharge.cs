/*
 * Shows and hides the note on the first purchase and sets how far the lower row stands from the
 * edge. The note is switched through NeedShow, which runs PlayAnim only when its value changes. A
 * push from the server shows it after a second if its button is active; opening the page, a tap on
 * the icon, leaving the map or a slide of the icons hides it.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The server may have a note on the first purchase hang below the icons.</summary>
public sealed partial class IconsManagerLogic
{
    private const int FirstPurchasePage = 2;
    private const int BesideMark = -195;
    private const int BesideTip = -279;
    private static readonly Vector3 BelowIcons = new(-256, -142, 0);

    private bool _needShow;

    public bool NeedShow
    {
        get => _needShow;
        set
        {
            if (_needShow == value) return;
            _needShow = value;
            PlayAnim();
        }
    }

    public void PlayAnim()
    {
        Data.firstRechargeWindow.SetActive(NeedShow);
        if (!NeedShow) return;
        Data.firstRechargeWindow.Get<ShouChongTipData>()!.InitObj();
        PlaceFirstRechargeTip();
    }

    public void OpenShouChong()
    {
        NeedShow = false;
        SystemOpenUtil.OpenPanel(Functions.Recharge, FirstPurchasePage);
    }

    public void CloseShouChong() => NeedShow = false;

    /// <summary>The lower row keeps clear of the icon, and of more while its note hangs there.</summary>
    public void SettingDownGridPos_ShouChongTip(bool tip) =>
        Data.DownGrid.Node.QXSetX(tip ? BesideTip : Data.btnShouChong.Node.Active ? BesideIcon : AtEdge);

    public void SettingDownGridPosOther()
    {
        // The row stands at -195 beside an active icon with its second mark, at -113 beside one
        // without it, and at -30 when the icon is not active.
        var marked = Data.btnShouChong is { Node.Active: true, otherObj: { Destroyed: false, ActiveSelf: true } };
        if (marked) Data.DownGrid.Node.QXSetX(BesideMark);
        else SettingDownGridPos_ShouChongTip(false);
    }

    /// <summary>Somebody has moved an icon: where it stands now is its home.</summary>
    public void SettingButtonDic_ShouChongBtnPosData(object? id)
    {
        foreach (var (button, place) in buttonDic.Where(entry => entry.Key && entry.Value.UID.ToString() == id?.ToString()))
        {
            // Homes are kept as if the icons were showing: one tucked away at x = 1700 has its
            // home at 1700 - 2000 = -300.
            place.mPos = button.Node.LocalPosition - (isShowing ? Vector3.Zero : TuckedAway);
        }
    }

    private void ListenForFirstRecharge()
    {
        Data.Listen<bool>("IconsManager_SettingDownGridPos", SettingDownGridPos_ShouChongTip);
        Data.Listen<object?>("IconsManager_SettingShouChongBtnDataPos", SettingButtonDic_ShouChongBtnPosData);
        Data.Listen(InterProtocol.cNotifyMapLeave, CloseShouChong);
        Data.ListenRecord<PushPanelNamespace.PushPanel>(67, 3, push =>
        {
            if (push.nId != IconButtonData.FirstRecharge) return;
            // It may have gone by itself since the last time.
            NeedShow = false;
            MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", true, true);
            // A slide takes 0.4 s by default plus 1/120 s per place in the line, so the button has
            // normally come to rest before the note is placed by it.
            Data.After(1, WaitNeedShow);
        });
    }

    private void PlaceFirstRechargeTip() => Data.firstRechargeWindow.Position = Data.btnShouChong.Node.Position + BelowIcons;

    private void WaitNeedShow() => NeedShow = Data.btnShouChong.Node.Active;
}
