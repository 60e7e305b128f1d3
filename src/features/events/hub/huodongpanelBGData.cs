namespace Lantern;

/// <summary>The window around an event's page that stands alone.</summary>
public sealed partial class huodongpanelBGData : CustomBehavior
{
    public const string Closed = "huodongpanelBGData_CloseClick";

    public void CloseClick() => MsgDispatch.SendMsg(Closed, this, true);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => close_btn.OnClick(CloseClick);
}
