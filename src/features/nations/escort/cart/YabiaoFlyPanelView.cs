using DataLibrary;

namespace Lantern;

/// <summary>The cart stands on another map: fly there for a price, or walk.</summary>
public sealed partial class YabiaoFlyPanelView : CustomBehavior
{
    private static bool IsBeside => My.Character.escortCarStatus == CartStatus.Beside;

    private static string Cart => Global.GetGlobalConfig("EscortCarId");

    public override void Init(object? param)
    {
        if (EscortPrices.Terms?._fastGoToEscortCarConsume.Split(';') is not [var icon, var amount, ..]) return;
        Icon.Set(consume_spr, icon);
        consume_lbl.Text = amount;
    }

    public void SureClick()
    {
        if (IsBeside)
        {
            // A way that he was on would lead him away from it again.
            MsgDispatch.SendMsg(LocalMsgType.STOP_MAIN_PLAYER_ACTION, null, true);
            DisplayMap.mLastFindTargetName = Cart;
            ToServer.EscortItem.FlyToEscortCar();
        }
        CloseClick();
    }

    public void GotoClick()
    {
        if (IsBeside && ModelManager.Instance.Get<YabiaoTaskPanelViewData>().carPos is { sMapId: { } map } place)
        {
            DisplayMap.CrossAutoFindRoad(map, place.x, place.y, Cart, 1, FindCountryType.TargetCountry, false, false);
        }
        CloseClick();
    }

    public void CancelClick() => CloseClick();

    public void CloseClick() => UIManager.GetInstance().Close("yabiaoflypanel");
}
