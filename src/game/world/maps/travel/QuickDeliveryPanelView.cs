namespace Lantern;

/// <summary>For scripts: a choice between going and being carried; what both do is theirs.</summary>
public sealed partial class QuickDeliveryPanelView : Component
{
    public void ChuansongClick() { }

    public void QianwangClick() { }

    public void QuxiaoClick() => Close();

    public void PlaySound() => Global.OpenCloseSound();

    public void Close()
    {
        PlaySound();
        UIManager.GetInstance().Close("quickdeliverypanel");
    }

    protected override void OnCreate()
    {
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("TRAVEL_HOW"), Node, Close, PubBgPrefabType.BgType1, 614, 354);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }
}
